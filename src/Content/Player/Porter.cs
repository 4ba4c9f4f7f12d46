namespace Morvane.Content;

/// <summary>
/// The figure of a player: a kettle, or what he wears in its place, on two boots. A stove glows when it speaks. Shows
/// what the avatar does.
/// </summary>
public sealed partial class Porter : Figure
{
    /// <summary>It is modelled smaller than players are.</summary>
    public const float Size = 1.3f;

    /// <summary>Degrees at which a lid is shut, and its lashes can still be seen.</summary>
    internal const float ShutLid = 58f;

    private const int Right = 0;
    private const int Left = 1;

    private static readonly SideBones[] sides =
    [
        new(1f, "thighR", "shinR", "footR", "armR", "foreR", "handR", "eyeR", "lidR", "pupilR"),
        new(-1f, "thighL", "shinL", "footL", "armL", "foreL", "handL", "eyeL", "lidL", "pupilL"),
    ];

    /// <summary>Metres at which a friend goes from before one's eyes, and at which he is back: between them nothing flickers.</summary>
    private const float InTheWay = 0.7f, OutOfTheWay = 0.8f;

    /// <summary>Who is nearer is looked past, over his lid: it lies below the eyes.</summary>
    private const float ArmsLength = 0.9f;

    /// <summary>Share of his health. Friends see by his lamp that he won't bear much more.</summary>
    private const float Poorly = 0.4f;

    [Authored] public PlayerAvatarVisuals visuals = null!;
    [Authored] public PlayerHealth health = null!;

    /// <summary>What friends hold; a figure in a menu has neither.</summary>
    internal Transform? tapPlace;
    internal Transform? keyPlace;

    private PorterLook look = PorterLook.Kettle;
    private PorterLook wantedLook = PorterLook.Kettle;
    private string shownHead = PorterLook.Kettle.Head.Name;
    private string shownCoat = "";
    private readonly List<Model> worn = []; // kept, for it is filled in every frame in which he is near
    private Gait gait = null!;
    private Light knob = null!;
    private Light stove = null!;
    private float crouch;
    private float crawl;
    private float slide;
    private float air;
    private float shownHealth = 1f;
    private float opacity = 1f;
    private bool isGone;

    /// <summary>The names of the bones on one side, which lies at this x.</summary>
    private sealed record SideBones(
        float X, string Thigh, string Shin, string Foot, string Arm, string Fore, string Hand, string Eye, string Lid,
        string Pupil);

    protected override float FrameTime => visuals.playerAvatar.playerHealth.hurtFreeze ? 0f : visuals.deltaTime;

    private PlayerAvatar Player => visuals.playerAvatar;

    private Vector3 Gaze => visuals.playerEyes is { lookAtActive: true } or { IsReading: true }
        ? visuals.playerEyes.lookAt.Position
        : visuals.headLookAtTransform.Position + (5f * Vector3.Transform(Ahead, Lead));

