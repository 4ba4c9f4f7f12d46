namespace Morvane;

/// <summary>
/// Lines that somebody else writes into the player's chat, letter by letter. They come in batches, of which the more
/// important one takes the line from the other.
/// </summary>
public sealed partial class ChatManager
{
    /// <summary>What a scripted line is about.</summary>
    public enum PossessChatID { None, LovePotion, Ouch, SelfDestruct, Betrayal, SelfDestructCancel }

    public PossessChatID activePossession;
    public float activePossessionTimer;
    public PossessChatID currentPossessChatID;
    public float possessLetterDelay;
    public bool wasPossessed;
    public int wasPossessedPrio;
    public List<PossessMessageBatch> possessBatchQueue = [];
    public PossessMessageBatch? currentBatch;
    public int currentMessageIndex;
    public bool isScheduling;
    public PossessMessageBatch? scheduledBatch;

    /// <summary>Above 0, the last scripted line is still being spoken.</summary>
    public float isSpeakingTimer;
    public PossessMessage? currentPossessMessage;

    private const float AtOnce = -1f;

    /// <summary>A scripted line. What is typed already is taken off its front.</summary>
    public sealed record PossessMessage(
        PossessChatID possessChatID, float typingSpeed, Color possessColor, bool sendInTaxmanChat,
        int sendInTaxmanChatEmojiInt, IReadOnlyList<Action>? eventExecutionAfterMessageIsDone)
    {
        public string message = "";

        /// <summary>Seconds between the last letter and the sending.</summary>
        public float messageDelay;
    }

    /// <summary>Lines that follow one another.</summary>
    /// <param name="messagePrio">The lower number is more important.</param>
    public sealed record PossessMessageBatch(int messagePrio)
    {
        public List<PossessMessage> messages = [];
        public bool isProcessing;
    }

    public bool IsPossessed(PossessChatID id) => id == activePossession;

    /// <summary>Begins to collect lines. Nothing comes of them while something as important is being said.</summary>
    public void PossessChatScheduleStart(int messagePrio)
    {
        if (currentBatch is not null)
        {
            if (messagePrio >= currentBatch.messagePrio)
                return;

            Interrupt();
        }

        (isScheduling, scheduledBatch) = (true, new PossessMessageBatch(messagePrio));
    }

    /// <summary>Adds a line. A typing speed of -1 puts it in at once.</summary>
    public void PossessChat(
        PossessChatID possessChatID, string message, float typingSpeed, Color possessColor, float messageDelay = 0f,
        bool sendInTaxmanChat = false, int sendInTaxmanChatEmojiInt = 0, IReadOnlyList<Action>? eventExecutionAfterMessageIsDone = null)
    {
        isSpeakingTimer = 1f;
        scheduledBatch?.messages.Add(
            new PossessMessage(
                possessChatID, typingSpeed, possessColor, sendInTaxmanChat, sendInTaxmanChatEmojiInt,
                eventExecutionAfterMessageIsDone)
            {
                message = message,
                messageDelay = messageDelay,
            });
    }

    /// <summary>Says what was collected.</summary>
    public void PossessChatScheduleEnd()
    {
        PossessMessageBatch? batch = scheduledBatch;
        (isScheduling, scheduledBatch) = (false, null);
        if (batch is null)
            return;

        if (currentBatch is not null && batch.messagePrio < currentBatch.messagePrio)
            Interrupt();

        if (currentBatch is null)
            StartBatch(batch);
        else if (batch.messagePrio == currentBatch.messagePrio)
            possessBatchQueue.Add(batch);
    }

    /// <summary>Drops all that is to be said, with what would have come of it.</summary>
    public void ClearAllChatBatches()
    {
        possessBatchQueue.Clear();
        (currentBatch, currentPossessMessage, betrayalActive) = (null, null, false); // who is still outside counts down anew
    }

    private void Interrupt()
    {
        ClearAllChatBatches();
        chatMessage = "";
        (wasPossessed, wasPossessedPrio) = (false, 0);
    }

    private void ResetPossession()
    {
        currentPossessChatID = PossessChatID.None;
        Interrupt();
        StateSet(ChatState.Inactive);
    }

