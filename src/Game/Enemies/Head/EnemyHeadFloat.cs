namespace Morvane;

/// <summary>Lets the head hover up and down, and nod.</summary>
public sealed class EnemyHeadFloat : Component
{
    [Authored] public Curve CurvePos = null!;
    public float SpeedPos = 0.55f;
    public float AmountPos = 0.1f;
    public float LerpPos;
    public bool ReversePos;
    [Authored] public Curve CurveRot = null!;
    public float SpeedRot = 0.3f;
    public float AmountRot = 5f;
    public float LerpRot;
    public float DisableTimer;

    /// <summary>It holds still for some seconds.</summary>
    public void Disable(float time) => DisableTimer = time;

    protected override void Update()
    {
        if (DisableTimer > 0f)
        {
            CountDown(ref DisableTimer);
            return;
        }

        LerpPos = Math.Clamp(LerpPos + ((ReversePos ? -SpeedPos : SpeedPos) * Delta), 0f, 1f);
        ReversePos = LerpPos >= 1f || (ReversePos && LerpPos > 0f);
        LerpRot += SpeedRot * Delta;
        if (LerpRot >= 1f)
            LerpRot = 0f;

        Transform.LocalPosition = new Vector3(0f, CurvePos.At(LerpPos) * AmountPos, 0f);
        Transform.LocalAngles = new Vector3(CurveRot.At(LerpRot) * AmountRot, 0f, 0f);
    }
}

/// <summary>Raises the head to the eyes of a player who stands above it.</summary>
public sealed class EnemyHeadUp : Component
{
    [Authored] public Enemy enemy = null!;
    public float startPosition;

    /// <summary>Height of its own eyes above this.</summary>
    public float EyesAbove;

    protected override void FirstFrame() => startPosition = Transform.LocalPosition.Y;

    protected override void Update()
    {
        const float SinkSpeed = 5f;
        var rest = new Vector3(0f, startPosition, 0f);
        bool walks = !enemy.NavMeshAgent.IsDisabled();
        if (walks && enemy.CurrentState == EnemyState.Chase && enemy.StateChase.VisionTimer > 0f
            && enemy.TargetPlayerAvatar is { isDisabled: false } player && HeightOf(player) > startPosition)
        {
            Vector3 place = Transform.Position;
            Transform.Position = place with { Y = Easing.Ease(place.Y, HeightOf(player) + enemy.Transform.Position.Y, 1f, Delta) };
            return;
        }

        Transform.LocalPosition = !walks || enemy.CurrentState == EnemyState.Despawn
            ? rest
            : Easing.Ease(Transform.LocalPosition, rest, SinkSpeed, Delta);
    }

    /// <summary>Of his eyes above the floor on which the enemy is, less its own above what this moves.</summary>
    private float HeightOf(PlayerAvatar player) =>
        player.PlayerVisionTarget.VisionTransform.Position.Y - enemy.Transform.Position.Y - EyesAbove;
}

/// <summary>What the local player hears of the head as long as he is in its room or sees it.</summary>
public sealed class EnemyHeadLoop : Component
{
    [Authored] public Enemy Enemy = null!;
    [Authored] public AudioSource AudioSource = null!;
    public float VolumeMax = 0.3f;
    public float FadeInSpeed = 0.3f;
    public float FadeOutSpeed = 0.3f;
    public bool Active;

    protected override void Disabled()
    {
        AudioSource.Stop();
        (Active, AudioSource.Volume) = (false, 0f);
    }

    protected override void Update()
    {
        if (Enemy.PlayerRoom.SameLocal || Enemy.OnScreen.OnScreenLocal)
        {
            if (!Active)
                AudioSource.Play();

            Active = true;
            AudioSource.Volume = MathF.Min(AudioSource.Volume + (FadeInSpeed * Delta), VolumeMax);
        }
        else if (Active)
        {
            AudioSource.Volume = MathF.Max(AudioSource.Volume - (FadeOutSpeed * Delta), 0f);
            if (AudioSource.Volume > 0f)
                return;

            AudioSource.Stop();
            Active = false;
        }
    }
}
