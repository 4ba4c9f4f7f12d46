namespace Morvane.Content;

/// <summary>Loot. Its shape, material, weight and fragility tell players how to carry it.</summary>
/// <param name="Name">The last part of its template's path.</param>
/// <param name="Class">Decides where it may stand, what it is worth and what it weighs.</param>
/// <param name="Size">Its real size, within <see cref="RoomKit.SpaceOf"/> its class.</param>
/// <param name="Durability">How easily it breaks.</param>
/// <param name="Material">What it sounds like, by the names of <see cref="SoundPresets.Thing"/>.</param>
/// <param name="Debris">What it is made of inside.</param>
/// <param name="Draw">Its shape.</param>
internal sealed record ValuableKind(
    string Name, ValuableVolume.Type Class, Vector3 Size, Durability Durability, string Material, Gradient Debris,
    Action<PropKit> Draw) : Thing(Name, Size, ClassOf(Class).Mass, Durability, Material, Debris, Draw)
{
    /// <summary>What a find glints in.</summary>
    public static readonly Color Gold = new(1.3f, 0.85f, 0.3f);

    /// <summary>Between the wall behind a place and the valuable.</summary>
    private const float Gap = 0.03f;

    private static readonly Color violet = new(0.95f, 0.4f, 1.5f);

    /// <summary>It stands for a moment: a star that only flashed would be missed from across a room.</summary>
    private static readonly Curve flare = new(new CurveKey(0f, 0f), new CurveKey(0.25f, 1f), new CurveKey(0.6f, 1f), new CurveKey(1f, 0f));

    /// <summary>What breaks at a touch is worth more.</summary>
    private const float WorthOfDelicate = 4f / 3f;

    /// <summary>And so is what has a mind of its own.</summary>
    private const float WorthOfStrange = 1.5f;

    /// <summary>It may go off while somebody carries it. Players know it by its glint, which is violet.</summary>
    public bool IsStrange { get; init; }

    /// <summary>Compared with others of its class.</summary>
    public float Weight
    {
        init => Mass *= value;
    }

    protected override float Polish => 0.3f;

    /// <summary>Where its middle stands in the space of its class, whose back is the origin.</summary>
    protected override Vector3 Foot => new(0f, 0f, Size.Z / 2f + Gap);

    protected override void AddKind(SceneObject item)
    {
        (_, float least, float most) = ClassOf(Class);
        float worth = (Durability == Durabilities.Delicate ? WorthOfDelicate : 1f) * (IsStrange ? WorthOfStrange : 1f);

        var valuable = item.Add<ValuableObject>();
        (valuable.volumeType, valuable.durabilityPreset) = (Class, Durability);
        valuable.valuePreset = new Value { valueMin = least * worth, valueMax = most * worth };
        valuable.physAttributePreset = new PhysAttribute { mass = Mass };
        (valuable.audioPreset, valuable.audioPresetPitch) = (SoundPresets.Thing(Material), Pitch);
        valuable.particleColors = Debris;
        AddGlint(item, item.FindBelow<Model>(alsoInactive: true)!, IsStrange ? violet : Gold);
    }

    /// <summary>By which players know in the dark what is worth carrying.</summary>
    public static void AddGlint(SceneObject item, Model model, Color color)
    {
        var spark = item.Child("Spark").Add<Particles>();
        (spark.Look, spark.Shape, spark.IsGlowing) = (ParticleLook.Star, EmitterShape.Point, true);
        (spark.Rate, spark.StartsByItself) = (0f, false);
        (spark.Lifetime, spark.Speed, spark.Color) = ((0.9f, 0.9f), (0f, 0f), color);
        spark.SizeOverLife = flare;

        var glint = item.Add<ValuableGlint>();
        (glint.model, glint.spark) = (model, spark);
    }

    private static (float Mass, float Least, float Most) ClassOf(ValuableVolume.Type type) => type switch
    {
        ValuableVolume.Type.Tiny => (0.4f, 1000f, 3000f),
        ValuableVolume.Type.Small => (0.7f, 2000f, 6000f),
        ValuableVolume.Type.Medium => (1.5f, 5000f, 12000f),
        ValuableVolume.Type.Big => (3.2f, 10000f, 20000f),
        ValuableVolume.Type.VeryTall => (5f, 18000f, 34000f),
        _ => (4f, 14000f, 26000f),
    };
}
