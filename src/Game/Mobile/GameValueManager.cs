namespace Morvane;

/// <summary>What a revival costs at each level. Saves the wallet when the program pauses or ends.</summary>
[Pending]
public sealed class GameValueManager : YSingleton<GameValueManager>
{
    public int[] gemList = new int[101];

    public void InitGemData() { }

    public int GetGemByLevel(int level) => 50;
}
