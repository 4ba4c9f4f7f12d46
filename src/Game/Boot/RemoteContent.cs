namespace Morvane;

/// <summary>
/// Fetches texts and tables that are newer than the game. It is off, and asks nobody, until a build knows whose signature
/// counts.
/// </summary>
public sealed class RemoteContent(string address, DeliveredFolder folder, byte[] publicKey)
{
    private const int LongestList = 1 << 20;

    private static readonly HttpClient client = new() { Timeout = TimeSpan.FromSeconds(20) };

    private byte[] text = [];
    private byte[] signature = [];
    private long fetched;

    /// <summary>What the server offers; null until it was asked, or if it makes no sense.</summary>
    public ContentList? Offer { get; private set; }

    /// <summary>Bytes that have come for the label that is being fetched.</summary>
    public long Fetched => Interlocked.Read(ref fetched);

    /// <summary>Whose signature counts in this build; empty for nobody's.</summary>
    private static byte[] BuiltInKey { get; } = Convert.FromBase64String(BuildSetting.Get("DeliveryKey"));

    /// <summary>Lets what was delivered count. Before anything is read.</summary>
    public static void Open(World world)
    {
        if (BuiltInKey.Length > 0 && world.Data.Path.Length > 0)
            world.Resources.Delivered = new DeliveredFolder(world.Data.Path, BuiltInKey);
    }

    /// <summary>Null where nothing is delivered.</summary>
    public static RemoteContent? Find(World world) => world.Resources.Delivered is { } delivered
        && WebLink.TryRead(CdnManager.cdn_url, out _)
        ? new RemoteContent(CdnManager.cdn_url.TrimEnd('/'), delivered, BuiltInKey)
        : null;

    /// <summary>True if there is a newer list.</summary>
    public async Task<bool> CheckAsync()
    {
        text = await FetchAsync(ContentList.FileName, LongestList);
        signature = await FetchAsync(ContentList.SignatureName, 1024);
        Offer = ContentList.TryRead(text, signature, publicKey);
        return Offer is { } offer && offer.Number > (folder.Current?.Number ?? 0);
    }

    /// <summary>The text of an offered file; null if there is none.</summary>
    public async Task<string?> ReadAsync(string path)
    {
        ContentFile? file = Offer?.Files.FirstOrDefault(file => file.Path == path);
        return file is not null && await KeepAsync(file) ? folder.ReadText(file) : null;
    }

    /// <summary>Bytes that are still to come for a label; -1 if there is no such label.</summary>
    public long MeasureMissing(string label)
    {
        ContentFile[] files = FilesOf(label);
        return files.Length == 0 ? -1 : files.Where(file => !folder.Has(file)).Sum(static file => (long)file.Size);
    }

    /// <summary>False if there is no such label, or if something of it is missing or isn't what was signed.</summary>
    public async Task<bool> FetchLabelAsync(string label)
    {
        Interlocked.Exchange(ref fetched, 0);
        ContentFile[] files = FilesOf(label);
        foreach (ContentFile file in files)
        {
            if (!await KeepAsync(file))
                return false;
        }

        return files.Length > 0;
    }

    /// <summary>Lets the offer count from the next start on, if all of it is here.</summary>
    public bool Accept() => folder.Accept(text, signature);

    /// <summary>Takes all that is new.</summary>
    public async Task<bool> UpdateAsync()
    {
        if (!await CheckAsync())
            return false;

        foreach (string label in Offer!.Files.Select(static file => file.Label).Distinct())
        {
            if (!await FetchLabelAsync(label))
                return false;
        }

        return Accept();
    }

    private ContentFile[] FilesOf(string label) => [.. Offer?.Files.Where(file => file.Label == label) ?? []];

    private async Task<bool> KeepAsync(ContentFile file)
    {
        if (folder.Has(file))
            return true;

        byte[] bytes = await FetchAsync(file.Path, file.Size);
        Interlocked.Add(ref fetched, bytes.Length);
        return folder.Keep(file, bytes);
    }

    /// <summary>Stops reading after what was announced, whatever the server sends.</summary>
    private async Task<byte[]> FetchAsync(string path, int most)
    {
        string escaped = string.Join('/', path.Split('/').Select(Uri.EscapeDataString));
        using HttpResponseMessage answer = await client.GetAsync(new Uri($"{address}/{escaped}"), HttpCompletionOption.ResponseHeadersRead);
        answer.EnsureSuccessStatusCode();
        using Stream stream = await answer.Content.ReadAsStreamAsync();
        var bytes = new byte[most + 1];
        int count = await stream.ReadAtLeastAsync(bytes, bytes.Length, throwOnEndOfStream: false);
        return bytes[..count];
    }
}
