namespace Morvane.Engine;

/// <summary>
/// What is solid in a level: columns of square cells, each with its solid stretches from low to high. A shape fills every
/// cell that it touches, so that thin walls are never missed.
/// </summary>
internal sealed partial class SolidColumns
{
    public const float Cell = 0.15f;

    /// <summary>Two shapes as close as this, one above the other, are one.</summary>
    private const float Gap = 0.01f;

    private readonly int[] lowest;

    // The heights of the shape that is being added. Boxes that stand upright do without.
    private float[] low = [];
    private float[] high = [];
    private float[] level = [];
    private Stretch[] stretches = new Stretch[1 << 16];
    private int used = 1; // number 0 means none

    public SolidColumns(in Bounds bounds)
    {
        Corner = bounds.Min;
        Width = (int)MathF.Ceiling(bounds.Size.X / Cell);
        Depth = (int)MathF.Ceiling(bounds.Size.Z / Cell);
        lowest = new int[Width * Depth];
    }

    /// <summary>The lower left corner of the first cell.</summary>
    public Vector3 Corner { get; }

    public int Width { get; }

    public int Depth { get; }

    /// <summary>The lowest stretch of a column, or 0.</summary>
    public int Lowest(int column) => lowest[column];

    public ref readonly Stretch this[int number] => ref stretches[number];

    /// <summary>Joins the new stretch with all that it overlaps. The surface that ends up on top says how level it is.</summary>
    private void Insert(int column, float bottom, float top, float levelness)
    {
        ref int link = ref lowest[column];
        while (link != 0 && stretches[link].Top < bottom - Gap)
            link = ref stretches[link].Next;

        while (link != 0 && stretches[link].Bottom <= top + Gap)
        {
            Stretch other = stretches[link];
            if (other.Top > top + Gap)
                levelness = other.Levelness;
            else if (other.Top > top - Gap)
                levelness = Math.Max(levelness, other.Levelness);

            (bottom, top) = (Math.Min(bottom, other.Bottom), Math.Max(top, other.Top));
            link = other.Next;
        }

        int next = link;
        link = used; // before the array may move
        if (used == stretches.Length)
            Array.Resize(ref stretches, used * 2);

        stretches[used++] = new Stretch(bottom, top, levelness, next);
    }

    /// <summary>A solid part of a column.</summary>
    internal struct Stretch(float bottom, float top, float levelness, int next)
    {
        public readonly float Bottom = bottom;
        public readonly float Top = top;

        /// <summary>Of the surface on top: 1 is flat, 0 upright.</summary>
        public readonly float Levelness = levelness;

        /// <summary>The number of the next one above, or 0.</summary>
        public int Next = next;
    }
}
