using static Morvane.Content.Brush;

namespace Morvane.Content;

/// <summary>Paintings, drawings, dials and screens. x and y go from -1 to 1, up is positive.</summary>
internal sealed class MotifPainter
{
    private static readonly Color ground = new(0.16f, 0.13f, 0.1f);
    private static readonly Color ink = new(0.08f, 0.07f, 0.06f);
    private static readonly Color beastHair = new(0.12f, 0.08f, 0.14f);
    private static readonly Color ivory = new(0.95f, 0.93f, 0.85f);

    private readonly float x;
    private readonly float y;
    private readonly float rough;
    private Color color = ground;

    private MotifPainter(Motif motif, float x, float y)
    {
        (this.x, this.y) = (x, y);
        rough = Noise(x * 0.5f + 0.5f, y * 0.5f + 0.5f, 12, 40 + (int)motif);
    }

    public static Texel Paint(Motif motif, float x, float y)
    {
        var painter = new MotifPainter(motif, x, y);
        painter.Draw(motif);
        float age = 0.8f + 0.3f * painter.rough;
        Color aged = painter.color * age;
        return new Texel(aged.R, aged.G, aged.B, 0.3f, 0.3f * painter.rough);
    }

    private void Draw(Motif motif)
    {
        switch (motif)
        {
            case Motif.Lady: Face(0f, 0.2f, 0.95f, new Color(0.45f, 0.16f, 0.08f)); break;
            case Motif.Uncle: Uncle(); break;
            case Motif.Twins: Twins(); break;
            case Motif.Sea: Sea(); break;
            case Motif.Map: Map(); break;
            case Motif.Dial: Dial(); break;
            case Motif.Wave: Wave(); break;
            case Motif.House: House(); break;
            case Motif.Beast: Beast(); break;
            case Motif.Penguin: Penguin(); break;
            case Motif.Letter: Letter(); break;
            case Motif.Clock: Clock(); break;
            case Motif.Panel: Panel(); break;
            case Motif.Danger: Danger(); break;
            case Motif.Chart: Chart(); break;
            case Motif.Moon: Moon(); break;
        }
    }

    private void Ink(float share, Color with) => color = Color.Lerp(color, with, share);

    private void Paper(float shade) => color = new Color(shade, shade * 0.95f, shade * 0.82f);

    private void Spot(float centerX, float centerY, float radiusX, float radiusY, Color with) =>
        Ink(Disc(x, y, centerX, centerY, radiusX, radiusY), with);

    private void Stroke(float fromX, float fromY, float toX, float toY, float width, Color with) =>
        Ink(Line(x, y, fromX, fromY, toX, toY, width), with);

    /// <summary>A portrait that looks at you: shoulders, hair, skin, eyes, a thin mouth.</summary>
    private void Face(float centerX, float centerY, float size, Color hair)
    {
        var coat = new Color(hair.R * 0.6f, hair.G * 0.4f, hair.B * 0.5f);
        Spot(centerX, centerY - 1.15f * size, 0.85f * size, 0.8f * size, coat);
        Spot(centerX, centerY + 0.1f * size, 0.5f * size, 0.62f * size, hair);
        Spot(centerX, centerY - 0.06f * size, 0.37f * size, 0.5f * size, new Color(0.86f, 0.74f, 0.6f));
        foreach (float side in (ReadOnlySpan<float>)[-0.16f, 0.16f])
        {
            Spot(centerX + side * size, centerY, 0.12f * size, 0.13f * size, ivory);
            Spot(centerX + side * size, centerY, 0.06f * size, 0.07f * size, new Color(0.03f, 0.02f, 0.02f));
        }

        Stroke(
            centerX - 0.12f * size, centerY - 0.33f * size, centerX + 0.13f * size, centerY - 0.29f * size,
            0.035f * size, new Color(0.45f, 0.1f, 0.08f));
    }

    private void Uncle()
    {
        color = new Color(0.1f, 0.16f, 0.15f);
        Face(0.05f, 0.1f, 1.05f, new Color(0.62f, 0.6f, 0.55f));
        Spot(0.05f, -0.12f, 0.34f, 0.08f, new Color(0.6f, 0.58f, 0.5f));
    }

