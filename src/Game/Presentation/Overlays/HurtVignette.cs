namespace Morvane;

/// <summary>A red rim that closes in on a player who is about to die.</summary>
public sealed class HurtVignette : Component
{
    public static HurtVignette instance => World.Find<HurtVignette>();

    [Authored] public Painted image = null!;
    [Authored] public Rectangle rectTransform = null!;
    public Color activeColor;
    public Color inactiveColor;
    public float activeScale = 1f;
    public float inactiveScale = 1.4f;
    [Authored] public Curve introCurve = null!;
    [Authored] public Curve outroCurve = null!;
    public float lerp;

    private const int LowHealth = 9;

    protected override void Update()
    {
        if (!LevelGenerator.Instance.Generated || MenuManager.IsMenuScene || PlayerAvatar.instance is not { playerHealth: not null } player)
            return;

        bool isHurt = !player.isDisabled && player.playerHealth.health <= LowHealth;
        if (isHurt ? lerp >= 1f : lerp <= 0f)
            return;

        lerp += isHurt ? Delta : -Delta;
        float share = Math.Clamp((isHurt ? introCurve : outroCurve).At(lerp), 0f, 1f);
        rectTransform.Scale = new Vector2(float.Lerp(inactiveScale, activeScale, share));
        image.Color = Color.Lerp(inactiveColor, activeColor, share);
    }
}
