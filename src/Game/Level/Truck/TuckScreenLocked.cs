namespace Morvane;

/// <summary>Covers the chat box of the truck screen with a text and running dots while it is locked.</summary>
public sealed class TuckScreenLocked : Component
{
    private const int Dots = 3;

    [Authored] public Label text = null!;
    [Authored] public Picture scanLines = null!;

    /// <summary>The cover. It holds the text, so nothing shows while it is off.</summary>
    [Authored] public SceneObject enableScreenLock = null!;
    public bool isLocked;
    public string lockedText = "";
    public float cycleInterval = 0.5f;
    public float cycleTimer;
    public int textIndex = -1;
    public string[] textPhases = PhasesOf(Color.Red, new Color(0.17f, 0f, 0.314f));

    public void LockChatToggle(bool _lock, string _lockedText, Color _lightColor, Color _darkColor)
    {
        (isLocked, lockedText) = (_lock, _lock ? _lockedText : "");
        textPhases = PhasesOf(_lightColor, _darkColor);
        (text.Color, text.Text) = (_lightColor, _lock ? lockedText + textPhases[0] : "");
        enableScreenLock.IsActive = _lock;
        if (!_lock)
            return;

        scanLines.Color = _lightColor;
        (cycleTimer, textIndex) = (0f, -1);
    }

    protected override void Update()
    {
        if (!isLocked || !Every(cycleInterval, ref cycleTimer))
            return;

        textIndex = (textIndex + 1) % textPhases.Length;
        text.Text = lockedText + textPhases[textIndex];
    }

    /// <summary>Three dots that light up from the left.</summary>
    private static string[] PhasesOf(Color light, Color dark)
    {
        string[] phases = new string[Dots + 1];
        for (int lit = 0; lit < phases.Length; lit++)
        {
            for (int dot = 0; dot < Dots; dot++)
                phases[lit] += $"<color=#{(dot < lit ? light : dark).ToHex()}>.</color>";
        }

        return phases;
    }
}
