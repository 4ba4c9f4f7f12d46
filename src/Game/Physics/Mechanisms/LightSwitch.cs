namespace Morvane;

/// <summary>Switches the lamps around it, for everybody. A hand on it is enough.</summary>
public sealed partial class LightSwitch : Component
{
    public float reach = 8f;
    public bool isOn = true;
    [Authored] public Transform lever = null!;
    public Sound soundOn = new();
    public Sound soundOff = new();

    private readonly List<PropLight> lamps = [];

    /// <summary>Bound to what the player holds. Runs on the master.</summary>
    public void Press() => SendSwitchRPC(RpcTarget.All, !isOn);

    [Rpc(RpcSender.Master)]
    private void SwitchRPC(bool on)
    {
        isOn = on;
        (on ? soundOn : soundOff).Play(Transform.Position);
        lever.LocalAngles = new Vector3(on ? 0f : 50f, 0f, 0f);
        if (lamps.Count == 0)
            FindLamps();

        foreach (PropLight lamp in lamps)
        {
            if (lamp.IsAlive() && !lamp.turnedOff)
                lamp.Object.IsActive = on;
        }
    }

    private void FindLamps()
    {
        foreach (PropLight lamp in World.FindAll<PropLight>())
        {
            if (Vector3.Distance(lamp.Transform.Position, Transform.Position) < reach)
                lamps.Add(lamp);
        }
    }
}
