using System.Globalization;

namespace Morvane;

/// <summary>Counts the living behind the last little door. It opens only for those who have the upgrade.</summary>
public sealed class DirtFinderCounter : Component
{
    private const float FirstWait = 0.8f;

    [Authored] public MapToolController Controller = null!;
    [Authored] public Label NumberText = null!;
    [Authored] public SceneObject HatchObject = null!;
    [Authored] public SceneObject HatchLightObject = null!;
    public float UpdateTime = 0.8f;
    public float UpdateTimeMin = 0.15f;
    public float UpdateTimeDecrease = 0.15f;
    public float UpdateTimer = FirstWait;
    public float UpdateTimerDecrease;
    public float NumberCurveAmount = 4f;
    public float NumberCurveSpeed = 4f;
    [Authored] public Curve NumberCurve = null!;
    public float NumberCurveLerp = 1f;
    public Sound SoundDown = new();
    public Sound SoundUp = new();
    public int PitchUpdated;

    /// <summary>The number shown.</summary>
    public int PlayerAmount;
    public float PitchIncrease = 0.1f;
    public float PitchMax = 3f;
    public bool active;

    private static List<PlayerAvatar> Players => GameDirector.instance.PlayerList;

    protected override void FirstFrame()
    {
        PlayerAmount = Players.Count;
        Redraw();
        if (!Controller.PlayerAvatar.View.IsMine)
            SoundDown.SpatialBlend = SoundUp.SpatialBlend = 1f;
    }

    protected override void Enabled()
    {
        active = Controller.PlayerAvatar.upgradeMapPlayerCount > 0;
        HatchObject.IsActive = !active;
        HatchLightObject.IsActive = active;
    }

    protected override void Disabled() => (PitchUpdated, UpdateTimer) = (0, FirstWait);

    protected override void Update()
    {
        if (!active)
            return;

        if (CountDown(ref UpdateTimer))
            Count();

        NumberCurveLerp = MathF.Min(NumberCurveLerp + NumberCurveSpeed * Delta, 1f);
        Rectangle place = NumberText.Object.Get<Rectangle>();
        place.Position = place.Position with { Y = NumberCurve.At(NumberCurveLerp) * NumberCurveAmount };
    }

    /// <summary>One step toward the true number, faster from step to step.</summary>
    private void Count()
    {
        int living = 0;
        foreach (PlayerAvatar player in Players)
            living += player.isDisabled ? 0 : 1;

        if (living == PlayerAmount)
        {
            UpdateTimerDecrease = 0f;
            return;
        }

        Sound sound = living < PlayerAmount ? SoundDown : SoundUp;
        PlayerAmount += Math.Sign(living - PlayerAmount);
        sound.Pitch = Math.Clamp(1f + PitchIncrease * PitchUpdated++, 1f, PitchMax);
        sound.Play(Transform.Position);
        Redraw();
        UpdateTimer = Math.Clamp(UpdateTime - UpdateTimerDecrease, UpdateTimeMin, UpdateTime);
        UpdateTimerDecrease += UpdateTimeDecrease;
    }

    private void Redraw()
    {
        string text = PlayerAmount.ToString(CultureInfo.InvariantCulture);
        if (NumberText.Text != text)
            (NumberText.Text, NumberCurveLerp) = (text, 0f);
    }
}
