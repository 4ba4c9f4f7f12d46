namespace Morvane.Engine;

/// <summary>
/// Marks a member that has its final signature but waits for its body. Its callers run to the end all the same.
/// <c>./test</c> counts those that are left.
/// </summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class PendingAttribute : Attribute;
