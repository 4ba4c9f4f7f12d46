namespace Morvane.Engine;

/// <summary>The microphones of this computer, of which one at a time is open.</summary>
public interface IMicrophones
{
    /// <summary>Those that are plugged in, the default one first.</summary>
    IReadOnlyList<string> Names { get; }

    /// <summary>Opens one by its name, in place of the one that is open. It may take a while to deliver.</summary>
    void Open(string name);

    void Close();

    /// <summary>Takes out what was recorded since, in one channel at 48,000 Hz.</summary>
    /// <returns>How many samples there were. Who asks too rarely loses the oldest.</returns>
    int Read(Span<float> samples);
}
