namespace Morvane;

/// <summary>Shakes the view, harder for the strongest that was asked for, until it dies down.</summary>
public sealed class CameraShake : Component
{
    [Authored] public Curve Curve = Curve.EaseInOut;

    /// <summary>A new shake is felt in the next frame, like a blow.</summary>
    public bool InstantShake;
    public float Strength;
    public float StrengthMax = 1f;
    public float StrengthLoss = 1f;
    public float StrengthLossDelay;
    public float Speed = 1f;

    /// <summary>Degrees for each unit of strength.</summary>
    public float RotationMultiplier = 1f;

    /// <summary>Metres for each unit of strength.</summary>
    public float PositionMultiplier = 1f;

    public Channel RotX = new();
    public Channel RotY = new();
    public Channel RotZ = new();
    public Channel PosX = new();
    public Channel PosY = new();
    public Channel PosZ = new();

    private const float Calm = 0.1f;

    /// <summary>An offset on its way to the next one.</summary>
    public struct Channel()
    {
        public float Lerp = 1f;
        public float New;
        public float Old;
        public float Speed = 1f;
    }

    /// <summary>A shake that is felt everywhere.</summary>
    public void Shake(float strengthAdd, float time)
    {
        if (strengthAdd > Strength)
            Add(strengthAdd, time);
    }

    /// <summary>A shake that fades with the distance to where it comes from.</summary>
    public void ShakeDistance(float strength, float distanceMin, float distanceMax, Vector3 position, float time)
    {
        float distance = Vector3.Distance(Transform.Position, position);
        Shake((1f - Easing.Share(distanceMin, distanceMax, distance)) * strength, time);
    }

    /// <summary>What is left of a strength under the player's settings.</summary>
    public float ShakeMultiplier(float strength) => strength * GameplayManager.instance.cameraShake;

    protected override void Update()
    {
        Transform.LocalAngles = new Vector3(
            Step(ref RotX, RotationMultiplier), Step(ref RotY, RotationMultiplier), Step(ref RotZ, RotationMultiplier));
        Transform.LocalPosition = new Vector3(
            Step(ref PosX, PositionMultiplier), Step(ref PosY, PositionMultiplier), Step(ref PosZ, PositionMultiplier));

        if (StrengthLossDelay > 0f)
        {
            StrengthLossDelay -= Delta;
        }
        else if (Strength > 0f)
        {
            Strength -= StrengthLoss * Delta;
            Strength = Strength <= Calm ? 0f : Strength;
        }
    }

    private void Add(float strength, float time)
    {
        if (!GameDirector.IsPlaying)
            return;

        Strength = MathF.Min(Strength + ShakeMultiplier(strength), StrengthMax);
        StrengthLossDelay = MathF.Max(StrengthLossDelay, time);
        if (InstantShake)
            SetInstant();
    }

    private void SetInstant()
    {
        Jump(ref RotX, RotationMultiplier);
        Jump(ref RotY, RotationMultiplier);
        Jump(ref RotZ, RotationMultiplier);
        Jump(ref PosX, PositionMultiplier);
        Jump(ref PosY, PositionMultiplier);
        Jump(ref PosZ, PositionMultiplier);
    }

    private void Jump(ref Channel channel, float range) => (channel.New, channel.Lerp) = (NextTarget(range), 1f);

    private float Step(ref Channel channel, float range)
    {
        float offset = float.Lerp(channel.Old, channel.New, Curve.At(channel.Lerp));
        channel.Lerp += channel.Speed * Speed * Delta;
        if (channel.Lerp < 1f)
            return offset;

        (channel.Old, channel.New) = (offset, NextTarget(range));
        (channel.Speed, channel.Lerp) = (World.EffectRandom.Range(0.8f, 1.2f), 0f);
        return offset;
    }

    private float NextTarget(float range) => World.EffectRandom.Range(-1f, 1f) * range * Strength;
}
