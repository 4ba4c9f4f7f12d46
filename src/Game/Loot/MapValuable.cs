namespace Morvane;

/// <summary>The mark of a found valuable on the level map. It goes with its valuable.</summary>
public sealed class MapValuable : Component
{
    private const float OtherStorey = 0.3f;

    public ValuableObject? target;
    [Authored] public MapShape spriteRenderer = null!;

    /// <summary>Names of painted pictures.</summary>
    [Authored] public string spriteSmall = "";
    [Authored] public string spriteBig = "";

    protected override void FirstFrame() => StartRoutine(Follow());

    private IEnumerator<Wait> Follow()
    {
        while (true)
        {
            Map map = Map.Instance!;
            if (!map.Active)
            {
                yield return Wait.Seconds(0.25f);
                continue;
            }

            if (!target.IsAlive())
                break;

            map.CustomPositionSet(Transform, target.Transform);
            spriteRenderer.Alpha = map.IsOnPlayerLayer(target.Transform.Position.Y) ? 1f : OtherStorey;
            bool isLoad = target.physGrabObject.impactDetector is { inCart: true };
            spriteRenderer.Lay(isLoad ? MapShape.Part.Load : MapShape.Part.Valuable); // what lies beside a cart is still to be fetched
            yield return Wait.Seconds(0.1f);
        }

        Object.Destroy();
    }
}
