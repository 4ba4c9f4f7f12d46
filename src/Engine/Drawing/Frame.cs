namespace Morvane.Engine;

/// <summary>All that is to be seen in one frame, as plain data. The window reads it; a run without one has none.</summary>
[Pending]
public sealed class Frame
{
    internal void Fill(World world) { }
}
