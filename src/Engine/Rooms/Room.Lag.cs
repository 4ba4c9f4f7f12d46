namespace Morvane.Engine;

public sealed partial class Room
{
    private readonly Queue<(double Due, byte[] Message, Delivery Delivery, int ViewId)> late = [];

    /// <summary>Seconds for which everything waits before it is sent: for trying out alone how a poor line feels.</summary>
    public float Lag { get; set; }

    private void Transmit(ReadOnlySpan<byte> message, Delivery delivery, int viewId)
    {
        if (Lag > 0f || late.Count > 0)
            late.Enqueue((world.RealTime + Lag, message.ToArray(), delivery, viewId));
        else
            line!.Send(message, delivery, viewId);
    }

    private void SendLate()
    {
        while (late.TryPeek(out var next) && next.Due <= world.RealTime)
        {
            late.Dequeue();
            line?.Send(next.Message, next.Delivery, next.ViewId);
        }
    }
}
