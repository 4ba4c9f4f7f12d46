namespace Morvane;

/// <summary>How the tutorial begins: the new porter comes in a box, and somebody opens it.</summary>
public sealed class OpeningBox : Component
{
    private const float KnifeFrom = 0.1f, KnifeTo = 0.45f, Opening = 0.5f, Rising = 0.62f;

    /// <summary>Holds the scene, off until the level begins.</summary>
    [Authored] public SceneObject scene = null!;

    [Authored] public Transform eyes = null!;
    [Authored] public Transform knife = null!;

    /// <summary>They hang on the upper edges of the box.</summary>
    [Authored] public Transform leftFlap = null!;

    [Authored] public Transform rightFlap = null!;
    [Authored] public Sound soundCut = new();
    [Authored] public Sound soundOpen = new();
    public float boxLength = 1.1f;

    private bool hasBegun;

    /// <summary>Everything at a share of the scene, from 0 to 1.</summary>
    public void Pose(float share)
    {
        float cut = Part(share, KnifeFrom, KnifeTo);
        knife.Object.IsActive = cut is > 0f and < 1f;
        float saw = 0.03f * MathF.Sin(cut * 55f);
        knife.LocalPosition = knife.LocalPosition with { Y = 0.78f + saw, Z = boxLength * (0.48f - 0.96f * cut) };

        float open = Easing.Smooth(Part(share, Opening, 0.74f));
        float ajar = 2f * cut;
        leftFlap.LocalRotation = Rotations.FromAngles(new Vector3(0f, 0f, ajar + 205f * open));
        rightFlap.LocalRotation =
            Rotations.FromAngles(new Vector3(0f, 0f, -ajar - 215f * Easing.Smooth(Part(share, Opening + 0.04f, 0.8f))));

        float rise = Easing.Smooth(Part(share, Rising, 1f));
        eyes.LocalPosition = new Vector3(0f, float.Lerp(0.06f, 1.45f, rise), float.Lerp(-0.12f, 0f, rise));
        eyes.LocalRotation = Rotations.FromAngles(new Vector3(float.Lerp(-86f, 0f, rise), 0f, 5f * MathF.Sin(rise * MathF.PI)));
    }

    public void Cut() => soundCut.Play(eyes.Position);

    public void Open() => soundOpen.Play(eyes.Position);

    protected override void Update()
    {
        if (!hasBegun && GameDirector.IsPlaying)
            hasBegun = scene.IsActive = true;
    }

    private static float Part(float share, float from, float to) => Math.Clamp((share - from) / (to - from), 0f, 1f);
}
