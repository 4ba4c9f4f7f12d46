namespace Morvane;

/// <summary>What the chat and the developers' tools may ask for.</summary>
public sealed partial class GameDirector
{
    public bool greenScreenActive;
    public Template? greenScreenPrefab;

    /// <summary>Runs a command that was typed into the chat.</summary>
    public void Command(string command)
    {
        if (command.Equals("/cinematic", StringComparison.OrdinalIgnoreCase))
            CommandRecordingDirectorToggle();
        else if (command.Equals("/greenscreen", StringComparison.OrdinalIgnoreCase))
            CommandGreenScreenToggle();
    }

    public void CommandSetFPS(int fps) => World.Program.FrameCap = fps;

    /// <summary>Gives a lamp and a clean picture to somebody who records a film, or takes them back.</summary>
    public void CommandRecordingDirectorToggle()
    {
        if (RecordingDirector.instance.IsAlive()) // it may be older than this scene
        {
            SceneObject rig = RecordingDirector.instance.Object;
            rig.IsActive = false; // or it would hide the flashlight once more in this frame
            rig.Destroy();
            FlashlightController.Instance?.hideFlashlight = false;
        }
        else
        {
            World.Templates.Find("Recording Director")?.Create();
        }
    }

    /// <summary>Hangs a green wall before the player, or takes it away.</summary>
    public void CommandGreenScreenToggle()
    {
        if (greenScreenActive)
            VideoGreenScreen.instance!.Object.Destroy();
        else
            greenScreenPrefab?.Create();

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
