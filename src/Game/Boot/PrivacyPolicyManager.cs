namespace Morvane;

/// <summary>Asks the player before anybody else learns something about him. It asks once.</summary>
public sealed class PrivacyPolicyManager : YSingleton<PrivacyPolicyManager>
{
    /// <summary>Stored once he has agreed.</summary>
    public const string AgreedKey = "PrivacyPolicy";

    [Authored] public SceneObject m_Root = null!;
    public string m_linkUrl = GameAddress.Privacy;
    public Action? m_completeFunc;

    /// <summary>Who wants to know something.</summary>
    [Authored] public Label asker = null!;

    /// <summary>The player doesn't want it.</summary>
    public Action? refused;

    public bool Enable
    {
        get => m_Root.IsActiveInTree;
        set => m_Root.IsActive = value;
    }

    /// <summary>Calls back at once if the player has agreed before, else as soon as he does.</summary>
    public void Show(Action? completeFunc)
    {
        m_completeFunc = completeFunc;
        if (World.Preferences.Has(AgreedKey))
            m_completeFunc?.Invoke();
        else
            Enable = true;
    }

    public void AccpetClick()
    {
        Enable = false;
        World.Preferences.Set(AgreedKey, 1);
        World.Preferences.Flush();
        m_completeFunc?.Invoke();
    }

    public void RefuseClick()
    {
        Enable = false;
        refused?.Invoke();
    }

    public void LinkClick() => WebLink.Open(m_linkUrl);

    protected override void Created()
    {
        base.Created();
        Enable = false;
    }
}
