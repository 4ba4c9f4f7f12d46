using System.Runtime.InteropServices;

namespace Morvane.Engine.Desktop;

/// <summary>
/// Finds the rooms that a camera can look into: from the room in which it stands, through every opening that lies in
/// view and isn't shut. What stands in no room is always shown.
/// </summary>
internal sealed class EnclosureSight
{
    private const int RaysPerSide = 4;
    private const float WallDepth = 0.6f;

    /// <summary>Of the hole, what a leaf fills for certain; and how much deeper its far edge may lie before it stands ajar.</summary>
    private const float FilledPart = 0.9f, Ajar = 0.03f;

    /// <summary>A loose leaf that stands deeper in the next room doesn't close the hole: it would vanish with that room.</summary>
    private const float DeepestLeaf = 0.13f;

    /// <summary>A shut door and its frame stand on the very edge of the room that they hide, and must not vanish with it.</summary>
    private static readonly Vector3 sharedEdge = new(0.08f, 0f, 0.08f);

    private readonly HashSet<(long Enclosure, int Opening)> shut = [];
    private readonly List<TurnedBox> near = [];
    private readonly List<Bounds> hidden = [];
    private bool[] isSeen = [];

    /// <summary>Could any of this box be in a room that is seen?</summary>
    public bool Shows(in Bounds box)
    {
        Vector3 center = box.Center;
        foreach (Bounds room in hidden)
        {
            if (room.Contains(center))
                return false;
        }

        return true;
    }

    /// <summary>Looks anew which openings are filled by doors and the like.</summary>
    public void FindShutOpenings(Frame frame)
    {
        shut.Clear();
        foreach (EnclosureView room in frame.Enclosures)
        {
            for (int i = 0; i < room.OpeningCount; i++)
            {
                if (IsShut(frame.Openings[room.FirstOpening + i], frame.Blockers))
                    shut.Add((room.Key, i));
            }
        }
    }

    /// <summary>Finds the rooms that this view shows.</summary>
    public void Look(Frame frame, in CameraView camera, float aspect)
    {
        hidden.Clear();
        ReadOnlySpan<EnclosureView> rooms = CollectionsMarshal.AsSpan(frame.Enclosures);
        Vector3 begin = camera.Position + camera.Forward * camera.Near; // walls before that are cut away, and hide nothing
        if (Find(rooms, camera.Position, except: -1) < 0 || Find(rooms, begin, except: -1) < 0)
            return;

        if (isSeen.Length < rooms.Length)
            isSeen = new bool[rooms.Length * 2];

        Array.Clear(isSeen);
        var eye = new Eye(camera, aspect);
        for (int i = 0; i < rooms.Length; i++)
        {
            // In a doorway the camera stands in two rooms, and the opening may be behind it already.
            if (Holds(rooms[i], begin))
                Enter(frame, rooms, eye, i, new ViewWindow(-1f, -1f, 1f, 1f), depth: 0);
        }

        for (int i = 0; i < rooms.Length; i++)
        {
            if (!isSeen[i])
                hidden.Add(new Bounds(rooms[i].Inside.Min + sharedEdge, rooms[i].Inside.Max - sharedEdge));
        }
    }

    private void Enter(
        Frame frame, ReadOnlySpan<EnclosureView> rooms, in Eye eye, int room, ViewWindow window, int depth)
    {
        const int deepest = 8;
        isSeen[room] = true;
        if (depth == deepest)
            return;

        for (int i = 0; i < rooms[room].OpeningCount; i++)
        {
            Opening opening = frame.Openings[rooms[room].FirstOpening + i];
            if (shut.Contains((rooms[room].Key, i)))
                continue;

            ViewWindow through = eye.WindowOf(opening).Cut(window);
            int next = through.IsEmpty ? -1 : Find(rooms, opening.Center, except: room);
            // One that was seen before may show more through this opening, but never by going back.
            if (next >= 0 && !eye.IsBehind(opening, rooms[next].Inside.Center))
                Enter(frame, rooms, eye, next, through, depth + 1);
        }
    }

    private static int Find(ReadOnlySpan<EnclosureView> rooms, Vector3 place, int except)
    {
        for (int i = 0; i < rooms.Length; i++)
        {
            if (i != except && Holds(rooms[i], place))
                return i;
        }

        return -1;
    }

