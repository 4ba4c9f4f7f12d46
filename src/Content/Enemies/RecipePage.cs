namespace Morvane.Content;

/// <summary>Where a monster writes its noises down. Each is for a field of its companion.</summary>
/// <param name="recipes">All noises of the game.</param>
/// <param name="owner">The class of the companion.</param>
internal sealed class RecipePage(List<Recipe> recipes, string owner)
{
    /// <param name="field">The sound that it is for.</param>
    /// <param name="length">Seconds.</param>
    /// <param name="paint">Draws it.</param>
    /// <param name="volume">0.3 for what is heard all the time, 0.8 for a blow.</param>
    /// <param name="takes">Different recordings; whatever is heard often needs some.</param>
    /// <param name="type">How far it carries.</param>
    public void Add(
        string field, float length, Action<Sketch> paint, float volume = 0.5f, int takes = 1, AudioManager.AudioType type = default) =>
        recipes.Add(new Recipe($"{owner}/{field}", length, paint).Set(takes: takes, volume: volume, type: type));

    /// <summary>A step, or what stands for it. It carries into the next rooms: who comes is heard before he is seen.</summary>
    public void Pace(string field, float length, Action<Sketch> paint, float volume = 0.75f) =>
        Add(field, length, paint, volume, takes: 5, AudioManager.AudioType.LowFalloff);

    /// <summary>The same for what goes on and on. Its end and its start share some of it.</summary>
    public void Loop(string field, float length, Action<Sketch> paint, float volume = 0.5f, float overlap = 0.3f) =>
        recipes.Add(new Recipe($"{owner}/{field}", length, paint).Set(overlap: overlap, volume: volume));

    /// <summary>For other components of the same monster.</summary>
    public RecipePage For<T>() where T : Component => new(recipes, typeof(T).Name);
}
