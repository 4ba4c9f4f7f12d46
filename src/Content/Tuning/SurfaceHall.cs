namespace Morvane.Content;

/// <summary>Every painted surface, every kind of flicker, and balls from dull to shiny.</summary>
public static class SurfaceHall
{
    private static readonly Color paint = new(0.95f, 0.9f, 0.75f);

    public static void Furnish(RoomKit kit)
    {
        Surface[] surfaces = [.. Enum.GetValues<Surface>().Where(surface => surface is not (Surface.Pictures or Surface.Marks))];
        for (int i = 0; i < surfaces.Length; i++)
        {
            // Four boards on each half of the two long walls.
            (int wall, int place) = Math.DivRem(i, 8);
            using (kit.Wall(wall == 0 ? Side.Left : Side.Right, (place < 4 ? -6.2f : -4.6f) + place * 1.55f))
                Board(kit, surfaces[i]);
        }

        Flicker[] flickers = Enum.GetValues<Flicker>();
        for (int i = 0; i < flickers.Length; i++)
        {
            float x = (i - (flickers.Length - 1) / 2f) * 2.2f;
            kit.Pendant(x, 0f, 1.1f, Looks.Iron, i % 2 == 0 ? Looks.Warm : Looks.Cool, 6f, 7f, flickers[i]);
            Plinth(kit, x, 0f, flickers[i].ToString());
            kit.Turned(
                x, 1.3f, 0f, new Look(Surface.Smooth, new Color(0.8f, 0.3f, 0.25f), Gloss: i * 0.4f - 0.8f), 20, ShapeKit.Ball(0.3f, 12));
        }

        foreach (float x in (ReadOnlySpan<float>)[-4.5f, 4.5f])
        {
            foreach (float z in (ReadOnlySpan<float>)[-4.2f, 4.2f])
                kit.Lamp(x, 3f, z, Color.White, 5f, 9f);
        }

        for (int i = 0; i < 16; i++)
        {
            using (kit.Wall(i < 8 ? Side.Top : Side.Bottom, (i % 8 < 4 ? -6.2f : -4.3f) + i % 8 * 1.5f))
                kit.Painting((Motif)i, 0f, 1.9f, 1f, 1f, Looks.Brass);
        }

        foreach (Stain stain in Enum.GetValues<Stain>())
            kit.Mark(stain, -6.3f + (int)stain * 1.15f, 3.5f, 1.2f, 1.2f);
    }

    /// <summary>A stand for one thing, with its name.</summary>
    internal static void Plinth(RoomKit kit, float x, float z, string name)
    {
        kit.SolidBox(x, 0f, z, 0.8f, 1f, 0.8f, Looks.Ebony, 0.03f);
        kit.Text(name, x, 0.8f, z + 0.41f, 0.16f, paint, isShining: true);
    }

    private static void Board(RoomKit kit, Surface surface)
    {
        kit.Box(0f, 0.7f, 0.12f, 1.4f, 1.9f, 0.08f, new Look(surface, 1f, 1f, 1f), 0.02f);
        kit.Text(surface.ToString(), 0f, 0.55f, 0.18f, 0.18f, paint, isShining: true);
    }
}
