namespace Morvane;

/// <summary>Whether an enemy is in a room with players.</summary>
public sealed class EnemyPlayerRoom : Component
{
    [Authored] public RoomVolumeCheck RoomVolumeCheck = null!;
    public bool LogicActive;
    public bool SameAny;
    public bool SameLocal;

    protected override void Enabled()
    {
        LogicActive = true;
        StartRoutine(Compare());
    }

    protected override void Disabled()
    {
        StopRoutines();
        LogicActive = false;
    }

    private IEnumerator<Wait> Compare()
    {
        while (true)
        {
            SameAny = SameLocal = false;
            foreach (PlayerAvatar player in GameDirector.instance.PlayerList)
            {
                if (!SharesRoomWith(player))
                    continue;

                SameAny |= !player.isDisabled;
                SameLocal |= player.isLocal;
            }

            yield return Wait.Seconds(1f);
        }
    }

    private bool SharesRoomWith(PlayerAvatar player)
    {
        foreach (RoomVolume room in RoomVolumeCheck.CurrentRooms)
        {
            if (player.RoomVolumeCheck.CurrentRooms.Contains(room))
                return true;
        }

        return false;
    }
}
