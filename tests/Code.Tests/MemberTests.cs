using Microsoft.CodeAnalysis;

namespace Morvane.Tests;

/// <summary>A type or member that the game doesn't use is removed, unless its name is given: then docs/given-names.txt has it.</summary>
public sealed class MemberTests
{
    private const string List = "docs/given-names.txt";

    private static readonly SymbolDisplayFormat fullName = new(
        typeQualificationStyle: SymbolDisplayTypeQualificationStyle.NameAndContainingTypesAndNamespaces,
        memberOptions: SymbolDisplayMemberOptions.IncludeContainingType);

    /// <summary>Tests look into the game through these, or have it misbehave.</summary>
    private static readonly string[] testTools =
    [
        "Content.Monsters.Names", "Content.RoomKit.FindFaults", "Engine.AudioWorld.GetExposed", "Engine.Particles.Count",
        "Engine.ProgramWishes.Orientation", "Engine.World.Scene", "Engine.WorldSetup.ThrowsErrors",
        "Engine.WorldSetup.WritesAtOnce", "EnemyController.StateName", "EnemyController.WalkOff",
        "Engine.FollowConstraint.Source", "Engine.FollowConstraint.Offset", // for SetPositionConstraint, whose name is given
    ];

    // Loops, deconstructions and the like call them without a name.
    private static readonly string[] calledBySyntax = ["Add", "Deconstruct", "Dispose", "GetEnumerator"];

    [LongFact]
    public void EachIsUsed_OrItsNameIsGiven()
    {
        string root = FindRoot();
        var code = new WholeCode(root);
        ISymbol[] members = [.. code.Members];
        HashSet<string> given = [.. File.ReadAllLines(Path.Combine(root, List))];
        HashSet<string> kept = [.. given, .. testTools];

        string[] lost = [.. given.Except(members.Select(NameOf))];
        Assert.True(lost.Length == 0, $"""
            {List} has names that the code lacks:
            {string.Join('\n', lost)}
            Peers, files or content rely on them. Bring them back; where a whole type has a new name, correct the list.
            """);

        string[] idle = [.. members
            .Where(member => !kept.Contains(NameOf(member)))
            .Select(member => (Member: member, Missing: Needs(member) & ~code.UsesOf(member)))
            .Where(static found => found.Missing != Use.None && !IsAskedFor(found.Member))
            .Select(found => Describe(root, found.Member, found.Missing))
            .Order()];
        Assert.True(idle.Length == 0, $"""
            The game needs none of these:
            {string.Join('\n', idle)}
            Remove them, or use them. Only where peers, files or content rely on a name, write it into {List}.
            """);
    }

    private static Use Needs(ISymbol member) => member switch
    {
        INamedTypeSymbol => Use.Read,
        { ContainingType.TypeKind: TypeKind.Enum } => Use.None, // numbers turn into them
        IFieldSymbol { ContainingType.TypeKind: TypeKind.Struct, IsStatic: false } => Use.None, // shaders read them
        IFieldSymbol { IsConst: false } => Use.Read | Use.Written,
        IPropertySymbol { IsIndexer: true } => Use.None, // has no name
        IPropertySymbol { ContainingType.BaseType.Name: nameof(Attribute) } => Use.None, // the generator reads what was written
        IPropertySymbol { ContainingType.TypeKind: TypeKind.Interface } => Use.None, // who implements it may be the other side
        IPropertySymbol { SetMethod: { }, GetMethod: { } } => Use.Read | Use.Written,
        IPropertySymbol { GetMethod: null } => Use.Written,
        IMethodSymbol { MethodKind: not MethodKind.Ordinary } => Use.None,
        _ => calledBySyntax.Contains(member.Name) ? Use.None : Use.Read,
    };

    /// <summary>A base class or an interface wants it.</summary>
    private static bool IsAskedFor(ISymbol member) =>
        member.IsOverride || member.ContainingType?.AllInterfaces
            .SelectMany(static wishes => wishes.GetMembers())
            .Any(wish => member.Equals(member.ContainingType.FindImplementationForInterfaceMember(wish), SymbolEqualityComparer.Default))
            == true;

    private static string NameOf(ISymbol member) => member.ToDisplayString(fullName)["Morvane.".Length..];

    private static string Describe(string root, ISymbol member, Use missing)
    {
        FileLinePositionSpan place = WholeCode.PlaceOf(member);
        string fault = (member, missing) switch
        {
            (INamedTypeSymbol, _) => "used",
            (IMethodSymbol, _) => "called",
            (_, Use.Read) => "read",
            (_, Use.Written) => "written",
            _ => "used",
        };
        return $"{Path.GetRelativePath(root, place.Path)}:{place.StartLinePosition.Line + 1}: {NameOf(member)} is never {fault}";
    }

    private static string FindRoot()
    {
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, List)))
            folder = Path.GetDirectoryName(folder) ?? throw new FileNotFoundException(List);

        return folder;
    }

    private sealed class LongFactAttribute : FactAttribute
    {
        public LongFactAttribute()
        {
            if (Environment.GetEnvironmentVariable("MORVANE_LONG") != "1")
                Skip = "Takes a minute: ./test --long";
        }
    }
}
