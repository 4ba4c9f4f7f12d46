namespace Morvane;

/// <summary>
/// A random number that is the same for every player. Ask again every frame until it has been received.
/// </summary>
public sealed partial class SyncedEventRandom : Component
{
    public float resultRandomRangeFloat;
    public int resultRandomRangeInt;
    public bool resultReceivedRandomRangeFloat;
    public bool resultReceivedRandomRangeInt;

    public void RandomRangeFloat(float min, float max)
    {
        if (World.Room.IsMaster)
            SendRandomRangeFloatRPC(RpcTarget.All, World.Random.Range(min, max));
    }

    public void RandomRangeInt(int min, int max)
    {
        if (World.Room.IsMaster)
            SendRandomRangeIntRPC(RpcTarget.All, World.Random.Range(min, max));
    }

    [Rpc(RpcSender.Master)]
    private void RandomRangeFloatRPC(float result) =>
        (resultRandomRangeFloat, resultReceivedRandomRangeFloat) = (result, true);

    [Rpc(RpcSender.Master)]
    private void RandomRangeIntRPC(int result) => (resultRandomRangeInt, resultReceivedRandomRangeInt) = (result, true);
}