    /// <summary>The eyes know before the head does where it turns.</summary>
    private Quaternion Lead
    {
        get
        {
            Vector3 degrees = Vector3.Clamp(visuals.playerEyes.targetLead, new Vector3(-30f), new Vector3(30f));
            return Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(degrees.Y))
                * Quaternion.CreateFromAxisAngle(Vector3.Transform(Vector3.UnitX, Facing), float.DegreesToRadians(degrees.X));
        }
    }

    private Vector3 Ahead => visuals.isMenuAvatar ? Transform.Forward : Player.localCameraTransform.Forward;

    protected override void SetUp()
    {
        gait = new Gait(
            this, 0.62f, 0.1f, 0.5f, new Foot(new Vector3(0.12f, 0.07f, 0f), 0f), new Foot(new Vector3(-0.12f, 0.07f, 0f), 0.5f))
        {
            Stepped = _ => visuals.Footstep(),
        };
        Tune("jaw", 7f, 0.3f);
        Tune("handle", 4f, 0.08f);
        foreach (string part in (ReadOnlySpan<string>)["eyeL", "eyeR", "lidL", "lidR"])
            Tune(part, 11f, 0.7f);

        knob = Gleam("handle", new Vector3(0f, 0.13f, 0f), Color.White, halo: 0.13f);
        stove = Gleam("jaw", new Vector3(0f, 0.05f, 0.36f), new Color(1f, 0.45f, 0.12f), halo: 0f, range: 1.6f);
        visuals.onColor += Paint;
        SetUpTongs();
        SetUpHabits();
        ForgetHabits();
    }

    protected override void Move(float delta)
    {
        FollowLook();
        if (!visuals.isMenuAvatar && !Player.isLocal)
            FadeBefore(GameDirector.instance.MainCamera.Transform.Position);

        crouch = Easing.Toward(crouch, Player.isCrouching ? 1f : 0f, 6f * delta);
        crawl = Easing.Toward(crawl, Player.isCrawling || visuals.animTumbling ? 1f : 0f, 6f * delta);
        slide = Easing.Toward(slide, visuals.animSliding ? 1f : 0f, 8f * delta);
        air = Easing.Toward(air, visuals.animJumping ? 1f : 0f, 10f * delta);
        if (visuals.animJumping || visuals.animSliding || visuals.animTumbling)
            gait.Restart();
        else
            gait.Step(delta);

        MoveBody(delta);
        MoveFace();
        MoveTongs(delta);
        look.Head.Habit?.Invoke(this, delta);
        look.Coat.Habit?.Invoke(this, delta);
        shownHealth = Easing.Ease(shownHealth, health.health / (float)health.maxHealth, 2f, delta); // whoever looks sees it sink
        this["water"].Size = new Vector3(1f, MathF.Max(shownHealth, 0.02f), 1f);
        knob.Flicker = shownHealth < Poorly ? Flicker.Dying : Flicker.Steady; // seen from all sides, and from afar
    }

    protected override void PlaceLimbs(float delta)
    {
        Quaternion body = this["body"].Rotation;
        Quaternion walk = Facing * visuals.legTwistTransform.LocalRotation;
        for (int side = Right; side <= Left; side++)
        {
            SideBones own = sides[side];
            (Vector3 foot, Quaternion sole) = PlaceFoot(side, own.X, body, walk);
            Limb(own.Thigh, own.Shin, own.Foot, foot, Vector3.Transform(new Vector3(own.X * 0.3f, 0f, 1f), body), sole);
            (Vector3 hand, Quaternion aim) = PlaceHand(side, own.X, body);
            Limb(own.Arm, own.Fore, own.Hand, hand, Vector3.Transform(new Vector3(own.X, -0.6f, -0.4f), body), aim);
        }
    }

    /// <summary>
    /// Of who stands right before one's eyes, as in a doorway, one would see nothing but him, and who walks through him would see him from
    /// within: he goes whole, with all that he wears, and comes back whole. For longer than a blink nobody is see-through.
    /// </summary>
    private void FadeBefore(Vector3 eyes)
    {
        const float FadeSpeed = 8f;
        Vector3 feet = Transform.Position, upright = visuals.attachPointTopHeadMiddle.Position - feet;
        float share = Vector3.Dot(eyes - feet, upright) / MathF.Max(upright.LengthSquared(), 0.01f);
        float distance = Vector3.Distance(eyes, feet + upright * Math.Clamp(share, 0f, 1f));
        visuals.IsLookedPast = distance < ArmsLength;
        isGone = distance < (isGone ? OutOfTheWay : InTheWay);
        float seen = Easing.Toward(opacity, isGone ? 0f : 1f, FadeSpeed * Delta);
        if (seen == 1f && opacity == 1f)
            return;

        Opacity = opacity = seen;
        worn.Clear();
        Player.Object.Parent!.AddAllBelow(worn, alsoInactive: true); // or a flashlight that comes out later would still be faint
        foreach (Model item in worn)
            item.Opacity = seen;
    }

    /// <summary>Until another look is made, one sees the old one.</summary>
    private void FollowLook()
    {
        (string head, string coat) = (visuals.ShownHead, visuals.ShownCoat);
        if (head != shownHead || coat != shownCoat)
        {
            (shownHead, shownCoat) = (head, coat);
            wantedLook = PorterLook.Find(head, coat);
            wantedLook.Whole.PrepareAside();
        }

        if (wantedLook == look || !wantedLook.Whole.IsMade)
            return;

        look = wantedLook;
        Redress(look.Whole);
        Shift(visuals.arenaCrown.Transform, look.Head.Crown);
        Shift(knob.Transform, look.Head.Knob);
        if (tapPlace is not null)
            Shift(tapPlace, TapOf(look.Head));

        if (keyPlace is not null)
            Shift(keyPlace, look.Coat.Key);

        ForgetHabits();
    }

    internal static Vector3 TapOf(HeadLook head) => new(head.Back.X, 0.15f, -head.Back.Y - 0.09f);

    /// <summary>Chosen on a screen, and worn in the light: as it stands, any colour would be a pastel there.</summary>
    internal static Color Dye(Color chosen) => chosen * chosen;

    private void Paint(Color color)
    {
        MaterialOf("Body").Color = Dye(color);
        float most = MathF.Max(color.R, MathF.Max(color.G, color.B));
        knob.Color = most > 0f ? color * (0.9f / most) : Color.White;
    }

    private void MoveBody(float delta)
    {
        Joint body = this["body"];
        Joint head = this["head"];
        Vector3 lean = Signed(visuals.leanTransform.LocalAngles) + Signed(visuals.tiltTransform.LocalAngles);
        float speed = MathF.Min(Velocity.Length(), 5f);
        float bow = (speed * 3f) + (crouch * 22f) + (crawl * 45f) - (slide * 60f) + (air * 8f);
        body.Target = new Vector3(bow + lean.X, 0f, lean.Z - (gait.Sway * 9f * (1f - air)));

        float sink = (crouch * 0.15f) + (crawl * 0.04f) + (slide * 0.08f);
        float ride = ((gait.Bob * 0.018f) - (0.008f * speed)) * (1f - air);
        body.Shift = new Vector3(0f, ride - sink, 0f);
        head.Shift = new Vector3(0f, -0.1f * crouch, 0.05f * crawl);

        float nod = Signed(visuals.headUpTransform.LocalAngles).X + Signed(visuals.bodyTopUpTransform.LocalAngles).X;
        float turn = Signed(visuals.headSideTransform.LocalAngles).Y + Signed(visuals.headLookAtTransform.LocalAngles).Y;
        head.Target = new Vector3(nod - (bow * 0.85f), Math.Clamp(turn, -60f, 60f), 0f);

        // The handle swings with the head, and folds back where there is no room above.
        Joint handle = this["handle"];
        handle.Target = new Vector3(-85f * MathF.Max(crouch, crawl), 0f, 0f);
        handle.Speed += new Vector3(-body.Speed.X, 0f, -body.Speed.Z - head.Speed.Z) * delta * 6f;
    }

    private void MoveFace()
    {
        talk = visuals.playerAvatarTalkAnimation.Openness;
        this["jaw"].Target = new Vector3(visuals.playerAvatarTalkAnimation.Angle, 0f, 0f);
        (stove.Intensity, stove.IsEnabled) = (talk * 0.7f, talk > 0.05f);

        bool blinks = look.Head.Blinks && Time % 3.1f < 0.12f;
        float pupil = visuals.playerEyes.pupilSizeMultiplier;
        foreach (SideBones side in sides)
        {
            Look(side.Eye, Gaze, 28f, 32f);
            float open = -38f - (talk * 8f) + (side.X > 0f ? 0f : 14f); // one is always half asleep
            this[side.Lid].Target = new Vector3(blinks ? ShutLid : open, 0f, side.X * 8f);
            this[side.Pupil].Size = new Vector3(pupil, pupil, 1f);
        }
    }

    private (Vector3 Place, Quaternion Sole) PlaceFoot(int side, float x, Quaternion body, Quaternion walk)
    {
        if (visuals.animTumbling)
        {
            float kick = MathF.Sin((Time * 9f) + (side * 3f));
            return (Vector3.Transform(new Vector3(x * 0.12f, -0.24f + (0.03f * kick), 0.1f * kick), this["body"].World), body);
        }

        if (visuals.animSliding)
            return (ToWorld(new Vector3(x * 0.13f, 0.09f, 0.34f)), Facing * Rotations.FromAngles(new Vector3(-50f, 0f, 0f)));

        if (visuals.animJumping)
        {
            float tuck = visuals.animFalling ? -0.3f : -0.22f;
            return (Vector3.Transform(new Vector3(x * 0.13f, tuck, side == Right ? 0.1f : -0.06f), this["body"].World), body);
        }

        float lift = gait.HeightOf(side) / Size * 4f;
        return (gait.PlaceOf(side), walk * Quaternion.CreateFromAxisAngle(Vector3.UnitX, lift));
    }

    private (Vector3 Place, Quaternion Aim) PlaceHand(int side, float x, Quaternion body)
    {
        Matrix4x4 chest = this["body"].World;
        float swing = 0.1f * MathF.Sin(gait.Phase * MathF.Tau) * MathF.Min(Velocity.Length(), 1f) * x;
        if (visuals.animTumbling)
            return (Vector3.Transform(new Vector3(x * 0.34f, 0.12f, 0.08f + (swing * 2f)), chest), body);

        PlayerAvatarRightArm right = visuals.playerAvatarRightArm;
        if (side == Right && crawl < 0.5f && right.HoldsMap)
            return HoldMap();

        bool reaches = side == Right && right.HoldsBeam;
        bool shines = side == Left && visuals.playerAvatarLeftArm.HoldsLamp;
        if (reaches || shines)
        {
            Vector3 target = reaches ? Player.physGrabber.physGrabPoint.Position : Gaze;
            Vector3 shoulder = ToWorld(new Vector3(x * 0.3f, 0.4f - (0.12f * crouch), 0.14f));
            Vector3 way = Rotations.Direction(target - shoulder);
            return (shoulder + (way * ((0.14f + (reaches ? right.Stretch : 0f)) * Size)), Rotations.Look(way, Vector3.UnitY));
        }

        if (crawl > 0.5f)
            return (ToWorld(new Vector3(x * 0.24f, 0.05f, 0.3f + swing)), Facing);

        float raise = air * 0.22f;
        return (Vector3.Transform(new Vector3(x * 0.34f, -0.08f + raise, 0.08f + swing), chest), body);
    }

    /// <summary>Before the face, which follows the view half as far as the eyes do.</summary>
    private (Vector3 Place, Quaternion Aim) HoldMap()
    {
        float pitch = Easing.DeltaAngle(0f, Rotations.ToAngles(Player.localCameraTransform.Rotation).X) * 0.5f;
        Quaternion aim = Facing * Rotations.FromAngles(new Vector3(pitch, 0f, 0f));
        Vector3 neck = ToWorld(new Vector3(0.08f, 0.5f - (0.2f * crouch), 0.1f));
        return (neck + Vector3.Transform(new Vector3(0f, -0.02f, 0.42f), aim), aim);
    }

    private static Vector3 Signed(Vector3 degrees) =>
        new(Easing.DeltaAngle(0f, degrees.X), Easing.DeltaAngle(0f, degrees.Y), Easing.DeltaAngle(0f, degrees.Z));
}
