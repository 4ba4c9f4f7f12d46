namespace Morvane;

/// <summary>
/// What must be found stays at the edge of the paper when its place lies outside, with an arrow toward it: the truck, the
/// extraction points and, when no shut door is in view, the nearest one.
/// </summary>
public sealed partial class MapPaper
{
    /// <summary>From the edge to the middle of a mark: half of it, and its arrow.</summary>
    private const float EdgeInset = 15f;
    private const float EdgeSpacing = 22f;
    private const float PointerDistance = 11.5f;

    /// <summary>Nearer to the edge than this, a number can't be read.</summary>
    private const float NumberInset = 7f;

    private static readonly Vector2 plateSize = new(20f, 17f);

    [Authored] public string pointer = "";

    private readonly List<EdgeMark> edgeMarks = [];
    private Vector2 low, high;

    /// <summary>Where it stays, and where its thing truly is.</summary>
    private readonly record struct EdgeMark(MapShape Shape, Vector2 Place, Vector2 Target, Tint Tint);

    private void ClearEdge(Painter painter)
    {
        edgeMarks.Clear();
        low = painter.Corner + new Vector2(EdgeInset);
        high = painter.Corner + painter.Extent - new Vector2(EdgeInset);
    }

    /// <summary>Keeps a mark at the edge if its place is too far out to show it there.</summary>
    private bool KeepAtEdge(MapShape shape, Vector2 target, Tint tint)
    {
        Vector2 place = Vector2.Clamp(target, low, high);
        if (Vector2.DistanceSquared(place, target) < 1f)
            return false;

        place = Whole(place);
        float around = 2f * (high.X - low.X + high.Y - low.Y);
        for (float way = 0f; way < around && IsTaken(place); way++)
            place = StepAlongEdge(place);

        edgeMarks.Add(new EdgeMark(shape, place, target, tint));
        return true;
    }

    private bool IsTaken(Vector2 place)
    {
        foreach (EdgeMark mark in edgeMarks)
        {
            Vector2 apart = Vector2.Abs(mark.Place - place);
            if (MathF.Max(apart.X, apart.Y) < EdgeSpacing)
                return true;
        }

        return false;
    }

    /// <summary>One unit on, against the clock.</summary>
    private Vector2 StepAlongEdge(Vector2 place)
    {
        Vector2 step = place.X >= high.X && place.Y < high.Y ? Vector2.UnitY
            : place.Y >= high.Y && place.X > low.X ? -Vector2.UnitX
            : place.X <= low.X && place.Y > low.Y ? -Vector2.UnitY
            : Vector2.UnitX;
        return Vector2.Clamp(place + step, low, high);
    }

    /// <summary>One always sees where to go next.</summary>
    private void KeepNearestDoor(Painter painter, Map map)
    {
        Vector2 rim = new(NumberInset);
        MapShape? nearest = null;
        float least = float.MaxValue;
        foreach (MapModule door in map.MapModules)
        {
            if (door.animating)
                continue;

            MapShape number = door.graphic.Object.Get<MapShape>();
            Vector2 place = ToPaper(number.Middle);
            if (Vector2.Clamp(place, painter.Corner + rim, painter.Corner + painter.Extent - rim) == place)
                return;

            float distance = Vector2.DistanceSquared(place, player);
            if (distance < least)
                (nearest, least) = (number, distance);
        }

        if (nearest is not null)
            KeepAtEdge(nearest, ToPaper(nearest.Middle), Tint.Of(nearest.Color));
    }

    private void PaintEdge(Painter painter)
    {
        Sprite arrow = World.Setup.Artwork!.Pictures.Find(pointer) ?? plain;
        foreach (EdgeMark mark in edgeMarks)
        {
            Vector2 way = Vector2.Normalize(mark.Target - mark.Place);
            Vector2 up = way * arrow.Size.Y, right = new Vector2(way.Y, -way.X) * arrow.Size.X;
            painter.Turned(arrow, mark.Place + way * PointerDistance - (up + right) / 2f, right, up, mark.Tint);
            if (mark.Shape.Number == 0)
            {
                PaintSprite(painter, mark.Shape, mark.Place, mark.Tint);
                continue;
            }

            PaintPlate(painter, mark.Place, plateSize + new Vector2(2f), Tint.Of(0x000000));
            PaintPlate(painter, mark.Place, plateSize, Tint.Of(0x8C2A26));
            PaintNumber(painter, mark.Shape, mark.Place, mark.Tint);
        }
    }

    private void PaintPlate(Painter painter, Vector2 middle, Vector2 size, Tint tint) =>
        painter.Picture(plain, Whole(middle - size / 2f), size, tint, tint);
}
