namespace Morvane;

/// <summary>Shows developers on the start screen whence texts and tables are delivered, and lets them choose another place.</summary>
public sealed class CdnManager : Component
{
    private const string AddressKey = "cdn_url";
    private const int ShownFrom = 3, EditedFrom = 5;

    [Authored] public SceneObject CdnURL = null!;
    [Authored] public Label CdnURLText = null!;
    [Authored] public TypedLine CdnInput = null!;
    [Authored] public SceneObject CdnBtn = null!;
    public int openCdnCount;

    private bool isLeft;

    /// <summary>The game waits for whoever has begun to look, until he presses Escape.</summary>
    public bool IsOpen => openCdnCount > 0 && !isLeft;

    /// <summary>Another one counts from the next start on.</summary>
    public static string cdn_url => ContentAddress.Instance.Value;

    /// <summary>Each click on a hidden place shows more.</summary>
    public void OpenCdnHandler()
    {
        openCdnCount++;
        if (openCdnCount >= ShownFrom)
            (CdnURL.IsActive, CdnURLText.Text) = (true, cdn_url);

        if (openCdnCount != EditedFrom)
            return;

        CdnInput.Object.IsActive = CdnBtn.IsActive = true;
        CdnInput.Text = cdn_url;
    }

    public void CdnBtnHandler()
    {
        World.Preferences.Set(AddressKey, CdnInput.Text);
        World.Preferences.Flush();
        CdnURLText.Text = CdnInput.Text + " Set Success";
    }

    protected override void Update() => isLeft |= World.Input.HasGoneDown(DeviceKey.Escape);

    private sealed class ContentAddress : YSingleton<ContentAddress>
    {
        public string Value { get; private set; } = "";

        protected override void Created()
        {
            base.Created();
            Value = World.Preferences.GetString(AddressKey, BuildSetting.Get("DeliveryAddress"));
        }
    }
}
