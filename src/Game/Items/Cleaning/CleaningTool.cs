namespace Morvane;

/// <summary>What all cleaning tools share: they follow the hand, and are heard as they come and go.</summary>
public abstract class CleaningTool : Component
{
    /// <summary>All of the tool.</summary>
    [Authored] public Transform FollowTransform = null!;

    /// <summary>What is held.</summary>
    [Authored] public Transform ParentTransform = null!;
    public Sound IntroSound = new();
    public Sound OutroSound = new();
    public bool OutroAudioPlay = true;

    protected static ToolController Controller => ToolController.instance;

    /// <summary>How hard the view shakes as the tool comes and goes.</summary>
    protected virtual float Weight => 2f;

    protected static void Shake(float strength, float time = 0.25f) => GameDirector.instance.CameraShake.Shake(strength, time);

    protected override void FirstFrame()
    {
        IntroSound.Play(FollowTransform.Position);
        Shake(Weight);
        Follow();
    }

    /// <summary>To be called at the end of each frame's work.</summary>
    protected void Follow()
    {
        if (OutroAudioPlay && !Controller.ToolHide.Active)
        {
            OutroAudioPlay = false;
            OutroSound.Play(FollowTransform.Position);
            Shake(Weight);
            PutAway();
        }

        FollowTransform.SetPose(Controller.ToolFollow.Position, Controller.ToolFollow.Rotation);
        FollowTransform.LocalScale = Controller.ToolHide.Transform.LocalScale;
        ParentTransform.SetPose(Controller.ToolTargetParent.Position, Controller.ToolTargetParent.Rotation);
    }

    protected virtual void PutAway() { }
}
