namespace Morvane.Tests;

/// <summary>
/// Whatever a bad line does to an evening, all friends hold the same for true when it is over. Choose others with
/// MORVANE_LONG=1 MORVANE_SEEDS=1-50.
/// </summary>
public sealed class BadEveningTests
{
    public static TheoryData<string, int> Levels => Choose(["Manor", "IceStation"]);

    public static TheoryData<string, int> Halls => Choose(["StrangeHall", "ItemHall", "MonsterHall", "TuningRoom"]);

    [Theory]
    [MemberData(nameof(Levels))]
    public void FriendsAgreeOnAWholeEvening(string place, int seed)
    {
        using var evening = new BadEvening(place, seed);
        evening.Fumble(TestGame.IsLong ? 60f : 8f);
        evening.PayBills();
        evening.DriveOn(static () => RunManager.IsInShop);
        evening.Shop();
        evening.DriveOn(static () => RunManager.IsInLobby);
        evening.DriveOn(static () => RunManager.IsInLevel);
        evening.ExpectAgreement();
    }

    /// <summary>Where there is one of each thing, or of each monster.</summary>
    [Theory]
    [MemberData(nameof(Halls))]
    public void FriendsAgreeOnWhatTheyHaveTried(string hall, int seed)
    {
        using var evening = new BadEvening(hall, seed);
        for (int round = 0; round < (TestGame.IsLong ? 6 : 1); round++)
            evening.Fumble(20f);

        evening.ExpectAgreement();
    }

    /// <summary>The long series plays them all, the other only one.</summary>
    private static TheoryData<string, int> Choose(string[] places)
    {
        var data = new TheoryData<string, int>();
        foreach (string place in TestGame.IsLong ? places : places[..1])
        {
            foreach (int seed in TestGame.IsLong ? Seeds.Read("1-6") : [1])
                data.Add(place, seed);
        }

        return data;
    }
}
