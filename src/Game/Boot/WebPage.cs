namespace Morvane;

/// <summary>A page that the player has open in his browser. Its card waits in the game until he is done.</summary>
public sealed class WebPage : PanelController
{
    [Authored] public Label text = null!;

    private Action? closed;

    /// <summary>Opens a page of the web; null if the address is none.</summary>
    /// <param name="address">Begins with http or https.</param>
    /// <param name="onClosed">Called once, however the card goes.</param>
    public static WebPage? Open(string address, Action? onClosed = null)
    {
        if (!WebLink.TryRead(address, out _))
        {
            Log.Warning($"This is no page of the web: {address}");
            return null;
        }

        GameCanvasManager canvas = GameCanvasManager.Instance;
        canvas.LoadPopup(canvas.World.Templates["Ui/Panels/WebPage"]);
        WebPage page = canvas.popupList[^1].Get<WebPage>();
        page.closed = onClosed;
        if (!WebLink.Open(address))
        {
            canvas.World.Program.WriteClipboard(address);
            page.text.Text = "Your browser didn't open. The address is on the clipboard: paste it there, and CLOSE when you are done.";
        }

        return page;
    }

    public void Close()
    {
        Hide();
        TellOnce();
    }

    protected override void Update()
    {
        if (Page is { WantsBack: true })
            Close();
    }

    /// <summary>The card also goes with the menu below it.</summary>
    protected override void Destroyed()
    {
        base.Destroyed();
        TellOnce();
    }

    private void TellOnce()
    {
        Action? tell = closed;
        closed = null;
        tell?.Invoke();
    }
}
