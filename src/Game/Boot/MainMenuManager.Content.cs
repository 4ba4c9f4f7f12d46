using System.Globalization;

namespace Morvane;

/// <summary>Brings newer texts and tables while the player watches. The game also fetches them by itself, behind his back.</summary>
public sealed partial class MainMenuManager
{
    private const double MegaByte = 1 << 20;

    /// <summary>Fetches all labels that the server names. They count from the next start on.</summary>
    public IEnumerator<Wait> PreloadResources(Action? onDone)
    {
        loadingText.Text = "Checking for updates...";
        RemoteContent? content = RemoteContent.Find(World);
        string[] labels = [];
        if (content is not null)
        {
            RemoteWork<bool> check = RemoteWork<bool>.Start(content.CheckAsync);
            yield return Wait.Until(() => check.IsDone);
            if (check.Value)
            {
                Log.Info($"UpdateCatalogs {content.Offer!.Mark}");
                loadingText.Text = "Updating catalogs...";
            }

            RemoteWork<string?> names = RemoteWork<string?>.Start(() => content.ReadAsync("labelconfig.txt"));
            yield return Wait.Until(() => names.IsDone);
            labels = names.Value?.Split(',') ?? [];
        }

        if (labels.Length == 0)
        {
            Log.Warning("No labels provided for downloading.", this);
            onDone?.Invoke();
            yield break;
        }

        yield return Wait.For(Download(content!, labels));
        content!.Accept();
        yield return Wait.Seconds(0.5f);
        onDone?.Invoke();
    }

    private IEnumerator<Wait> Download(RemoteContent content, string[] labels)
    {
        Log.Info("Starting preload...");
        Log.Info("Starting pre-download for labels: " + string.Join(", ", labels));
        long total = 0, finished = 0;
        foreach (string label in labels)
        {
            long size = content.MeasureMissing(label);
            if (size < 0)
                Log.Warning("Failed to get size for label: " + label, this);

            total += Math.Max(size, 0);
        }

        Log.Info(Format("Total size to download: {0:F2} MB", total / MegaByte));
        for (int i = 0; i < labels.Length; i++)
        {
            string label = labels[i];
            Log.Info("Downloading assets for label: " + label);
            long size = Math.Max(content.MeasureMissing(label), 1);
            RemoteWork<bool> download = RemoteWork<bool>.Start(() => content.FetchLabelAsync(label));
            while (!download.IsDone)
            {
                float share = (i + Math.Min(content.Fetched / (float)size, 1f)) / labels.Length;
                ShowProgress(share, Format(
                    "{0:F0}% - {1:F2} MB / {2:F2} MB", share * 100f, (content.Fetched + finished) / MegaByte, total / MegaByte));
                yield return Wait.NextFrame;
            }

            finished += content.Fetched;
            if (download.Value)
                Log.Info("Successfully downloaded assets for label: " + label);
            else
                Log.Warning("Failed to download assets for label: " + label, this);
        }

        ShowProgress(1f, Format("Load Complete! {0:F2} MB downloaded.", total / MegaByte));
        Log.Info("All assets downloaded successfully.");
    }

    /// <summary>As <see cref="LoadSceneAsync"/>, with a finer figure. Scenes come with the game: none is delivered.</summary>
    public IEnumerator<Wait> AddressableSceneAsync(string scene)
    {
        const float almost = 0.9f;
        for (SceneLoad load = World.LoadSceneInBackground(scene); !load.IsDone;)
        {
            float share = Math.Clamp(load.Progress / almost, 0f, 1f);
            ShowProgress(share, Format("{0:F2}%", share * 100f));
            yield return Wait.NextFrame;
        }
    }

    private static string Format(string text, params object[] values) => string.Format(CultureInfo.InvariantCulture, text, values);
}
