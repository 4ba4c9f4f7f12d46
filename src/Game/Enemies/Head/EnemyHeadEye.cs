namespace Morvane;

/// <summary>What the eyes of the head look at: whom it chases, or a point ahead. It also sets the size of the pupils.</summary>
public sealed class EnemyHeadEyeTarget : Component
{
    [Authored] public Enemy Enemy = null!;

    /// <summary>The head: the point rides ahead of it.</summary>
    [Authored] public Transform Follow = null!;

    public float IdleOffset = 3f;

    /// <summary>Degrees that an eye can turn about each axis.</summary>
    public Vector3 Limit = new(25f, 30f, 0f);

    public float Speed = 8f;
    public bool Idle = true;

    /// <summary>Grows by so much with each metre to who looks at it: a small one would be lost from afar.</summary>
    public float PupilSizeMultiplier = 0.25f;

    public float PupilMinSize = 0.6f;
    public float PupilMaxSize = 1.7f;
    public float PupilSizeSpeed = 4f;
    public float PupilCurrentSize = 1f;
    public Camera Camera = null!;

    protected override void FirstFrame() => Camera = GameDirector.instance.MainCamera;

    protected override void Update()
    {
        Idle = !Enemy.CheckChase();
        Vector3 place = !Idle && Enemy.TargetPlayerAvatar.IsAlive()
            ? Enemy.TargetPlayerAvatar.PlayerVisionTarget.VisionTransform.Position
            : Follow.Position + (Follow.Forward * IdleOffset);
        Transform.SetPose(place, Follow.Rotation);
        float distance = Vector3.Distance(Enemy.CenterTransform.Position, Camera.Transform.Position);
        float size = Math.Clamp(distance * PupilSizeMultiplier, PupilMinSize, PupilMaxSize);
        PupilCurrentSize = Easing.Ease(PupilCurrentSize, size, PupilSizeSpeed, Delta);
    }
}

/// <summary>An eye that turns to its target, as far as it can.</summary>
[Order(1)]
public sealed class EnemyHeadEye : Component
{
    [Authored] public Transform Target = null!;
    [Authored] public EnemyHeadEyeTarget EyeTarget = null!;

    protected override void Update()
    {
        Quaternion wanted = Rotations.Look(Rotations.Direction(Target.Position - Transform.Position), Vector3.UnitY);
        Transform.Rotation = Easing.Ease(Transform.Rotation, wanted, EyeTarget.Speed, Delta);
        Transform.LocalRotation = Turns.Limit(Transform.LocalRotation, EyeTarget.Limit);
    }
}

/// <summary>Lets the point wander while there is nobody to look at.</summary>
public sealed class EnemyHeadEyeIdle : Component
{
    [Authored] public EnemyHeadEyeTarget EyeTarget = null!;
    public float Speed = 10f;
    public float TimeMin = 0.4f;
    public float TimeMax = 2f;
    public float Timer;
    public float MinX = -1.4f;
    public float MaxX = 1.4f;
    public float CurrentX;
    public float MinY = -0.7f;
    public float MaxY = 0.7f;
    public float CurrentY;

    protected override void Update()
    {
        if (!EyeTarget.Idle)
            (CurrentX, CurrentY) = (0f, 0f);
        else if (CountDown(ref Timer))
            (Timer, CurrentX, CurrentY) = (Draw(TimeMin, TimeMax), Draw(MinX, MaxX), Draw(MinY, MaxY));

        Vector3 place = Transform.LocalPosition;
        Transform.LocalPosition = Easing.Ease(place, new Vector3(CurrentX, CurrentY, place.Z), Speed, Delta);
    }

    private float Draw(float least, float most) => World.EffectRandom.Range(least, most);
}

/// <summary>An eye is never quite still.</summary>
public sealed class EnemyHeadEyeTremble : Component
{
    public float Speed = 20f;
    public float TimeMin = 0.05f;
    public float TimeMax = 0.3f;
    public float TimerX;
    public float TimerY;
    public float Min = -2.5f;
    public float Max = 2.5f;
    public float TargetX;
    public float CurrentX;
    public float TargetY;
    public float CurrentY;

    protected override void Update()
    {
        Wander(ref TimerX, ref TargetX, ref CurrentX);
        Wander(ref TimerY, ref TargetY, ref CurrentY);
        Transform.LocalAngles = new Vector3(CurrentX, CurrentY, 0f);
    }

    private void Wander(ref float timer, ref float target, ref float current)
    {
        if (CountDown(ref timer))
            (timer, target) = (World.EffectRandom.Range(TimeMin, TimeMax), World.EffectRandom.Range(Min, Max));

        current = Easing.Ease(current, target, Speed, Delta);
    }
}

/// <summary>A pupil that is as wide as the target says.</summary>
[Order(1)]
public sealed class EnemyHeadPupil : Component
{
    [Authored] public EnemyHeadEyeTarget EyeTarget = null!;
    public bool Active = true;

    protected override void Update()
    {
        if (Active)
            Transform.LocalScale = new Vector3(EyeTarget.PupilCurrentSize, Transform.LocalScale.Y, EyeTarget.PupilCurrentSize);
    }
}

/// <summary>The socket turns with the part of the face that it lies in.</summary>
public sealed class EnemyHeadEyeTilt : Component
{
    [Authored] public Transform Follow = null!;

    protected override void Update() => Transform.LocalRotation = Follow.LocalRotation;
}
