namespace Morvane;

/// <summary>Stands where something is for sale, and tells from the edge of the counter what it costs.</summary>
public sealed class PriceCard : Component
{
    private const float LookInterval = 0.5f;

    /// <summary>Less than half the way to the next thing.</summary>
    private const float Reach = 0.15f;

    [Authored] public Label text = null!;

    protected override void FirstFrame() => StartRoutine(Follow());

    /// <summary>Where nothing came for sale, no card stays.</summary>
    private IEnumerator<Wait> Follow()
    {
        while (!GameDirector.IsPlaying)
            yield return Wait.Seconds(LookInterval);

        ItemAttributes? goods = LevelGenerator.Instance.ItemParent.AllBelow<ItemAttributes>().FirstOrDefault(IsHere);
        if (goods is null)
        {
            Object.Destroy();
            yield break;
        }

        while (goods.value == 0)
            yield return Wait.Seconds(LookInterval); // a guest is told a little later

        text.Text = $"${GameText.Dollars(goods.value)}K";
        while (goods.IsAlive())
            yield return Wait.Seconds(LookInterval);

        text.Text = "GONE";
    }

    private bool IsHere(ItemAttributes item) => Vector3.Distance(item.Transform.Position, Transform.Position) < Reach;
}
