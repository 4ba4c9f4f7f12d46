namespace Morvane.Content;

/// <summary>The rows of the settings pages on one sheet, to be opened from the controls on the picture.</summary>
internal static class SettingsPopup
{
    public static void AddTo(SceneObject item)
    {
        MenuPage page = item.Page(MenuPageIndex.Panel);
        page.popUpAnimation = true;
        var popup = item.Add<GameSetting_Popup>();
        SceneObject sheet = item.TapedSheet("Sheet", 188f, 18f, 344f, 366f);
        sheet.SelectionTape();
        page.menuHeader = sheet.Text(Lettering.Typed, 9f, "changes apply at once", 0f, 350f, 344f, 11f, AlignX.Center);
        var entrance = item.Add<AnimationRect>();
        AddTab("NOISE", SettingsPages.AddNoiseRows);
        AddTab("PICTURE", SettingsPages.AddPictureRows);
        AddTab("HOUSE RULES", SettingsPages.AddHouseRows);
        entrance.timeDelayTopNext = 0.08f;
        sheet.Entry("KEEP IT", 24f, 12f, () => Keep(popup), 17f);
        sheet.Entry("DEFAULTS", 250f, 14f, popup.ResetSetting, 12.5f);

        void AddTab(string name, Action<SceneObject> addRows)
        {
            int index = popup.tabList.Count;
            SceneObject tab = sheet.Area(name, 18f + index * 100f, 322f, 100f, 24f).Object;
            tab.Image("tape", 48f, 12f, 98f, 22f).Turned(-1f);
            tab.Entry(name, 8f, 3f, () => popup.ClickTab(index), 13.5f);
            popup.tabList.Add(tab);
            entrance.rectAnimTop.Add(tab.Get<Rectangle>());

            SceneObject rows = sheet.Fill(name + " Rows").Object;
            addRows(rows);
            popup.tabPanelList.Add(rows);
        }
    }

    private static void Keep(GameSetting_Popup popup)
    {
        popup.SaveSetting();
        popup.Hide();
    }
}
