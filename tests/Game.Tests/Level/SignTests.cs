namespace Morvane.Tests;

public sealed class SignTests
{
    /// <summary>Of the height of its letters: what a board shows beside them at least.</summary>
    private const float Margin = 0.12f;

    /// <summary>Behind its letters.</summary>
    private const float DeepestBoard = 0.2f;

    /// <summary>Of the height of its letters: how uneven a board may be.</summary>
    private const float Unevenness = 0.3f;

    private static readonly FontAtlas fonts = InterfaceArt.MakeFonts();

    public static TheoryData<string> Paths =>
    [
        .. RoomTests.Paths, "Lobby/Start Room/Truck", $"{ShowFlat.Folder}/Start Room/Show Flat", "Arena/Start Room/Cell",
    ];

    /// <summary>Behind both ends of each painted line there is what it is painted on.</summary>
    [Theory]
    [MemberData(nameof(Paths))]
    public void LettersStayOnTheirBoards(string path)
    {
        var stage = new HandStage();
        SceneObject place = stage.World.Create("Level/" + path, new Vector3(0f, 20f, 0f));
        stage.Act(() =>
        {
            List<Model> shapes = place.AllBelow<Model>().FindAll(static model => model is { IsMark: false, Mesh: not null });
            string faults = string.Join(
                '\n',
                from label in place.AllBelow<Label>()
                where label.Object.Find<CanvasRoot>() is { IsInWorld: true } && !IsOnBoard(label, shapes)
                select $"\"{label.Text}\" is wider than its board.");
            Assert.True(faults.Length == 0, faults);
        });
    }

    private static bool IsOnBoard(Label label, List<Model> shapes)
    {
        Transform sign = label.Transform;
        FontFace face = fonts[label.Style.Font];
        var text = new TextLayout(new PictureAtlas());
        text.Build(label.Text, face, label.FontSize, extraSpacing: label.Style.Spacing);
        float width = MathF.Min(text.Extent.X, label.WidthLimit);
        float height = label.FontSize * face.CapHeight * width / text.Extent.X;
        Vector2 edge = new Vector2(width + height * Margin * 2f, height) * label.Object.Get<CanvasRoot>().UnitSize / 2f;
        float board = MathF.Max(DepthAt(-0.5f, 0.1f), DepthAt(0.5f, 0.1f)); // something may stand before it
        return board > DeepestBoard // nothing is behind it: it hangs free, as neon does
            || (IsEven(-1f, -1f) && IsEven(-1f, 1f) && IsEven(1f, -1f) && IsEven(1f, 1f));

        bool IsEven(float x, float y) => MathF.Abs(DepthAt(x, y) - board) < Unevenness * 2f * edge.Y;

        float DepthAt(float x, float y)
        {
            Vector3 from = sign.Position + sign.Right * edge.X * x + sign.Up * edge.Y * y;
            return shapes.Min(shape =>
                DepthOf(shape.Mesh!, shape.Transform.PointToLocal(from), shape.Transform.DirectionToLocal(sign.Forward)));
        }
    }

    /// <summary>How far it is to a mesh.</summary>
    private static float DepthOf(Mesh mesh, Vector3 from, Vector3 way)
    {
        float nearest = float.PositiveInfinity;
        for (int i = 0; i < mesh.Indices.Count; i += 3)
        {
            Vector3 corner = At(i), along = At(i + 1) - corner, across = At(i + 2) - corner;
            Vector3 slope = Vector3.Cross(way, across);
            float size = Vector3.Dot(along, slope);
            Vector3 start = from - corner, turned = Vector3.Cross(start, along);
            float u = Vector3.Dot(start, slope) / size, v = Vector3.Dot(way, turned) / size, depth = Vector3.Dot(across, turned) / size;
            if (u >= 0f && v >= 0f && u + v <= 1f && depth > 0f)
                nearest = MathF.Min(nearest, depth);
        }

        return nearest;

        Vector3 At(int index) => mesh.Vertices[(int)mesh.Indices[index]].Position;
    }
}
