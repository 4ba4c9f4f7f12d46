using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>What is said about the build: that there is a newer one, how one likes it, and what testers type.</summary>
internal static partial class Beginning
{
    private const float NoteWidth = 260f;

    private static void AddVersion(SceneObject build)
    {
        var version = build.Add<VersionManager>();
        version.VerTxt = build.Get<Label>();
        version.ButtonVersion = build.Add<ClickArea>();
        version.ButtonVersion.colorHover = version.VerTxt.Color; // nobody needs to know
    }

    private static void AddUpdate(SceneObject item)
    {
        MenuPage page = item.Page(MenuPageIndex.Panel);
        page.popUpAnimation = true;
        var popup = item.Add<Update_Popup>();
        SceneObject note = item.TapedSheet("Note", 330f, 112f, NoteWidth, 146f);
        note.SelectionTape();
        page.menuHeader = note.Text(Lettering.Sign.In(Red), 22f, "OUT OF DATE", 0f, 104f, NoteWidth, 26f, AlignX.Center);
        Label text = note.Text(
            Lettering.Typed, 12f, "There is a newer version. OK opens its page in your browser.", 28f, 52f, NoteWidth - 56f, 46f,
            AlignX.Center);
        text.Wraps = true;
        popup.Button_Ok = Answer("OK", -50f, popup.onUpdate.Raise);
        popup.Button_Cancel = Answer("LATER", 50f, popup.Hide);
        popup.Button_Quit = Answer("QUIT", 80f, popup.Quit);
        popup.Button_Quit.IsActive = false;

        SceneObject Answer(string word, float fromMiddle, Action act)
        {
            SceneObject answer = note.CenteredEntry(word, fromMiddle, 14f, act, 19f).Object;
            Rectangle place = answer.Get<Rectangle>();
            place.AnchorMin = place.AnchorMax = new Vector2(0.5f, 0f);
            return answer;
        }
    }

    private static void AddRateUs(SceneObject item)
    {
        item.MakeCanvas(CanvasOrder.Messages);
        item.RunsWhileHalted = true;
        var rating = item.Add<RateUsPanelUI>();
        SceneObject note = item.TapedSheet("Note", 330f, 106f, NoteWidth, 150f);
        rating.screenSp = note;
        note.IsActive = false;
        note.Text(Lettering.Sign.In(Red), 18f, "HOW WAS THE MOVE?", 0f, 112f, NoteWidth, 24f, AlignX.Center);
        (rating.emptyStarSp, rating.filledStarSp) = ("dot", "star");
        rating.starList = new Picture[5];
        for (int i = 0; i < rating.starList.Length; i++)
        {
            int stars = i + 1;
            float x = NoteWidth * 0.5f + (i - 2) * 36f;
            rating.starList[i] = note.Image(rating.emptyStarSp, x, 82f, 26f, 26f);
            note.Text(Lettering.Sign, 20f, "", x - 16f, 66f, 32f, 32f).Object.Add<ClickArea>().onClick += () => rating.ClickStar(stars);
        }

        note.Text(Lettering.Sign, 18f, "SEND", 56f, 18f, 60f, 24f, AlignX.Center).Object.Add<ClickArea>().onClick += rating.CLickRateUs;
        note.Text(Lettering.Sign, 18f, "NO", 150f, 18f, 50f, 24f, AlignX.Center).Object.Add<ClickArea>().onClick += rating.CLickCancel;
    }

    /// <summary>Says what a stranger would learn, in one sentence.</summary>
    private static void AddPolicy(SceneObject item)
    {
        const float width = 300f;
        PrivacyPolicyManager policy = PrivacyPolicyManager.Instance;
        MenuPage page = item.Page(MenuPageIndex.Panel);
        page.popUpAnimation = true;
        var question = item.Add<PrivacyPolicy_Popup>();
        SceneObject note = item.TapedSheet("Note", 320f, 104f, width, 176f);
        note.SelectionTape();
        page.menuHeader = note.Text(Lettering.Sign.In(Red), 22f, "MAY THEY KNOW YOU?", 0f, 134f, width, 26f, AlignX.Center);
        Label asker = note.Text(Lettering.Typed.In(Red), 11f, RichText.Escape(policy.asker), 0f, 118f, width, 14f, AlignX.Center);
        asker.WidthLimit = width - 20f;
        Label promise = note.Text(
            Lettering.Typed, 12f, "This server will keep your name, your looks and how deep you got. Nothing else.", 28f, 58f,
            width - 56f, 56f, AlignX.Center);
        promise.Wraps = true;
        note.CenteredEntry("AGREE", 80f, 18f, question.Agree);
        note.CenteredEntry("STAY HERE", 205f, 18f, question.Refuse);
        if (policy.m_linkUrl.Length > 0)
            note.SmallEntry("more about it", 105f, 46f, policy.LinkClick, 9f);
    }

    /// <summary>A slip across the lower edge.</summary>
    private static void AddConsole(SceneObject item)
    {
        item.MakeCanvas(CanvasOrder.Messages);
        SceneObject slip = item.Area("Slip", 200f, 0f, 320f, 18f).Object;
        slip.Cover(PictureAtlas.Plain).In(0x14110F, 0.9f);
        slip.Text(Lettering.Typed.In(Cream), 9f, "tester, F10:", 6f, 3f, 70f, 12f);
        AddLine(slip, 78f, 3f, 236f);
    }

    /// <summary>Whence texts and tables come. Three clicks into the upper left corner show it, five let one change it.</summary>
    private static void AddAddress(SceneObject screen)
    {
        var place = screen.Add<CdnManager>();
        place.CdnURLText = screen.Text(Lettering.Small, 10f, "", 20f, 366f, 600f, 14f);
        place.CdnURL = place.CdnURLText.Object;
        place.CdnInput = AddLine(screen, 20f, 346f, 600f);
        Label set = screen.Text(Lettering.Small, 12f, "SET", 20f, 324f, 60f, 16f);
        place.CdnBtn = set.Object;
        set.Object.Add<ClickArea>().onClick += place.CdnBtnHandler;
        foreach (SceneObject hidden in (ReadOnlySpan<SceneObject>)[place.CdnURL, place.CdnInput.Object, place.CdnBtn])
            hidden.IsActive = false;

        screen.Text(Lettering.Small, 10f, "", 0f, 365f, 60f, 40f).Object.Add<ClickArea>().onClick += place.OpenCdnHandler;
    }

    private static TypedLine AddLine(SceneObject parent, float x, float y, float width)
    {
        Label label = parent.Text(Lettering.Typed.In(Cream), 9f, "", x, y, width, 12f);
        var line = label.Object.Add<TypedLine>();
        line.label = label;
        return line;
    }
}
