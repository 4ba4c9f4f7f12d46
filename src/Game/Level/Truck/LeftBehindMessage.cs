namespace Morvane;

/// <summary>What a robot says when its team has left without it.</summary>
public static class LeftBehindMessage
{
    private static readonly string[] sentences =
    [
        "{subject} {verb} {object}.",
        "{additional_phrase} {subject} {verb} {object}...",
        "{subject} {verb} lil me {adverb}.",
        "{additional_phrase}",
        "They {verb} me {adverb}...",
        "Now, {subject} {verb} {object}.",
        "In the end, {subject} {verb} {object}.",
        "I can't believe {subject} {verb} {object}...",
        "{subject} {verb} {object}. {additional_phrase}",
        "{additional_phrase} {subject} {verb} {object}.",
    ];

    private static readonly (string Place, string[] Words)[] parts =
    [
        ("{subject}",
        [
            "You", "They", "My team", "Everyone", "My friends", "The squad", "The group", "All of them",
            "Those I trusted", "My companions",
        ]),
        ("{verb}",
        [
            "left", "abandoned", "betrayed", "forgot", "doomed", "deserted", "ditched", "dissed", "discarded", "forgot",
        ]),
        ("{object}",
        [
            "me", "lil old me", "this lil robot", "my life", "my only hope", "my chance", "this poor robot",
            "my feelings", "our friendship", "my heart", "my trust",
        ]),
        ("{adverb}",
        [
            "behind", "alone", "in the dark", "without a word", "without warning", "in silence",
            "without looking back", "with no remorse",
        ]),
        ("{additional_phrase}",
        [
            "I feel lost.", "Why didn't they wait?", "What did I do wrong?", "I can't believe it.", "How could they?",
            "This can't be happening.", "I'm on my own now.", "They were my only hope.", "I should have known.",
            "It's so unfair.",
        ]),
    ];

    public static string Make()
    {
        RandomSource random = World.Current.EffectRandom;
        string message = sentences[random.Range(0, sentences.Length)];
        foreach ((string place, string[] words) in parts)
            message = message.Replace(place, words[random.Range(0, words.Length)], StringComparison.Ordinal);

        return message;
    }
}
