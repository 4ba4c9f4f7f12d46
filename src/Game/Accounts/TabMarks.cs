namespace Morvane;

/// <summary>Tabs that are words.</summary>
internal static class TabMarks
{
    /// <summary>The open one can't be clicked; the others are pale.</summary>
    public static void MarkTab(this MenuButton tab, bool isOpen) =>
        (tab.disabled, tab.colorNormal) = (isOpen, tab.colorNormal.WithAlpha(isOpen ? 1f : 0.5f));
}
