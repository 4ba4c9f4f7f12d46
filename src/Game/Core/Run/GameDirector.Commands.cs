namespace Morvane;

/// <summary>What the chat and the developers' tools may ask for.</summary>
public sealed partial class GameDirector
{
    public bool greenScreenActive;
    public Template? greenScreenPrefab;

    private SceneObject? greenScreen;
    private SceneObject? recordingDirector;

    /// <summary>Runs a command that was typed into the chat.</summary>
    public void Command(string command)
    {
        if (command.Equals("/cinematic", StringComparison.OrdinalIgnoreCase))
            CommandRecordingDirectorToggle();
        else if (command.Equals("/greenscreen", StringComparison.OrdinalIgnoreCase))
            CommandGreenScreenToggle();
    }

    public void CommandSetFPS(int fps) => World.Program.FrameCap = fps;

    /// <summary>Gives the camera to somebody who records a film, or takes it back.</summary>
    public void CommandRecordingDirectorToggle()
    {
        if (recordingDirector.IsAlive())
        {
            recordingDirector.Destroy();
            recordingDirector = null;
            FlashlightController.Instance.hideFlashlight = false;
        }
        else
        {
            recordingDirector = World.Templates.Find("Recording Director")?.Create();
        }
    }

    /// <summary>Puts a green wall behind everything, or takes it away.</summary>
    public void CommandGreenScreenToggle()
    {
        if (greenScreenActive)
            greenScreen?.Destroy();
        else
            greenScreen = greenScreenPrefab?.Create();

        HurtVignette.instance.Object.IsActive = greenScreenActive;
        greenScreenActive = !greenScreenActive;
    }

    /// <summary>With --dev, F9 leads into the next level.</summary>
    private void FollowDeveloperKeys()
    {
        if (World.Setup.IsDeveloper && World.Input.WentDown.Contains(DeviceKey.F9))
            RunManager.instance.ChangeLevel(true, false, RunManager.ChangeLevelType.RunLevel);
    }
}
