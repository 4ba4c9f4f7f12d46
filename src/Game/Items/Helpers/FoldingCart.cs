namespace Morvane;

/// <summary>A cart that is a handbag on its way into a pocket, and for a moment when it comes out.</summary>
public sealed class FoldingCart : Component
{
    [Authored] public Model open = null!;
    [Authored] public Model grip = null!;
    [Authored] public Model folded = null!;
    public Sound soundZip = new();

    private ItemEquippable itemEquippable = null!;
    private bool isFolded;

    protected override void Created() => itemEquippable = Object.Get<ItemEquippable>();

    protected override void Update()
    {
        bool folds = itemEquippable.isEquipped || itemEquippable.isUnequipping;
        if (folds == isFolded)
            return;

        isFolded = folds;
        (open.IsEnabled, grip.IsEnabled, folded.Object.IsActive) = (!folds, !folds, folds);
        soundZip.Play(Transform.Position);
    }
}
