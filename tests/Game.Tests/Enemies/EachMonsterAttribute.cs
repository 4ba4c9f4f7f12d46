using System.Reflection;
using Xunit.Sdk;

namespace Morvane.Tests;

/// <summary>A case for each monster of the game, so that a new one is tried at once.</summary>
/// <param name="but">Those who stand fast, fly or have no such clip: of them it isn't true.</param>
internal sealed class EachMonsterAttribute(params string[] but) : DataAttribute
{
    public override IEnumerable<object[]> GetData(MethodInfo testMethod) =>
        Monsters.Names.Except(but).Select(static name => new object[] { name });
}