    private void Twins()
    {
        color = new Color(0.2f, 0.1f, 0.1f);
        Face(-0.42f, 0f, 0.7f, new Color(0.7f, 0.5f, 0.2f));
        Face(0.42f, 0f, 0.7f, new Color(0.7f, 0.5f, 0.2f));
    }

    private void Sea()
    {
        color = new Color(0.45f + y * 0.1f, 0.4f + y * 0.1f, 0.32f);
        Ink(Bar(x, y, -1f, -1f, 1f, -0.1f + 0.08f * rough), new Color(0.1f, 0.2f, 0.24f));
        Spot(0.4f, 0.35f, 0.2f, 0.2f, new Color(0.9f, 0.75f, 0.45f));
        Ink(Bar(x, y + x * 0.1f, -0.5f, -0.2f, -0.1f, -0.05f), ink);
        Stroke(-0.3f, -0.1f, -0.26f, 0.5f, 0.04f, ink);
    }

    private void Map()
    {
        Paper(0.72f);
        float land = Noise(x * 0.5f + 0.5f, y * 0.5f + 0.5f, 3, 5);
        Ink(Step(land, 0.5f, 0.53f), new Color(0.5f, 0.55f, 0.35f));
        Ink(Step(0.03f - MathF.Abs(land - 0.515f), 0f, 0.02f), new Color(0.2f, 0.15f, 0.1f));
        Stroke(-0.6f, -0.5f, 0.4f, 0.3f, 0.03f, new Color(0.8f, 0.12f, 0.08f));
    }

    private void Dial()
    {
        Spot(0f, 0f, 0.95f, 0.95f, new Color(0.12f, 0.12f, 0.12f));
        Spot(0f, 0f, 0.8f, 0.8f, new Color(0.9f, 0.88f, 0.78f));
        for (int i = 0; i < 7; i++)
        {
            (float sin, float cos) = MathF.SinCos(-0.6f + i * 0.72f);
            var tick = new Color(i < 2 ? 0.8f : 0.1f, 0.1f, 0.08f);
            Stroke(cos * 0.5f, sin * 0.5f, cos * 0.68f, sin * 0.68f, 0.05f, tick);
        }

        Stroke(0f, 0f, 0.5f, 0.25f, 0.06f, new Color(0.75f, 0.08f, 0.05f));
    }

    private void Wave()
    {
        color = new Color(0.02f, 0.1f, 0.09f);
        bool isOnLine = MathF.Abs(x * 5f % 1f) < 0.1f || MathF.Abs(y * 4f % 1f) < 0.1f;
        Ink(isOnLine ? 0.35f : 0f, new Color(0.1f, 0.5f, 0.4f));
        float away = MathF.Abs(y - 0.5f * MathF.Sin(x * 9f) * MathF.Exp(-x * x * 4f));
        Ink(Step(0.09f - away, 0f, 0.05f), new Color(0.5f, 1f, 0.8f));
    }

    private void House()
    {
        Paper(0.88f);
        Ink(Bar(x, y, -0.45f, -0.6f, 0.35f, 0.05f), new Color(0.85f, 0.3f, 0.2f));
        Stroke(-0.55f, 0.05f, -0.05f, 0.5f, 0.06f, new Color(0.2f, 0.25f, 0.6f));
        Stroke(-0.05f, 0.5f, 0.45f, 0.05f, 0.06f, new Color(0.2f, 0.25f, 0.6f));
        Spot(0.65f, 0.65f, 0.22f, 0.22f, new Color(0.95f, 0.75f, 0.1f));
        Stroke(-0.9f, -0.62f, 0.9f, -0.66f, 0.06f, new Color(0.2f, 0.55f, 0.2f));
    }

