using System.Globalization;

namespace Morvane.Server;

/// <summary>What was asked for can't be done. The message is one line for who started the program.</summary>
internal sealed class ServeException(string message) : Exception(message);

/// <summary>The options that the server is started with.</summary>
internal sealed class ServeOptions
{
    public const string Help =
        """
        Morvane's server: a place where friends meet whose own computers can't be reached.

          --port PORT            the UDP port to listen on; 7350 if left out
          --name NAME            what players read as the place of their room
          --rooms N              at most N rooms at a time; 50 if left out
          --password-file FILE   whoever opens a room must know the first line of this file
          --data DIR             also keep accounts there, for games that are started with --accounts
          --pay PORT             with --data, a web page on this TCP port that pretends to take money, for tests
          --help

        Whoever runs a server could listen in on what is said and played there.
        """;

    private const int MostRooms = 50;

    public int Port { get; private set; } = Invitation.FirstPort;

    public string Name { get; private set; } = "SERVER";

    public int Rooms { get; private set; } = MostRooms;

    public string Password { get; private set; } = "";

    /// <summary>Where accounts are kept; null for nowhere.</summary>
    public string? Data { get; private set; }

    /// <summary>The port of the payment page; 0 for none.</summary>
    public int PayPort { get; private set; }

    public bool WantsHelp { get; private set; }

    /// <exception cref="ServeException">An option is unknown, lacks its value, or has one that can't be used.</exception>
    public static ServeOptions Read(IReadOnlyList<string> words)
    {
        var options = new ServeOptions();
        for (int i = 0; i < words.Count; i++)
        {
            string option = words[i];
            switch (option)
            {
                case "--port": options.Port = ReadNumber(option, Next(), ushort.MaxValue); break;
                case "--name": options.Name = ReadName(Next()); break;
                case "--rooms": options.Rooms = ReadNumber(option, Next(), MostRooms); break;
                case "--password-file": options.Password = ReadPassword(Next()); break;
                case "--data": options.Data = ReadFolder(Next()); break;
                case "--pay": options.PayPort = ReadNumber(option, Next(), ushort.MaxValue); break;
                case "--help": options.WantsHelp = true; break;
                default: throw new ServeException($"Unknown option: {option}. --help lists them.");
            }

            string Next() => ++i < words.Count ? words[i] : throw new ServeException($"{option} needs a value.");
        }

        return options.PayPort == 0 || options.Data is not null
            ? options
            : throw new ServeException("--pay needs --data, to write orders down.");
    }

    private static int ReadNumber(string option, string value, int most) =>
        int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out int number) && number > 0 && number <= most
            ? number
            : throw new ServeException($"{option} needs a number from 1 to {most}, not {value}.");

    private static string ReadName(string value) =>
        ForeignText.Clean(value, ForeignText.LongestLobbyName) is { Length: > 0 } name
            ? name
            : throw new ServeException("--name needs a name.");

    private static string ReadFolder(string value)
    {
        try
        {
            return Directory.CreateDirectory(value).FullName;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            throw new ServeException($"--data: {value} can't be used as a folder: {error.Message}");
        }
    }

    private static string ReadPassword(string file)
    {
        try
        {
            using var reader = new StreamReader(file);
            return reader.ReadLine()?.Trim() is { Length: > 0 } password
                ? password
                : throw new ServeException($"--password-file: the first line of {file} is empty.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new ServeException($"--password-file: {error.Message}");
        }
    }
}
