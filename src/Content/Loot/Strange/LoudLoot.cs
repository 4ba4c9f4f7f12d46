using static Morvane.Content.StrangeLoot;

namespace Morvane.Content;

/// <summary>What also stands in rooms as loud furniture, in a size to be carried. It calls the neighbours, and loses nothing.</summary>
internal static class LoudLoot
{
    private const float ShowTime = 8f;

    private static readonly Vector3 dial = new(0.085f, 0.155f, 0.0912f);
    private static readonly PropShape nothing = new("Joint", static kit => { });

    public static readonly ValuableKind Monkey =
        Claqueur("Monkey Claqueur", TrapDrawings.MonkeyLivery, TrapDrawings.MonkeyHead, TrapDrawings.RedArm);

    public static readonly ValuableKind Penguin =
        Claqueur("Penguin Claqueur", TrapDrawings.PenguinLivery, TrapDrawings.PenguinHead, TrapDrawings.TealArm);

    public static readonly ValuableKind Receiver = new(
        "Receiver", ValuableVolume.Type.Small, new(0.4f, 0.46f, 0.22f), Durabilities.Normal, "Electronics", DebrisColors.Electronics,
        Small("", TrapDrawings.Receiver, TrapDrawings.LargeReceiver).DrawIn)
    {
        IsStrange = true,
        HasLooseShape = true,
        Parts =
        [
            new("Shape/Dials", Small("Small Dials", TrapDrawings.ReceiverLight, TrapDrawings.LargeReceiver), default),
            new("Shape/Dial", nothing, dial, new Vector3(90f, 0f, 0f)),
            new("Shape/Dial/Needle", Small("Small Needle", TrapDrawings.Needle, TrapDrawings.LargeReceiver), default),
        ],
        Solids = static parts => parts.Box(0f, 0f, 0f, 0.37f, 0.4f, 0.18f),
        Extras = static item =>
        {
            var trap = Traps.Add<TrapRadio>(item, Trap.TrapActivateRarityLevel.level1);
            SceneObject shape = item.FindChild("Shape")!;
            (trap.Radio, trap.RadioDisplay) = (shape.Transform, shape.Child("Dials").Get<Model>());
            trap.RadioMeter = shape.FindChild("Dial/Needle")!.Transform;
            trap.RadioLight = Traps.AddLight(shape, new Vector3(0f, 0.2f, 0.3f), new Color(1f, 0.65f, 0.25f), 4f);
            (trap.RadioFlickerCurve, trap.RadioStartCurve, trap.RadioEndCurve) = (TrapFurniture.Flicker, Curves.Fall, Curves.Ease);
            Traps.BindTimer(item, ShowTime, trap.radioTimer, trap.RadioTrapStop);
            TrapSign sign = AddSign(item, trap, "Shape/Dial/Needle");
            (sign.turn, sign.length) = (new Vector3(0f, 50f, 0f), 0.15f);
        },
    };

    public static readonly ValuableKind Television = new(
        "Television", ValuableVolume.Type.Medium, new(0.62f, 0.88f, 0.56f), Durabilities.Fragile, "Electronics", DebrisColors.Electronics,
        TrapDrawings.DeafTelevision)
    {
        IsStrange = true,
        HasLooseShape = true,
        Parts = [new("Shape/Ears", TrapDrawings.HareEars, new Vector3(0f, TrapDrawings.EarHeight, 0f))],
        Solids = static parts => parts.Box(0f, 0f, 0f, 0.62f, 0.58f, 0.4f),
        Extras = static item =>
        {
            Transform shape = item.FindChild("Shape")!.Transform;
            TrapTV trap = TrapFurniture.AddTelevision(item, shape.LocalPosition, Trap.TrapActivateRarityLevel.level1);
            TrapSign sign = AddSign(item, trap, "Shape/Ears");
            (sign.turn, sign.length, sign.pause) = (new Vector3(-12f, 55f, 0f), 0.45f, (0.3f, 2f));
        },
    };

