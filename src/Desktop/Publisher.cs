namespace Morvane.Desktop;

/// <summary>Signs texts and tables that players shall get after they have the game.</summary>
internal static class Publisher
{
    /// <summary>Not the player's own key: servers let him sign what they like.</summary>
    private const string KeyFolder = "publisher";

    public static void Sign(string folder, string dataFolder)
    {
        string keyFolder = Directory.CreateDirectory(Path.Combine(dataFolder, KeyFolder)).FullName;
        PlayerIdentity publisher = PlayerIdentity.Take(keyFolder);
        if (publisher.Trouble != IdentityTrouble.None)
            throw new StartException($"--publish: the key in {keyFolder} can't be read or kept.");

        try
        {
            ContentList.Write(folder, publisher, DateTimeOffset.UtcNow.ToUnixTimeSeconds());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            throw new StartException($"--publish: {error.Message}");
        }

        Console.Out.WriteLine(
            $"""
            All of {folder} is signed: put it on a web server. Builds that shall take it need
              -p:DeliveryKey={Convert.ToBase64String(publisher.PublicKey)} -p:DeliveryAddress=https://...
            The key lies in {keyFolder}. Whoever has it can change what players read.
            """);
    }
}
