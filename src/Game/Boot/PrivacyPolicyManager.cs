namespace Morvane;

/// <summary>Asks the player before somebody else learns anything about him. Once he has agreed it asks no more.</summary>
public sealed class PrivacyPolicyManager : YSingleton<PrivacyPolicyManager>
{
    private const string AgreedKey = "PrivacyPolicy";

    public SceneObject? m_Root;
    public string m_linkUrl = GameAddress.Privacy;
    public Action? m_completeFunc;

    /// <summary>Who wants to know something.</summary>
    public string asker = "";

    /// <summary>The player doesn't want it. Who only closes the question hasn't answered.</summary>
    public Action? refused;

    public bool Enable
    {
        get => m_Root.IsAlive() && m_Root.IsActiveInTree;
        set
        {
            if (m_Root.IsAlive())
                m_Root.IsActive = value;
        }
    }

    public bool HasAgreed => World.Preferences.Has(AgreedKey);

    /// <summary>Calls back at once if the player has agreed before, else as soon as he does.</summary>
    public void Show(Action? completeFunc)
    {
        m_completeFunc = completeFunc;
        if (HasAgreed)
        {
            m_completeFunc?.Invoke();
            return;
        }

        GameCanvasManager canvas = GameCanvasManager.Instance;
        canvas.LoadPopup(World.Templates["Ui/Panels/PrivacyPolicy_Popup"]);
        m_Root = canvas.popupList[^1];
    }

    public void AccpetClick()
    {
        Enable = false;
        World.Preferences.Set(AgreedKey, 1);
        World.Preferences.Flush();
        m_completeFunc?.Invoke();
    }

    public void LinkClick() => WebLink.Open(m_linkUrl);

    /// <summary>Somebody else asks now: the old answer doesn't count for him.</summary>
    public void Forget() => World.Preferences.Delete(AgreedKey);
}

/// <summary>The question itself.</summary>
public sealed class PrivacyPolicy_Popup : PanelController
{
    private static PrivacyPolicyManager Policy => PrivacyPolicyManager.Instance;

    public void Agree()
    {
        Hide();
        Policy.AccpetClick();
    }

    public void Refuse()
    {
        Hide();
        Policy.refused?.Invoke();
    }

    protected override void Update()
    {
        if (Page is { WantsBack: true })
            Hide();
    }
}
