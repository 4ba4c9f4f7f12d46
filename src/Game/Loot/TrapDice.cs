namespace Morvane;

/// <summary>Decides whether a valuable's trap goes off.</summary>
public static class TrapDice
{
    /// <summary>Seldom ones go off less often.</summary>
    public static bool Roll(int rarityLevel) => rarityLevel switch
    {
        <= 0 => false,
        1 => World.Current.Random.Range(0, 2) == 0,
        2 => World.Current.Random.Range(0, 4) == 0,
        _ => World.Current.Random.Range(0, 9) == 0,
    };
}