    private void StartBatch(PossessMessageBatch batch)
    {
        (currentBatch, currentMessageIndex, batch.isProcessing) = (batch, 0, true);
        if (batch.messages.Count > 0)
            StartMessage(batch.messages[0]);
    }

    private void StartMessage(PossessMessage line)
    {
        (possessLetterDelay, chatMessage) = (0f, "");
        SetChatColor(line.possessColor);
        (currentPossessMessage, currentPossessChatID) = (line, line.possessChatID);
        StateSet(ChatState.Possessed);
    }

    private void StatePossessed()
    {
        if (currentPossessMessage is { } line)
        {
            (chatActive, spamTimer) = (true, 0f); // the limit is for those who type
            TypeScripted(line);
            chatText!.Text = RichText.Escape(chatMessage);
            return;
        }

        chatActive = currentBatch is not null;
        currentMessageIndex++;
        if (currentBatch is not null && currentMessageIndex < currentBatch.messages.Count)
        {
            StartMessage(currentBatch.messages[currentMessageIndex]);
            return;
        }

        (currentBatch, currentMessageIndex) = (null, 0);
        if (possessBatchQueue.Count == 0)
        {
            StateSet(ChatState.Inactive);
            return;
        }

        PossessMessageBatch next = possessBatchQueue[0];
        possessBatchQueue.RemoveAt(0);
        StartBatch(next);
    }

    private void TypeScripted(PossessMessage line)
    {
        SetChatColor(line.possessColor);
        bool isWhole = line.typingSpeed == AtOnce;
        if (possessLetterDelay > 0f)
        {
            possessLetterDelay = isWhole ? 0f : possessLetterDelay - (Delta * line.typingSpeed);
            return;
        }

        if (!isWhole && line.message.Length > 0)
        {
            possessLetterDelay = World.EffectRandom.Range(0.005f, 0.05f);
            TypeEffect(line.possessColor);
            chatMessage += line.message[0];
            line.message = line.message[1..];
            return;
        }

        bool isBusy = isSpeakingTimer > 0f && wasPossessed && currentBatch?.messagePrio >= wasPossessedPrio;
        if (isBusy || !CountDown(ref line.messageDelay))
            return;

        if (isWhole)
            chatMessage = line.message;

        (wasPossessed, wasPossessedPrio) = (true, currentBatch?.messagePrio ?? 0);
        StateSet(ChatState.Send);
    }

    private void TrackPossession()
    {
        if (CountDown(ref activePossessionTimer))
            activePossession = PossessChatID.None;

        if (currentPossessChatID != PossessChatID.None || (activePossession != PossessChatID.None && isSpeakingTimer > 0f))
            (activePossession, activePossessionTimer) = (currentPossessChatID, 0.5f);
    }

    /// <summary>One sees in a player's eyes that it isn't he who speaks.</summary>
    private void ApplyPossession()
    {
        if (activePossession != PossessChatID.None && playerAvatar.IsAlive())
            ChangeEyes(playerAvatar);

        CountDown(ref isSpeakingTimer);
        if (isSpeakingTimer < 0.2f && playerAvatar?.voiceChat?.ttsVoice is { isSpeaking: true })
            isSpeakingTimer = 0.2f;
        else if (isSpeakingTimer <= 0f && currentBatch is null && possessBatchQueue.Count == 0)
            currentPossessChatID = PossessChatID.None;
    }

    private void ChangeEyes(PlayerAvatar player)
    {
        const float Time = 0.25f;
        switch (activePossession)
        {
            case PossessChatID.LovePotion:
                player.OverridePupilSize(3f, 4, 1f, 1f, 15f, 0.3f, 0.1f);
                player.playerHealth.EyeMaterialOverride(PlayerHealth.EyeOverrideState.Love, Time, 0);
                break;
            case PossessChatID.SelfDestruct or PossessChatID.Betrayal:
                player.playerHealth.EyeMaterialOverride(PlayerHealth.EyeOverrideState.Red, Time, 0);
                break;
            case PossessChatID.SelfDestructCancel:
                player.playerHealth.EyeMaterialOverride(PlayerHealth.EyeOverrideState.Green, Time, 0);
                break;
        }
    }
}
