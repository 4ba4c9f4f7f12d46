namespace Morvane;

/// <summary>Gives a new player the delivered files that were packed with the game, so that he needn't fetch them.</summary>
public sealed class CacheCopyManager : Component
{
    /// <summary>Where the packed files lie. As they will in the player's folder.</summary>
    public string source = Path.Combine(AppContext.BaseDirectory, "CacheCopy", "Android");

    public void InitCacheCopy()
    {
        if (!Directory.Exists(Path.Combine(World.Data.Path, DeliveredFolder.Name)))
            CopyStreamingAssetsToPersistent();
    }

    public void CopyStreamingAssetsToPersistent()
    {
        Log.Info("CopyStreamingAssetsToPersistent");
        if (World.Data.Path.Length == 0 || !Directory.Exists(source))
            return;

        foreach (string file in Directory.GetFiles(source, "*", SearchOption.AllDirectories))
        {
            string target = Path.Combine(World.Data.Path, Path.GetRelativePath(source, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target, overwrite: true);
        }

        Log.Info("CacheCopy 目录已复制到 persistentDataPath");
    }
}
