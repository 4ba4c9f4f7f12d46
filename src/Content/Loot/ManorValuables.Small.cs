namespace Morvane.Content;

/// <summary>What can be carried in one hand.</summary>
internal static partial class ManorValuables
{
    /// <summary>It lies open: the lid stands up behind the dial and catches the light.</summary>
    private static void PocketWatch(PropKit kit)
    {
        kit.Turned(0f, 0f, 0f, gold, 16, (0f, 0f), (0.08f, 0f), (0.108f, 0.02f), (0.108f, 0.04f), (0.098f, 0.054f), (0.088f, 0.054f));
        Dial(kit, 0.052f, 0.09f, flat: true);
        using (kit.At(0f, -0.105f, y: 0.045f, lean: -78f))
        {
            kit.Turned(0f, -0.012f, 0.1f, gold, 16, (0f, 0f), (0.095f, 0.004f), (0.106f, 0.014f), (0.095f, 0.018f), (0f, 0.01f));
        }

        kit.Turned(0f, 0.02f, 0.115f, gold, 6, ShapeKit.Ball(0.02f, 5));
        var link = new Vector3(0.02f, 0.012f, 0.125f);
        kit.Tube(gold.Shade(0.8f), 0.006f, 5, link, new(0.09f, 0.008f, 0.14f), new(0.14f, 0.008f, 0.06f), new(0.125f, 0.008f, -0.03f));
    }

    private static void Vase(PropKit kit)
    {
        kit.Turned(
            0f, 0f, 0f, porcelain, 18, (0f, 0.004f), (0.072f, 0f), (0.066f, 0.03f), (0.105f, 0.12f), (0.132f, 0.21f), (0.125f, 0.28f),
            (0.07f, 0.36f), (0.052f, 0.4f), (0.078f, 0.455f), (0.066f, 0.452f), (0.042f, 0.4f), (0f, 0.36f));
        foreach ((float y, float radius, float height) in (ReadOnlySpan<(float, float, float)>)
            [(0.035f, 0.069f, 0.014f), (0.11f, 0.101f, 0.016f), (0.3f, 0.112f, 0.014f), (0.395f, 0.054f, 0.012f)])
        {
            kit.Turned(0f, y, 0f, cobalt, 18, (radius, 0f), (radius + 0.006f, height / 2f), (radius, height));
        }

        for (int i = 0; i < 6; i++)
        {
            using ShapeKit.FrameScope petal = kit.At(0f, 0f, i * 60f);
            kit.Turned(0f, 0.2f, 0.123f, cobalt, 7, ShapeKit.Ball(0.022f, 4));
            kit.Turned(0f, 0.235f, 0.122f, cobalt.Shade(1.6f), 6, ShapeKit.Ball(0.012f, 4));
            kit.Turned(0f, 0.165f, 0.115f, cobalt.Shade(1.6f), 6, ShapeKit.Ball(0.012f, 4));
        }
    }

    /// <summary>A clock's face with two hands, lying or standing.</summary>
    private static void Dial(PropKit kit, float at, float radius, bool flat = false)
    {
        using ShapeKit.FrameScope face = flat ? kit.At(0f, 0f, y: at) : kit.At(0f, at, lean: 90f);
        kit.Turned(0f, 0f, 0f, Looks.Paper with { Glow = 0.12f }, 18, (radius, 0f), (0f, 0.001f));
        for (int hour = 0; hour < 12; hour++)
        {
            using ShapeKit.FrameScope mark = kit.At(0f, 0f, hour * 30f);
            kit.Bit(0f, 0.001f, radius * 0.84f, radius * (hour % 3 == 0 ? 0.12f : 0.05f), 0.003f, radius * 0.18f, Looks.Black);
        }

        foreach ((float turn, float length) in (ReadOnlySpan<(float, float)>)[(215f, 0.5f), (310f, 0.75f)])
        {
            using ShapeKit.FrameScope hand = kit.At(0f, 0f, turn);
            kit.Bit(0f, 0.002f, radius * length / 2f, radius * 0.08f, 0.004f, radius * length, Looks.Black);
        }
    }
}
