namespace Morvane.Accounts;

/// <summary>A player's line to a desk, wherever that is. It waits for answers, so it isn't for the game's thread.</summary>
public interface IDeskLine
{
    /// <summary>Tells apart servers that one may call; empty for a desk in this program.</summary>
    byte[] Place { get; }

    /// <summary>False once it is lost, for good.</summary>
    bool IsOpen { get; }

    /// <summary>Gets what the desk says unasked, on any thread: see <see cref="DeskNews"/>.</summary>
    Action<DeskNews> Told { get; set; }

    /// <summary>Called once when the line is lost, on any thread.</summary>
    Action Lost { get; set; }

    /// <summary>Answers in JSON.</summary>
    /// <exception cref="DeskException">The desk refuses, or is silent.</exception>
    string Ask(DeskQuestion question, string body);

    void Close();
}

/// <summary>How players prove who they are.</summary>
public static class DeskProof
{
    /// <summary>Shows the desk who one is. Everything else comes after that.</summary>
    public static DeskSession SignIn(this IDeskLine line, PlayerIdentity player, string name)
    {
        byte[] challenge = Json.Read<byte[]>(line.Ask(DeskQuestion.Greet, ""));
        var proof = new SignInQuestion(player.PublicKey, player.Sign(ToSign(line.Place, challenge)), name);
        return Json.Read<DeskSession>(line.Ask(DeskQuestion.SignIn, Json.Write(proof)));
    }

    /// <summary>What is signed belongs to one desk, so that none can pass it on to another.</summary>
    public static byte[] ToSign(byte[] place, byte[] challenge) =>
        [.. "morvane desk"u8, .. BitConverter.GetBytes(place.Length), .. place, .. challenge];
}
