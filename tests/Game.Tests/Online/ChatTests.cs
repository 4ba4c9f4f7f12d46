namespace Morvane.Tests;

/// <summary>A host and a guest who type.</summary>
public sealed class ChatTests : IDisposable
{
    private readonly TestGame game = new TestGame("TuningRoom", players: 2).Begin();

    public ChatTests() => Assert.True(game.RunUntil(
        static () => RunManager.instance.voiceChats.All(static voice => voice is { recordingEnabled: true, TTSinstantiated: true })));

    private static PlayerVoiceChat Friend => RunManager.instance.voiceChats.Find(static voice => !voice.View.IsMine)!;

    /// <summary>Every empty piece between two blanks is a pause.</summary>
    [Fact]
    public void ATypedLineIsSpokenWordByWordFromTheSpeakersMouth()
    {
        List<string> words = [];
        (float loudest, float mouth) = (0f, 0f);
        foreach (SpeechVoice voice in Friend.ttsVoice!.voices)
            voice.onWord += words.Add;

        game.Player = 1;
        Type("Grüße aus  Köln");
        game.Player = 0;
        Assert.True(game.RunUntil(
            () =>
            {
                loudest = MathF.Max(loudest, Friend.clipLoudnessTTS);
                mouth = MathF.Max(mouth, Friend.clipLoudness);
                return words.Count == 4 && !Friend.ttsVoice.isSpeaking;
            },
            60f));

        Assert.Equal(["Gruesse", "aus", "", "Koeln"], words);
        Assert.InRange(loudest, 0.05f, 0.4f);
        Assert.Equal(loudest, mouth);
        Assert.True(Vector3.Distance(Friend.Transform.Position, Friend.playerAvatar.PlayerVisionTarget.VisionTransform.Position) < 0.1f);
    }

    /// <summary>A love potion writes with its price before it.</summary>
    [Fact]
    public void TheStripLiesOverNoPrice()
    {
        const float Reach = 21f; // of both, up and down
        game.Run(3f); // until he looks ahead
        Vector3 place = TestGame.Eyes.Position + (1.2f * TestGame.Eyes.Forward);
        PhysGrabObject thing = game.World.Room.Create("Valuables/01 Tiny/Pocket Watch", place).Get<PhysGrabObject>();
        float before = FindHeight();
        for (; before > 147f; before = FindHeight())
            place.Y -= 0.02f;

        game.Tap(DeviceKey.T);
        game.Run(0.5f);
        float after = FindHeight(), strip = ChatUI.instance.Object.Get<Rectangle>().CanvasCenter.Y;
        Assert.Equal(strip, before, Reach);
        Assert.True(after > strip + Reach, $"{after} {strip}");

        float FindHeight()
        {
            for (int i = 0; i < 5; i++)
            {
                thing.Transform.Position = place;
                WorldSpaceUIValue.instance!.Show(thing, 100, cost: false, default);
                game.RunFrame();
            }

            return WorldSpaceUIValue.instance!.myRect.CanvasCenter.Y;
        }
    }

    /// <summary>Short words are spoken faster than anybody reads.</summary>
    [Fact]
    public void EachWordStandsLongEnoughToBeRead()
    {
        game.Player = 1;
        Type("it is in a box on my bed");
        game.Player = 0;
        List<(string Words, double Since)> shown = [];
        Assert.True(game.RunUntil(static () => Friend.ttsVoice!.HasWords && Friend.ttsVoice.voiceText.Length > 0, 60f));
        Assert.True(game.RunUntil(
            () =>
            {
                string words = game.World.FindAll<WorldSpaceUITTS>() is [.., var label] ? label.text.Text : "";
                if (words != shown.LastOrDefault().Words)
                    shown.Add((words, game.World.Time));

                return words.Length == 0 && !Friend.ttsVoice!.HasWords;
            }));
        Assert.Equal("it is in a box on my bed", string.Join(' ', shown.Select(static each => each.Words)).Trim());
        Assert.All(shown.Zip(shown.Skip(1)), static pair => Assert.True(pair.Second.Since - pair.First.Since > 0.34, pair.ToString()));
    }

    [Fact]
    public void FiftyLettersFit_AndWhatWasSentComesBackWithTheArrows()
    {
        ChatManager chat = ChatManager.instance;
        game.Tap(DeviceKey.T);
        game.Run(0.1f);
        Write(new string('w', 51));
        Assert.Equal((50, true), (chat.chatMessage.Length, chat.StateIsActive()));
        game.World.Input.Typed = "\b";
        game.Run(0.02f);
        Assert.Equal(49, chat.chatMessage.Length);
        Vector3 place = TestGame.Feet;
        game.Hold(DeviceKey.W, 0.3f);
        Assert.True(TestGame.FlatDistance(place) < 0.01f, "he walked while he typed");
        game.Tap(DeviceKey.Escape);
        Assert.True(chat.StateIsInactive());

        foreach (string line in (ReadOnlySpan<string>)["a", "b", "a"])
        {
            game.Run(1.2f);
            Type(line);
        }

        game.Run(1.2f);
        chat.ForceSendMessage(":o"); // as when the level ends
        game.Run(0.1f);
        Assert.Equal(["b", "a"], chat.chatHistory);
        game.Tap(DeviceKey.T);
        game.Run(0.1f);
        game.Tap(DeviceKey.UpArrow);
        Assert.Equal("a", chat.chatMessage);
        game.Tap(DeviceKey.UpArrow);
        Assert.Equal("b", chat.chatMessage);
    }

