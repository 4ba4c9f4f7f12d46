namespace Morvane.Tests;

internal sealed partial class RoomSurvey
{
    /// <summary>Metres that a jump lifts the feet, and that it carries them on.</summary>
    private const float JumpHeight = 0.93f, JumpLength = 1.5f;

    /// <summary>Is he back where everybody walks? He may lean against something.</summary>
    public bool IsOnFloor(Vector3 feet)
    {
        const float Lean = 0.1f;
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(0f, 0f), (Lean, 0f), (-Lean, 0f), (0f, Lean), (0f, -Lean)])
        {
            Vector3 spot = feet - middle + new Vector3(x, 0f, z);
            if (spot.Y < 0.1f && !IsBeyond(spot, 7.3f) && standing[Even(CellAt(spot))])
                return true;
        }

        return false;
    }

    /// <summary>Where a jump may end but on the floor where everybody walks: on furniture, and behind it.</summary>
    public List<Vector3> FindPerches()
    {
        bool[] met = FindJumps();
        List<Vector3> perches = [];
        for (int cell = 0; cell < met.Length; cell++)
        {
            const float Thin = BodyRadius - 0.01f;
            Vector3 above = middle + SpotOf(cell) + ((JumpHeight + BodyRadius) * Vector3.UnitY);
            if (!met[cell] || !physics.SphereCast(above, Thin, -Vector3.UnitY, JumpHeight + 0.5f, out RayHit ground, Solids))
                continue;

            Vector3 feet = above - ((ground.Distance + BodyRadius) * Vector3.UnitY);
            if (!IsOnFloor(feet))
                perches.Add(feet + (0.02f * Vector3.UnitY));
        }

        return perches;
    }

    /// <summary>Above which columns the feet of somebody may be at the height of his jump.</summary>
    private bool[] FindJumps()
    {
        bool[] met = new bool[standing.Length];
        Queue<(int Cell, int Steps)> next = new(
            Enumerable.Range(0, standing.Length).Where(cell => standing[cell]).Select(static cell => (cell, 0)));
        Stack<int> beside = [];
        while (next.TryDequeue(out (int Cell, int Steps) at))
        {
            bool isReached = at.Steps * Step * Cell <= JumpLength && !IsBeyond(SpotOf(at.Cell), 7.1f);
            if (met[at.Cell] || !isReached || !HasRoom(at.Cell, StandHeight, JumpHeight))
                continue;

            met[at.Cell] = true;
            AddNeighbours(beside, at.Cell, Step);
            while (beside.TryPop(out int cell))
                next.Enqueue((cell, at.Steps + 1));
        }

        return met;
    }
}
