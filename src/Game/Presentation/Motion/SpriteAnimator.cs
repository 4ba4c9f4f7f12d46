namespace Morvane;

/// <summary>Shows flat shapes one after another, over and over. Once it has been switched off it stands still.</summary>
public sealed class SpriteAnimator : Component
{
    /// <summary>What shows them; by itself that of its own object.</summary>
    public Model? spriteRenderer;
    public List<Mesh> animationSprites = [];
    public int framesPerSecond = 12;
    public int currentSpriteIndex;
    public bool isAnimating = true;
    public float secondsPerFrame;

    protected override void FirstFrame()
    {
        spriteRenderer ??= Object.Get<Model>();
        secondsPerFrame = 1f / framesPerSecond;
        if (animationSprites.Count == 0)
            Log.Warning($"'{Object.Name}' has no pictures to show.", this);
        else
            StartRoutine(Animate());
    }

    protected override void Disabled() => isAnimating = false;

    private IEnumerator<Wait> Animate()
    {
        while (isAnimating)
        {
            spriteRenderer!.Mesh = animationSprites[currentSpriteIndex];
            currentSpriteIndex = (currentSpriteIndex + 1) % animationSprites.Count;
            yield return Wait.Seconds(secondsPerFrame);
        }
    }
}
