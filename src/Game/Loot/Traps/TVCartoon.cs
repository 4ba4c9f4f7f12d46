namespace Morvane;

/// <summary>Cat and mouse on a screen. They run about, then one talks and then the other, and it begins anew.</summary>
public sealed class TVCartoon
{
    // What they do now, in this order.
    public const int stateRunning = 0;
    public const int stateCatTalk = 1;
    public const int stateCatTalkPause = 2;
    public const int stateMouseTalk = 3;
    public const int stateMouseTalkPause = 4;

    public int state;
    public float runTime = 10f;
    public float Timer;
    public float speedMulti = 1f;

    /// <summary>Seconds between two pictures: drawn by hand, and cheaply.</summary>
    public float updateInterval = 1f / 12f;
    public float catTalkTime = 10f;
    public float catTalkPauseTime = 2f;
    public int catTalkCount = 2;
    public int catTalkCounter;
    public float mouseTalkTime = 10f;
    public float mouseTalkPauseTime = 2f;
    public int mouseTalkCount = 2;
    public int mouseTalkCounter;
    public Sound catTalkSound1 = new();
    public Sound catTalkSound2 = new();
    public Sound mouseTalkSound1 = new();
    public Sound mouseTalkSound2 = new();
    public CartoonFigure CatObject = null!;
    public CartoonFigure MouseObject = null!;

    /// <summary>The next picture.</summary>
    public void Step(Vector3 place)
    {
        CatObject.Step(state == stateCatTalk);
        MouseObject.Step(state == stateMouseTalk);

        // Whoever comes to a new state is counted there at once.
        if (state == stateRunning && IsOver(runTime))
            Talk(stateCatTalk, catTalkSound1, place);

        if (state == stateCatTalk && IsOver(catTalkTime))
            (state, catTalkCounter) = (stateCatTalkPause, catTalkCounter + 1);

        if (state == stateCatTalkPause && IsOver(catTalkPauseTime))
        {
            if (catTalkCounter < catTalkCount)
            {
                Talk(stateCatTalk, catTalkSound2, place);
            }
            else
            {
                catTalkCounter = 0;
                Talk(stateMouseTalk, mouseTalkSound1, place);
            }
        }

        if (state == stateMouseTalk && IsOver(mouseTalkTime))
            (state, mouseTalkCounter) = (stateMouseTalkPause, mouseTalkCounter + 1);

        if (state != stateMouseTalkPause || !IsOver(mouseTalkPauseTime))
            return;

        if (mouseTalkCounter < mouseTalkCount)
            Talk(stateMouseTalk, mouseTalkSound2, place);
        else
            (state, mouseTalkCounter) = (stateRunning, 0);
    }

    private void Talk(int next, Sound sound, Vector3 place)
    {
        state = next;
        sound.Play(place);
    }

    private bool IsOver(float time)
    {
        Timer += updateInterval * speedMulti;
        if (Timer <= time)
            return false;

        Timer = 0f;
        return true;
    }
}

/// <summary>One of the two. Three pictures make a run, and the mouth moves while it talks.</summary>
public sealed class CartoonFigure : Component
{
    [Authored] public Rectangle mouth = null!;

    /// <summary>How far it hops from picture to picture.</summary>
    public float hop = 5f;
    public int frame;

    internal void Step(bool talks)
    {
        frame = (frame + 1) % 3;
        var place = Object.Get<Rectangle>();
        place.Position = place.Position with { Y = frame * hop / 2f };
        place.Angle = (frame - 1) * 4f;
        mouth.Scale = new Vector2(1f, talks ? 0.4f + frame * 0.6f : 0.25f);
    }
}
