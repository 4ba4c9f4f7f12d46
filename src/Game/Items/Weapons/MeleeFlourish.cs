namespace Morvane;

/// <summary>A part of a weapon that opens or knocks with the swing. Only looks.</summary>
public sealed class MeleeFlourish : Component
{
    [Authored] public Transform part = null!;
    public Vector3 swungScale = Vector3.One;
    public Vector3 swungAngles;

    private const float Speed = 18f;

    private ItemMelee itemMelee = null!;
    private Vector3 restingScale;
    private Quaternion restingRotation;
    private float share;

    protected override void Created()
    {
        itemMelee = Object.Get<ItemMelee>();
        (restingScale, restingRotation) = (part.LocalScale, part.LocalRotation);
    }

    protected override void Update()
    {
        float wanted = itemMelee.isSwinging ? 1f : 0f;
        if (share == wanted)
            return;

        share = MathF.Abs(share - wanted) < 0.01f ? wanted : Easing.Ease(share, wanted, Speed, Delta);
        part.LocalScale = Vector3.Lerp(restingScale, swungScale, share);
        part.LocalRotation = restingRotation * Rotations.FromAngles(swungAngles * share);
    }
}
