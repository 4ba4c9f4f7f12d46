namespace Morvane;

/// <summary>The local player's health.</summary>
[Pending]
public sealed class HealthUI : VexoUI
{
    public static HealthUI instance => World.Find<HealthUI>();

    [Authored] public Label Text = null!;
    [Authored] public Label textMaxHealth = null!;
    [Authored] public HudBar healthSlider = null!;
    public PlayerHealth? playerHealth;
    public bool setup = true;
    public int playerHealthValue;
    public int playerHealthPrevious;
}