    /// <summary>Each line takes time on everybody's computer: a liar sent one in every frame.</summary>
    [Fact]
    public void WhoTalksWithoutEndRunsOutOfBreath_ButACountdownIsHeardWhole()
    {
        List<string> heard = [];
        string[] last = Friend.ttsVoice!.words;
        Hear(2f, static () => PlayerAvatar.instance.ChatMessageSend(new string('7', 160), debugMessage: true));
        Assert.InRange(heard.Count, 1, 2);

        game.Run(4f);
        heard.Clear();
        string[] countdown = [.. Enumerable.Range(1, 10).Reverse().Select(static left => $"{left}...")];
        game.Player = 1;
        ChatManager chat = ChatManager.instance;
        chat.PossessChatScheduleStart(2);
        foreach (string line in countdown) // as beside the truck, but with nothing between them
            chat.PossessChat(ChatManager.PossessChatID.Betrayal, line, 0.25f, Color.Red);

        chat.PossessChatScheduleEnd();
        game.Player = 0;
        Hear(20f, static () => { });
        Assert.Equal(countdown, heard);

        void Hear(float seconds, Action speak)
        {
            for (int frame = 0; frame < seconds * 50f; frame++)
            {
                game.Player = 1;
                speak();
                game.Player = 0;
                game.Run(0.02f);
                if (Friend?.ttsVoice?.words is not { Length: > 0 } words || words == last)
                    continue;

                last = words;
                heard.Add(string.Join(' ', words));
            }
        }
    }

    /// <summary>Somebody who gives up is only interrupted by his death.</summary>
    [Fact]
    public void TheMoreImportantLineTakesTheStripFromTheOther()
    {
        ChatManager chat = ChatManager.instance;
        chat.TumbleInterruption();
        Assert.Null(chat.currentBatch); // he wasn't speaking

        Gush();
        Assert.True(game.RunUntil(() => chat.chatMessage.Length > 3));
        game.Tap(DeviceKey.T);
        Assert.True(chat.StateIsPossessed());
        chat.PossessSelfDestruction();
        Assert.Equal("", chat.chatMessage);
        Gush();
        game.Run(0.2f);
        Assert.True(chat.IsPossessed(ChatManager.PossessChatID.SelfDestruct));
        Assert.Equal(-1, chat.currentBatch?.messagePrio);
        Assert.True(game.RunUntil(static () => PlayerAvatar.instance.isDisabled, 8f));

        void Gush()
        {
            chat.PossessChatScheduleStart(10);
            chat.PossessChat(ChatManager.PossessChatID.LovePotion, "What a lovely lamp you are", 1f, Color.White);
            chat.PossessChatScheduleEnd();
        }
    }

    /// <summary>He had some moments left when the truck drove off.</summary>
    [Fact]
    public void WhoGivesUpDoesntBlowUpInTheNextLevel()
    {
        PlayerAvatar.instance.playerHealth.InvincibleSet(5f);
        for (int i = 0; i < 30; i++)
            ChatManager.instance.SelfDestruct();

        RunManager.instance.ChangeLevel(true, false, RunManager.ChangeLevelType.Normal);
        game.Run(4f);
        game.Begin();
        Assert.False(PlayerAvatar.instance.deadSet);
    }

    /// <summary>Everybody drops what is said before his level begins.</summary>
    [Fact]
    public void BehindTheLevelsCardNobodyTypes()
    {
        RunManager.instance.ChangeLevel(true, false, RunManager.ChangeLevelType.Normal);
        Assert.True(game.RunUntil(() => game.World.Scene == "Reload", 20f));
        Assert.True(game.RunUntil(static () => LevelGenerator.Instance is { Generated: true }, 60f));
        game.Run(0.1f);
        Assert.Equal(GameDirector.gameState.Start, TestGame.State);
        game.Tap(DeviceKey.T);
        game.Run(0.1f);
        Assert.True(ChatManager.instance.StateIsInactive());
        game.Begin();
        game.Tap(DeviceKey.T);
        Assert.True(ChatManager.instance.StateIsActive());
    }

    public void Dispose() => game.Dispose();

    private void Type(string line)
    {
        game.Tap(DeviceKey.T);
        game.Run(0.1f);
        Write(line);
        game.Tap(DeviceKey.Enter);
    }

    private void Write(string line)
    {
        foreach (char letter in line)
        {
            game.World.Input.Typed = letter.ToString();
            game.Run(0.02f);
        }
    }
}
