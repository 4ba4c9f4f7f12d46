namespace Morvane.Content;

/// <summary>
/// What a player has in place of a head. It is a hat: nothing follows from it. All have the bones of the kettle in the
/// same order, lie between 0.58 and 1.1 above the feet and within 0.4 of the middle; only what hangs on the bone "handle"
/// may rise higher, for it folds away where there is no room. At least half of it takes the player's colour.
/// </summary>
public sealed class PorterLook
{
    private PorterLook(string name, Action<FigureKit> head)
    {
        Name = name;
        Whole = new FigureShape($"Porter {name}", kit => Porter.Build(kit, head));
        Severed = new FigureShape($"Head {name}", kit => Porter.BuildHead(kit, head));
    }

    public static PorterLook Kettle { get; } = new("Kettle", Porter.KettleHead);

    public static IReadOnlyList<PorterLook> All { get; } =
    [
        Kettle,
        new("Pail", Porter.PailHead) { Crown = new Vector3(0f, 0.49f, 0f), Knob = new Vector3(0f, 0.14f, 0f) },
        new("Flask", Porter.FlaskHead) { Crown = new Vector3(0f, 0.44f, 0f), Knob = new Vector3(0f, 0.26f, 0.08f) },
        new("Hot-Water Bottle", Porter.BottleHead) { Crown = new Vector3(0f, 0.43f, 0f), Knob = new Vector3(0f, 0.18f, 0f) },
        new("Watering Can", Porter.CanHead) { Crown = new Vector3(0f, 0.46f, 0f), Knob = new Vector3(0f, 0.05f, 0f) },
        new("Moka Pot", Porter.MokaHead) { Crown = new Vector3(0f, 0.47f, 0f), Knob = new Vector3(0f, 0.14f, 0f) },
        new("Saucepan", Porter.SaucepanHead) { Crown = new Vector3(0f, 0.37f, 0f), Knob = new Vector3(0f, 0.18f, 0.3f) },
        new("Teapot", Porter.TeapotHead) { Crown = new Vector3(0f, 0.49f, -0.06f), Knob = new Vector3(0f, 0.05f, -0.04f) },
        new("Samovar", Porter.SamovarHead) { Crown = new Vector3(0f, 0.47f, 0f), Knob = new Vector3(0f, 0.2f, 0f) },
        new("Gravy Boat", Porter.BoatHead) { Crown = new Vector3(0f, 0.42f, -0.06f), Knob = new Vector3(0f, 0.22f, -0.15f) },
    ];

    public string Name { get; }

    /// <summary>The player on his feet.</summary>
    public FigureShape Whole { get; }

    /// <summary>The dead keep their head.</summary>
    public FigureShape Severed { get; }

    /// <summary>Where the winner's crown sits, from the bone "head".</summary>
    public Vector3 Crown { get; private init; } = new(0f, 0.41f, 0.02f);

    /// <summary>Where its knob shines, from the bone "handle".</summary>
    public Vector3 Knob { get; private init; } = new(0f, 0.13f, 0f);

    /// <summary>The look of a name. One that nobody knows is a kettle: it came from another player.</summary>
    public static PorterLook Find(string name)
    {
        foreach (PorterLook look in All)
        {
            if (look.Name == name)
                return look;
        }

        return Kettle;
    }
}
