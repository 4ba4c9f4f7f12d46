namespace Morvane.Content;

/// <summary>
/// What a player has in place of a head. All have the bones of the kettle in the same order, lie between 0.58 and 1.1 above
/// the feet and within 0.4 of the middle; only what hangs on the bone "handle" may rise higher, for it folds away where
/// there is no room. Its band and its lid take the player's colour.
/// </summary>
/// <param name="Name">It is chosen by this.</param>
/// <param name="Build">Models it.</param>
public sealed record HeadLook(string Name, Action<FigureKit> Build)
{
    /// <summary>Models what hangs on the bone "trim", such as hair in the face.</summary>
    public Action<FigureKit>? Trim { get; init; }

    /// <summary>Where the winner's crown sits, from the bone "head".</summary>
    public Vector3 Crown { get; init; } = new(0f, 0.41f, 0.02f);

    /// <summary>Where its knob shines, from the bone "handle".</summary>
    public Vector3 Knob { get; init; } = new(0f, 0.13f, 0f);

    /// <summary>Where the pipes of the water glass come out, and the tap: how far to one side, and how far behind.</summary>
    public Vector2 Back { get; init; } = new(0f, 0.27f);

    /// <summary>What it does all by itself, in every frame after the rest has moved.</summary>
    public Action<Porter, float>? Habit { get; init; }

    /// <summary>How soon it stops to wobble.</summary>
    public float Steadiness { get; init; } = 0.28f;

    public bool Blinks { get; init; } = true;
}

/// <summary>What a player wears below his head, over what he always wears.</summary>
/// <param name="Name">It is chosen by this.</param>
/// <param name="Build">Models it. What flutters hangs on the bone "tail".</param>
public sealed record CoatLook(string Name, Action<FigureKit> Build)
{
    /// <summary>Where the bone "tail" begins.</summary>
    public Vector3 Tail { get; init; } = new(0f, 0.5f, -0.1f);

    /// <summary>Where the winding key turns, from the bone "body".</summary>
    public Vector3 Key { get; init; } = new(0f, 0.06f, -0.2f);

    public Action<Porter, float>? Habit { get; init; }
}

/// <summary>All that tells one player from another beside his colour. It is a hat: nothing follows from it.</summary>
public sealed class PorterLook
{
    private static readonly CoatLook bare = new("", static _ => { });

    private static readonly CoatLook[] coats =
    [
        bare,
        new("Rubber Gloves", Porter.GlovesCoat),
        new("Wellingtons", Porter.WellingtonsCoat),
        new("Scarf", Porter.ScarfCoat) { Tail = new Vector3(0.07f, 0.54f, -0.1f), Habit = static (porter, _) => porter.Flutter(20f) },
        new("Apron", Porter.ApronCoat),
        new("Tea Towel", Porter.TowelCoat) { Tail = new Vector3(0f, 0.54f, -0.11f), Habit = static (porter, _) => porter.Flutter(13f) },
        new("Moving Box", Porter.BoxCoat) { Key = new Vector3(0f, 0.06f, -0.24f) },
        new("Fairy Lights", Porter.LightsCoat),
        new("Swim Ring", Porter.RingCoat)
        {
            Tail = new Vector3(0f, 0.42f, 0.33f), Key = new Vector3(0f, 0.14f, -0.2f), Habit = static (porter, _) => porter.LookAway(),
        },
    ];

