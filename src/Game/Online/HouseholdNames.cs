using System.Security.Cryptography;

namespace Morvane;

/// <summary>
/// What a player is called until he says otherwise: six who are all called Porter help nobody. He has a title, or who reads "Colander"
/// over a friend looks for the colander.
/// </summary>
public static class HouseholdNames
{
    private static readonly string[] names =
    [
        "Doily", "Castor", "Gravy", "Trivet", "Bobbin", "Ladle", "Pelmet", "Tassel", "Colander", "Thimble",
        "Bolster", "Grater", "Kettle", "Teaspoon", "Ottoman", "Dustpan", "Whisk", "Coaster", "Valance", "Mangle",
        "Tureen", "Scuttle", "Cruet", "Duster", "Skillet", "Bellows", "Lampshade", "Fender", "Settee", "Spindle",
        "Crumpet", "Pipkin", "Poker", "Toecap", "Washtub", "Hassock", "Napkin", "Corkscrew", "Doorstop", "Pantry",
    ];

    /// <summary>Real chance: two windows that start together are two players.</summary>
    public static string Draw() => "Dr " + names[RandomNumberGenerator.GetInt32(names.Length)];
}
