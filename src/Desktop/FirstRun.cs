namespace Morvane.Desktop;

/// <summary>Does something once the game's scene stands for the first time, whatever was shown before.</summary>
internal sealed class FirstRun : Component
{
    private static readonly Action nothing = static () => { };

    public Action begin = nothing;

    protected override void Created() => begin();

    /// <summary>Does so in the next scene of the game, and in none after it.</summary>
    public static void Prepare(World world, Action begin) => world.Templates["Scenes/Main"].Extend(main =>
    {
        main.Child("First Run").Add<FirstRun>().begin = begin;
        begin = nothing;
    });
}
