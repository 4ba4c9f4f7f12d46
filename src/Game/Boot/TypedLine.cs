namespace Morvane;

/// <summary>A line to write on where there is no menu. It takes what is typed for as long as it is shown.</summary>
public sealed class TypedLine : Component
{
    private const int Longest = 200;

    [Authored] public Label label = null!;

    /// <summary>Enter was pressed.</summary>
    public Signal onEndEdit = new();

    public string Text
    {
        get;
        set
        {
            field = value.Length > Longest ? value[..Longest] : value;
            label.Text = RichText.Escape(field) + "_";
        }
    } = "";

    protected override void Created() => Text = "";

    protected override void Update()
    {
        DeviceInput input = World.Input;
        input.TakeText();
        if (input.IsCommanded("V"))
            Text += World.Program.ReadClipboard().Trim();

        foreach (char letter in input.Typed)
        {
            if (letter == '\n')
                onEndEdit.Raise();
            else if (letter != '\b')
                Text += letter;
            else if (Text.Length > 0)
                Text = Text[..^1];
        }
    }
}