    private static readonly PorterLook[] all =
    [
        .. new HeadLook[]
        {
            new("Kettle", Porter.KettleHead),
            new("Pail", Porter.PailHead)
            {
                Trim = Porter.Fringe, Back = new Vector2(0f, 0.25f), Crown = new Vector3(0f, 0.49f, 0f), Knob = new Vector3(0f, 0.14f, 0f),
                Habit = static (porter, _) => porter.BlowHairAway(),
            },
            new("Flask", Porter.FlaskHead)
            {
                Back = new Vector2(0f, 0.2f), Crown = new Vector3(0f, 0.55f, 0f), Knob = new Vector3(0f, 0.26f, 0.08f),
                Habit = static (porter, delta) => porter.RaiseHat(delta),
            },
            new("Hot-Water Bottle", Porter.BottleHead)
            {
                Back = new Vector2(0f, 0.13f), Crown = new Vector3(0f, 0.43f, 0f), Knob = new Vector3(0f, 0.18f, 0f), Steadiness = 0.1f,
            },
            new("Watering Can", Porter.CanHead)
            {
                Back = new Vector2(0f, 0.25f), Crown = new Vector3(0f, 0.46f, 0f), Knob = new Vector3(0f, 0.05f, 0f),
                Habit = static (porter, delta) => porter.Drip(delta),
            },
            new("Moka Pot", Porter.MokaHead)
            {
                Back = new Vector2(0.13f, 0.2f), Crown = new Vector3(0f, 0.47f, 0f), Knob = new Vector3(0f, 0.14f, 0f), Blinks = false,
                Habit = static (porter, _) => porter.Tremble(),
            },
            new("Saucepan", Porter.SaucepanHead)
            {
                Back = new Vector2(0.17f, 0.295f), Crown = new Vector3(0f, 0.37f, 0f), Knob = new Vector3(0f, 0.18f, 0.3f),
                Habit = static (porter, delta) => porter.DanceLid(delta),
            },
            new("Teapot", Porter.TeapotHead)
            {
                Back = new Vector2(0.15f, 0.3f), Crown = new Vector3(0f, 0.49f, -0.06f), Knob = new Vector3(0f, 0.05f, -0.04f),
                Habit = static (porter, delta) => porter.Agree(delta),
            },
            new("Samovar", Porter.SamovarHead)
            {
                Crown = new Vector3(0f, 0.47f, 0f), Knob = new Vector3(0f, 0.2f, 0f),
                Habit = static (porter, _) => porter.AdviseAgainst(),
            },
            new("Gravy Boat", Porter.BoatHead)
            {
                Back = new Vector2(0.14f, 0.25f), Crown = new Vector3(0f, 0.42f, -0.06f), Knob = new Vector3(0f, 0.22f, -0.15f),
                Habit = static (porter, delta) => porter.Slop(delta),
            },
        }.SelectMany(static head =>
        {
            var severed = new FigureShape($"Head {head.Name}", kit => Porter.BuildHead(kit, head));
            return coats.Select(coat => new PorterLook(head, coat, severed));
        }),
    ];

    private PorterLook(HeadLook head, CoatLook coat, FigureShape severed)
    {
        (Head, Coat, Severed) = (head, coat, severed);
        Whole = new FigureShape($"Porter {head.Name} {coat.Name}".TrimEnd(), kit => Porter.Build(kit, head, coat));
    }

    /// <summary>What everybody has from the beginning.</summary>
    public static PorterLook Kettle => all[0];

    /// <summary>The heads, with no coat.</summary>
    public static IEnumerable<PorterLook> Heads => all.Where(static look => look.Coat == bare);

    /// <summary>The coats, each under a kettle.</summary>
    public static IEnumerable<PorterLook> Coats => all.Where(static look => look.Head == Kettle.Head && look.Coat != bare);

    public HeadLook Head { get; }

    public CoatLook Coat { get; }

    /// <summary>The player on his feet.</summary>
    public FigureShape Whole { get; }

    /// <summary>The dead keep their head.</summary>
    public FigureShape Severed { get; }

    /// <summary>The look of two names. One that nobody knows is a kettle, or no coat: it came from another player.</summary>
    public static PorterLook Find(string head, string coat = "")
    {
        int row = Math.Max(Array.FindIndex(all, look => look.Head.Name == head), 0);
        return all[row + Math.Max(Array.FindIndex(coats, known => known.Name == coat), 0)];
    }
}