    public static readonly ValuableKind Gramophone = new(
        "Gramophone", ValuableVolume.Type.Medium, new(0.5f, 0.86f, 0.62f), Durabilities.Normal, "Wood", DebrisColors.Wood,
        ManorValuables.Gramophone)
    {
        IsStrange = true,
        HasLooseShape = true,
        Parts =
        [
            new("Shape/Record", TrapDrawings.Record, new Vector3(0f, 0.2f, 0f)),
            new("Shape/Side", nothing, new Vector3(0.22f, 0.12f, 0.08f), new Vector3(0f, 90f, 0f)),
            new("Shape/Side/Crank", Small("Small Crank", TrapDrawings.Crank, 2f), default),
            new("Shape/Horn", Small("Small Horn", TrapDrawings.Horn, 1.1f), new Vector3(0f, 0.49f, -0.1f)),
        ],
        Extras = static item =>
        {
            var trap = Traps.Add<TrapGramophone>(item, Trap.TrapActivateRarityLevel.level1);
            SceneObject shape = item.FindChild("Shape")!;
            (trap.Gramophone, trap.GramophoneRecord) = (shape.Transform, shape.Child("Record").Transform);
            trap.GramophoneCrank = shape.FindChild("Side/Crank")!.Transform;
            item.Add<Eavesdropper>().part = shape.Child("Horn").Transform;
            (trap.GramophoneStartCurve, trap.GramophoneEndCurve) = (Curves.Fall, Curves.Ease);
            trap.randomRange = item.Add<SyncedEventRandom>();
            Traps.BindTimer(item, ShowTime, trap.gramophoneTimer, trap.TrapStop);
            TrapSign sign = AddSign(item, trap, "Shape/Record");
            (sign.turn, sign.length, sign.pause) = (new Vector3(0f, 90f, 0f), 0.9f, (0.5f, 2f));
        },
    };

    /// <summary>Three faces that bite off the hours. The pendulum hangs between the eyes of the highest.</summary>
    public static readonly ValuableKind TotemClock = new(
        "Totem Clock", ValuableVolume.Type.VeryTall, new(0.75f, 2.8f, 0.6f), Durabilities.Normal, "Wood", DebrisColors.Wood,
        ManorValuables.TotemClock)
    {
        IsStrange = true,
        Parts =
        [
            new("Axle", nothing, new Vector3(0f, 2.18f, 0.31f), new Vector3(90f, 0f, 0f)),
            new("Axle/Pendulum", new PropShape("Small Pendulum", static kit =>
            {
                using ShapeKit.FrameScope hanging = kit.At(0f, 0f, lean: -90f, size: 0.5f);
                TrapDrawings.Pendulum.DrawIn(kit);
            }), default),
        ],
        Extras = static item =>
        {
            const float BetweenBells = 6f;
            var trap = Traps.Add<GrandfatherClockTrap>(item, Trap.TrapActivateRarityLevel.level1);
            trap.pendulum = item.FindChild("Axle/Pendulum")!.Transform;
            (trap.angleCurve, trap.pendulumSpeedCurve) = (Curves.Ease, Curves.Ease);
            Traps.BindTimer(item, BetweenBells, trap.bellRingTimer, trap.GrandfatherClockBell);
            TrapSign sign = AddSign(item, trap, "Axle");
            (sign.turn, sign.length, sign.pause) = (new Vector3(0f, 14f, 0f), 0.4f, (0.5f, 2.5f));
        },
    };

    private static ValuableKind Claqueur(string name, PropShape livery, PropShape head, PropShape arm)
    {
        const float Seat = -0.05f;
        PropShape smallArm = Small(name + "'s Arm", arm, TrapDrawings.Display);
        return new ValuableKind(
            name, ValuableVolume.Type.Small, new(0.42f, 0.42f, 0.3f), Durabilities.Normal, "Wood", DebrisColors.Wood, kit =>
            {
                using ShapeKit.FrameScope seat = kit.At(0f, Seat);
                livery.DrawIn(kit);
            })
        {
            IsStrange = true,
            Parts =
            [
                new("Head", Small(name + "'s Head", head, TrapDrawings.Display), new Vector3(0f, 0.28f, Seat)),
                new("Left Arm", smallArm, new Vector3(-0.075f, 0.165f, Seat), new Vector3(0f, -38f, 0f)),
                new("Right Arm", smallArm, new Vector3(0.075f, 0.165f, Seat), new Vector3(0f, 38f, 0f)),
            ],
            Solids = static parts => parts.Box(0f, 0f, -0.01f, 0.22f, 0.42f, 0.26f),
            Extras = static item =>
            {
                var trap = Traps.Add<ToyMonkeyTrap>(item, Trap.TrapActivateRarityLevel.level1);
                (trap.head, trap.leftArm, trap.rightArm) =
                    (item.Child("Head").Transform, item.Child("Left Arm").Transform, item.Child("Right Arm").Transform);
                (trap.armAnimationCurve, trap.headAnimationCurve) = (Curves.Hump, Curves.Hump);
                Traps.BindTimer(item, ShowTime, trap.toyMonkeyTimer, trap.ToyMonkeyTrapStop);
                TrapSign sign = AddSign(item, trap, "Right Arm");
                (sign.turn, sign.length, sign.pause) = (new Vector3(0f, -14f, 0f), 0.12f, (0.1f, 1.2f));
            },
        };
    }

    private static PropShape Small(string name, PropShape large, float times) => new(name, kit =>
    {
        using ShapeKit.FrameScope small = kit.At(0f, 0f, size: 1f / times);
        large.DrawIn(kit);
    });
}
