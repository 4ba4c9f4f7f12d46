namespace Morvane.Content;

/// <summary>The Hidden: two bare feet, a breath, and nobody. It looks for something warm to take to bed.</summary>
internal static class ColdFeets
{
    private const int Prints = 24;
    private const float Toes = 5f;

    private static readonly Vector3 size = new(0.6f, 1.7f, 0.6f);
    private static readonly Color mist = new(0.5f, 0.56f, 0.64f, 0.13f);
    private static readonly Look frost = new(Surface.Plaster, new Color(0.36f, 0.52f, 0.7f), Glow: 0.1f);

    /// <summary>Half the width of a sole from heel to ball, and how far its arch draws the inner edge outward.</summary>
    private static readonly Vector2[] sole =
    [
        new(0.006f, 0f), new(0.03f, 0f), new(0.036f, 0f), new(0.034f, 0.002f), new(0.026f, 0.009f), new(0.019f, 0.014f),
        new(0.02f, 0.014f), new(0.032f, 0.008f), new(0.046f, 0f), new(0.053f, 0f), new(0.05f, 0f), new(0.034f, 0f),
    ];

    private static readonly PropShape rightFoot = new("Right Footprint", static kit => DrawFoot(kit, 1f));
    private static readonly PropShape leftFoot = new("Left Footprint", static kit => DrawFoot(kit, -1f));

    public static void Build(SceneObject monster)
    {
        var frame = new MonsterFrame(monster, size, eyeHeight: 1.55f);
        frame.Parent.enemyName = "Cold feet";
        frame.Enemy.advice = "Crawl under furniture";
        frame.Weigh(EnemyType.Medium, health: 100, mass: 4f);
        frame.Walk(2f, 8f, fastest: 5.5f);
        LooseThings.AddCapsule(frame.Body, "Capsule", new Vector3(0f, size.Y / 2f, 0f), size.X, size.Y);
        frame.Controller.Get<EnemyNavMeshAgent>().updateRotation = false;
        frame.Controller.Get<EnemyVision>().VisionDistance = 9f;
        var jump = frame.Controller.Get<EnemyJump>();
        (jump.gapJump, jump.gapJumpForceUp, jump.gapJumpForceForward) = (true, 20f, 20f);

        var hidden = frame.AddMind<EnemyHidden>();
        hidden.rotationSpring = new SpringQuaternion { damping = 0.6f, speed = 10f };
        hidden.playerPickupTransform = frame.Body.Child("Arms").Transform;
        hidden.playerPickupTransform.LocalPosition = new Vector3(0f, 0.9f, 1.2f);
        hidden.playerPickupCurveUp = hidden.playerPickupCurveSide =
            new Curve(new CurveKey(0f, 0.5f, 3f), new CurveKey(0.25f, 1f), new CurveKey(0.75f, 0f), new CurveKey(1f, 0.5f, 3f));
        var anim = frame.AddCompanion<EnemyHiddenAnim>();
        (anim.enemyHidden, hidden.enemyHiddenAnim) = (hidden, anim);
        frame.Controller.Get<EnemyStateStunned>().onStunnedStart += anim.StunPause;
        var ice = new Color(0.3f, 0.42f, 0.55f);
        frame.MakeOf(ParticleLook.Shard, ice, 0.06f);
        frame.Controller.Get<EnemyHealth>().onDeath += MonsterEffects.Burst(frame.Effects, "Ice", ParticleLook.Shard, 80, ice, 0.13f).Play;
        AddBreath(frame, anim);
        AddPrints(frame, anim);
        frame.Body.Child("Bare Feet").Add<BareFeet>().anim = anim;
    }

    public static void DrawBedsock(PropKit kit)
    {
        var wool = new Look(Surface.Fabric, 0.62f, 0.3f, 0.34f);
        kit.Turned(0f, -0.03f, -0.03f, wool, 12, (0f, 0f), (0.026f, 0.004f), (0.03f, 0.02f), (0.026f, 0.05f), (0.03f, 0.09f),
            (0.022f, 0.09f), (0.02f, 0.06f));
        kit.Turned(0f, 0.05f, -0.03f, Looks.Paper, 12, (0.032f, 0f), (0.034f, 0.008f), (0.032f, 0.016f));
        kit.Box(0f, -0.03f, 0.015f, 0.052f, 0.036f, 0.09f, wool, 0.016f);
    }

