namespace Morvane;

/// <summary>Dots that come and go behind a text, so that one sees that something is still going on.</summary>
public sealed class AnimateTextPeriods : Component
{
    private const int MostPeriods = 3;

    public Label textMesh = null!;
    public string textString = "";

    private readonly string[] texts = new string[MostPeriods + 1];

    protected override void Created()
    {
        textMesh = Object.Get<Label>();
        textString = textMesh.Text;
        for (int i = 0; i <= MostPeriods; i++)
            texts[i] = textString + new string('.', i);
    }

    /// <summary>By the real clock: it goes on while the game waits, if its object does.</summary>
    protected override void Update() => textMesh.Text = texts[(int)(World.RealTime * 8.0 % (MostPeriods + 1))];
}
