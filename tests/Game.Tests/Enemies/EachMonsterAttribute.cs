using System.Reflection;
using Xunit.Sdk;

namespace Morvane.Tests;

/// <summary>A case for each monster of the game, so that a new one is tried at once.</summary>
/// <param name="but">Those who stand fast, fly or have no such clip: of them it isn't true.</param>
internal sealed class EachMonsterAttribute(params string[] but) : DataAttribute
{
    /// <summary>What takes minutes tries only these, but for the long series.</summary>
    public string[] Sample { get; init; } = [];

    public override IEnumerable<object[]> GetData(MethodInfo testMethod) =>
        (TestGame.IsLong || Sample.Length == 0 ? Monsters.Names.Except(but) : Sample).Select(static name => new object[] { name });
}