    /// <summary>Walls between two rooms belong to both.</summary>
    private static bool Holds(in EnclosureView room, Vector3 place)
    {
        var reach = new Vector3(WallDepth / 2f);
        return new Bounds(room.Inside.Min - reach, room.Inside.Max + reach).Contains(place);
    }

    /// <summary>Every ray straight through the hole meets the same flat thing.</summary>
    private bool IsShut(in Opening opening, List<TurnedBox> blockers)
    {
        near.Clear();
        float reach = opening.HalfWidth.Length() + opening.HalfHeight.Length() + WallDepth;
        foreach (TurnedBox box in blockers)
        {
            if (Vector3.Distance(box.Center, opening.Center) < reach + box.Size.Length() / 2f)
                near.Add(box);
        }

        float depth = 0f;
        Vector3 through = Vector3.Normalize(Vector3.Cross(opening.HalfWidth, opening.HalfHeight));
        for (int i = 0; i < RaysPerSide * RaysPerSide; i++)
        {
            float x = ((i % RaysPerSide + 0.5f) / RaysPerSide * 2f - 1f) * FilledPart;
            float y = ((i / RaysPerSide + 0.5f) / RaysPerSide * 2f - 1f) * FilledPart;
            Vector3 from = opening.Center + opening.HalfWidth * x + opening.HalfHeight * y - through * (WallDepth / 2f);
            float way = BoxTracer.Trace(from, through, WallDepth, CollectionsMarshal.AsSpan(near));
            depth = i == 0 ? way : depth;
            if (MathF.Abs(way - WallDepth / 2f) > DeepestLeaf || MathF.Abs(way - depth) > Ajar)
                return false;
        }

        return true;
    }

    /// <summary>A part of the picture, from -1 to 1.</summary>
    private readonly record struct ViewWindow(float Left, float Bottom, float Right, float Top)
    {
        public bool IsEmpty => Left >= Right || Bottom >= Top;

        public ViewWindow Cut(in ViewWindow by) => new(
            MathF.Max(Left, by.Left), MathF.Max(Bottom, by.Bottom), MathF.Min(Right, by.Right), MathF.Min(Top, by.Top));
    }

    private readonly struct Eye(in CameraView camera, float aspect)
    {
        private const float Closest = 0.3f;

        private readonly Vector3 position = camera.Position;
        private readonly Vector3 forward = camera.Forward;
        private readonly Vector3 right = camera.Right / (aspect * MathF.Tan(camera.FieldOfView * (MathF.PI / 360f)));
        private readonly Vector3 up = camera.Up / MathF.Tan(camera.FieldOfView * (MathF.PI / 360f));

        /// <summary>Where an opening lies in the picture. One that reaches to the eye or behind it may fill all of it.</summary>
        public ViewWindow WindowOf(in Opening opening)
        {
            var window = new ViewWindow(1f, 1f, -1f, -1f);
            int behind = 0;
            for (int corner = 0; corner < 4; corner++)
            {
                Vector3 to = opening.Center + opening.HalfWidth * (corner % 2 * 2 - 1)
                    + opening.HalfHeight * (corner / 2 * 2 - 1) - position;
                float depth = Vector3.Dot(to, forward);
                if (depth < Closest)
                {
                    behind++;
                    continue;
                }

                (float x, float y) = (Vector3.Dot(to, right) / depth, Vector3.Dot(to, up) / depth);
                window = new ViewWindow(
                    MathF.Min(window.Left, x), MathF.Min(window.Bottom, y), MathF.Max(window.Right, x),
                    MathF.Max(window.Top, y));
            }

            bool isAround = Vector3.Distance(opening.Center, position) < opening.HalfHeight.Length() + Closest;
            return behind == 0 || (behind == 4 && !isAround) ? window : new ViewWindow(-1f, -1f, 1f, 1f);
        }

        /// <summary>Does this room lie on the eye's own side of the opening?</summary>
        public bool IsBehind(in Opening opening, Vector3 room)
        {
            Vector3 through = Vector3.Cross(opening.HalfWidth, opening.HalfHeight);
            float side = Vector3.Dot(position - opening.Center, through) / through.Length();
            return MathF.Abs(side) > Closest && side * Vector3.Dot(room - opening.Center, through) > 0f;
        }
    }
}