    private void Beast()
    {
        Paper(0.88f);
        float scribble = 0.6f + 0.4f * MathF.Sin(x * 40f + y * 30f);
        Ink(Disc(x, y, 0f, 0f, 0.55f, 0.5f) * scribble, beastHair);
        Spot(-0.2f, 0.12f, 0.14f, 0.14f, new Color(0.95f, 0.2f, 0.1f));
        Spot(0.22f, 0.15f, 0.1f, 0.1f, new Color(0.95f, 0.2f, 0.1f));
        for (int leg = -2; leg < 3; leg++)
            Stroke(leg * 0.18f, -0.4f, leg * 0.32f, -0.85f, 0.035f, beastHair);
    }

    private void Penguin()
    {
        color = new Color(0.85f, 0.42f, 0.12f);
        Spot(0f, -0.1f, 0.42f, 0.72f, new Color(0.06f, 0.08f, 0.12f));
        Spot(0f, -0.2f, 0.27f, 0.5f, new Color(0.92f, 0.92f, 0.86f));
        Spot(-0.12f, 0.36f, 0.07f, 0.08f, Color.White);
        Spot(0.12f, 0.36f, 0.07f, 0.08f, Color.White);
        Spot(0f, 0.22f, 0.1f, 0.07f, new Color(0.95f, 0.65f, 0.1f));
    }

    private void Letter()
    {
        Paper(0.84f);
        bool isWritten = MathF.Abs(y * 6f) % 1f < 0.35f && MathF.Abs(x) < 0.75f && rough > 0.36f;
        Ink(isWritten ? 0.8f : 0f, new Color(0.2f, 0.18f, 0.2f));
    }

    private void Clock()
    {
        Spot(0f, 0f, 1f, 1f, new Color(0.35f, 0.22f, 0.1f));
        Spot(0f, 0f, 0.85f, 0.85f, new Color(0.92f, 0.88f, 0.74f));
        for (int hour = 0; hour < 12; hour++)
        {
            (float sin, float cos) = MathF.SinCos(hour * MathF.PI / 6f);
            Spot(cos * 0.68f, sin * 0.68f, 0.07f, 0.07f, ink);
        }

        Stroke(0f, 0f, 0.05f, 0.6f, 0.05f, ink);
        Stroke(0f, 0f, -0.3f, 0.25f, 0.06f, ink);
    }

    private void Panel()
    {
        color = new Color(0.3f, 0.33f, 0.34f);
        for (int i = 0; i < 16; i++)
        {
            float state = Hash(i, 3, 9);
            var lamp = new Color(state > 0.5f ? 0.95f : 0.15f, state > 0.75f ? 0.2f : state > 0.3f ? 0.7f : 0.2f, 0.1f);
            Spot(i % 4 * 0.5f - 0.75f, i / 4 * 0.5f - 0.75f, 0.16f, 0.16f, lamp);
        }
    }

    private void Danger()
    {
        color = new Color(0.9f, 0.68f, 0.08f);
        Stroke(-0.7f, -0.6f, 0.7f, -0.6f, 0.07f, ink);
        Stroke(0.7f, -0.6f, 0f, 0.7f, 0.07f, ink);
        Stroke(0f, 0.7f, -0.7f, -0.6f, 0.07f, ink);
        Stroke(0.1f, 0.3f, -0.08f, -0.02f, 0.06f, ink);
        Stroke(-0.08f, -0.02f, 0.08f, -0.02f, 0.06f, ink);
        Stroke(0.08f, -0.02f, -0.06f, -0.42f, 0.06f, ink);
    }

    private void Chart()
    {
        Paper(0.8f);
        for (int i = 0; i < 6; i++)
        {
            float top = -0.5f + Hash(i, 1, 4) * 1.2f;
            Ink(Bar(x, y, -0.8f + i * 0.28f, -0.8f, -0.6f + i * 0.28f, top), new Color(0.15f + 0.1f * i, 0.4f, 0.55f));
        }
    }

    private void Moon()
    {
        color = new Color(0.07f, 0.1f, 0.22f);
        Spot(0f, 0f, 0.7f, 0.7f, new Color(0.95f, 0.85f, 0.5f));
        Spot(0.3f, 0.15f, 0.6f, 0.6f, new Color(0.07f, 0.1f, 0.22f));
    }
}
