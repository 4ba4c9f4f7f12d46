using System.Text.Json;

namespace Morvane.Accounts;

/// <summary>How the desk reads and writes. Whatever comes from outside has all that it must have.</summary>
internal static class Json
{
    private static readonly JsonSerializerOptions strict = new()
    {
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        PropertyNameCaseInsensitive = true,
    };

    public static string Write<T>(T value) => JsonSerializer.Serialize(value);

    public static T Read<T>(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, strict) ?? throw new DeskException("Nobody can read that.", 400);
        }
        catch (JsonException)
        {
            throw new DeskException("Nobody can read that.", 400);
        }
    }

    /// <summary>Null if it is none.</summary>
    public static T? TryRead<T>(ReadOnlySpan<byte> text) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, strict);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
