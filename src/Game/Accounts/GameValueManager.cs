namespace Morvane;

/// <summary>What a revival costs, in gems, by the level reached.</summary>
public sealed class GameValueManager : YSingleton<GameValueManager>
{
    private const int HighestLevel = 100;
    private const int HighestCost = 50;

    private static readonly (int Level, int Gems)[] predefinedGem = [(1, 5), (2, 6), (5, 10), (10, 20), (HighestLevel, HighestCost)];

    public int[] gemList = new int[HighestLevel + 1];

    /// <summary>Fills the levels between the given ones. Each starts from the one before, cut to whole gems.</summary>
    public void InitGemData()
    {
        for (int i = 0; i < predefinedGem.Length; i++)
        {
            (int level, int gems) = predefinedGem[i];
            gemList[level] = gems;
            if (i == 0)
                continue;

            for (int between = predefinedGem[i - 1].Level + 1; between < level; between++)
            {
                int before = gemList[between - 1];
                gemList[between] = before + (gems - before) / (level - between + 1);
            }
        }
    }

    public int GetGemByLevel(int level)
    {
        if (level is >= 0 and <= HighestLevel)
            return gemList[level];

        Log.Error("GameValueManager GetGemByLevel level is out of range", this);
        return HighestCost;
    }

    protected override void Created()
    {
        base.Created();
        InitGemData();
    }
}