    private static void AddBreath(MonsterFrame frame, EnemyHiddenAnim anim)
    {
        anim.particleBreath = Breath("Breath", 0.8f, 0.3f, (0.7f, 1.3f));
        anim.particleBreathFast = Breath("Gasp", 0.25f, 0.22f, (1.2f, 2f));
        anim.particleBreathConstant = Breath("Pant", 0f, 0.24f, (0.5f, 1.2f));
        anim.particleBreathConstant.Loops = true;
        foreach (Sound breath in (ReadOnlySpan<Sound>)[
            anim.soundBreatheIn, anim.soundBreatheOut, anim.soundBreatheInFast, anim.soundBreatheOutFast])
        {
            breath.Source = anim.particleBreath.Object.Add<AudioSource>(); // so that it can hold it
        }

        // Blown out little by little: all at once it would be a ball
        Particles Breath(string name, float time, float width, (float Least, float Most) speed)
        {
            Particles puff = MonsterEffects.Jet(frame.Body, name, ParticleLook.Smoke, 0, mist, width);
            puff.Transform.LocalPosition = new Vector3(0f, 1.55f, 0.15f);
            (puff.Rate, puff.Duration) = (18f, time);
            (puff.Speed, puff.ShapeAngle, puff.ShapeSize) = (speed, 13f, 0.03f);
            (puff.Gravity, puff.Drag, puff.Lifetime) = (-0.015f, 0.85f, (1.1f, 2f));
            puff.SizeOverLife = new Curve(new CurveKey(0f, 0.35f), new CurveKey(1f, 1.7f));
            puff.ColorOverLife = new Gradient((0f, Color.White.WithAlpha(0f)), (0.15f, Color.White), (1f, Color.White.WithAlpha(0f)));
            return puff;
        }
    }

    private static void AddPrints(MonsterFrame frame, EnemyHiddenAnim anim)
    {
        anim.transformFoot = frame.Body.Child("Feet").Transform;
        anim.transformFoot.LocalPosition = new Vector3(0f, 0.4f, 0f);
        SceneObject floor = frame.Parent.Object.Child("Prints"); // they outlast its visit
        anim.footprints = floor.Add<FootprintTrail>();
        anim.footprints.right = [.. Enumerable.Range(0, Prints).Select(i => Print(floor.Child($"Right {i}"), rightFoot))];
        anim.footprints.left = [.. Enumerable.Range(0, Prints).Select(i => Print(floor.Child($"Left {i}"), leftFoot))];
        anim.particleFootstepSmoke = MonsterEffects.Burst(floor, "Cold", ParticleLook.Smoke, 5, mist.WithAlpha(0.16f), 0.22f);
        (anim.particleFootstepSmoke.Speed, anim.particleFootstepSmoke.Gravity, anim.particleFootstepSmoke.Drag) =
            ((0.1f, 0.4f), -0.01f, 1f);
    }

    private static Model Print(SceneObject place, PropShape foot)
    {
        Model print = foot.Show(place);
        place.Transform.LocalScale = new Vector3(2f); // he was a tall man, and one shall know them from afar
        print.CastsShadow = print.IsEnabled = false;
        (print.Material.Shading, print.Material.Color) = (Shading.Transparent, Color.White);
        return print;
    }

    /// <summary>A bare foot of frost: flat, or it would be a boot; narrow at the instep, and with its toes wide apart.</summary>
    private static void DrawFoot(PropKit kit, float side)
    {
        const float Length = 0.17f, Heel = -0.13f, High = 0.005f;
        kit.Mesh.Grid(sole.Length - 1, 4, (along, across) =>
        {
            int ring = Math.Min((int)((along * (sole.Length - 1)) + 0.01f), sole.Length - 1);
            (float half, float arch) = (sole[ring].X, sole[ring].Y);
            float aside = (across * 2f) - 1f;
            return new Vector3(side * ((aside * half * side) + arch), High * (1f - (aside * aside)), Heel + (Length * along));
        }, frost);
        for (int toe = 0; toe < Toes; toe++)
        {
            float radius = toe == 0 ? 0.02f : 0.0125f - (0.0008f * toe);
            float ahead = 0.083f - (0.0035f * toe * toe) + (toe == 0 ? 0f : 0.007f);
            var middle = new Vector3(side * (-0.046f + (toe == 0 ? 0f : 0.009f) + (0.024f * toe)), 0f, ahead);
            kit.Mesh.Grid(8, 2, (around, inward) =>
            {
                (float sin, float cos) = MathF.SinCos(around * MathF.Tau);
                return middle + new Vector3(sin * (1f - inward) * radius, High * inward, cos * 1.5f * (1f - inward) * radius);
            }, frost);
        }
    }
}
