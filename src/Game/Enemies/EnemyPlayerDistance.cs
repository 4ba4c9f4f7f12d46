namespace Morvane;

/// <summary>How far the players are from an enemy.</summary>
public sealed class EnemyPlayerDistance : Component
{
    public Enemy Enemy = null!;
    [Authored] public Transform CheckTransform = null!;
    public bool LogicActive;
    public float PlayerDistanceLocal = 1000f;

    /// <summary>To the closest player who is alive.</summary>
    public float PlayerDistanceClosest = 1000f;

    protected override void Created() => Enemy = Object.Get<Enemy>();

    protected override void Enabled()
    {
        LogicActive = true;
        StartRoutine(Measure());
    }

    protected override void Disabled()
    {
        StopRoutines();
        LogicActive = false;
    }

    private IEnumerator<Wait> Measure()
    {
        while (true)
        {
            PlayerDistanceLocal = PlayerDistanceClosest = 999f;
            foreach (PlayerAvatar player in GameDirector.instance.PlayerList)
            {
                Vector3 eyes = player.PlayerVisionTarget.VisionTransform.Position;
                float distance = Vector3.Distance(CheckTransform.Position, eyes);
                if (player.isLocal)
                    PlayerDistanceLocal = distance;

                if (!player.isDisabled)
                    PlayerDistanceClosest = MathF.Min(PlayerDistanceClosest, distance);
            }

            yield return Wait.Seconds(0.25f);
        }
    }
}
