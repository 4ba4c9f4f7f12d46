namespace Morvane;

/// <summary>Stands about in the show flat. Its head has turned whenever somebody looks again.</summary>
public sealed class ShopDummy : Component
{
    private const float LookInterval = 0.3f;
    private const float MostTurn = 110f;

    /// <summary>Farther off than the corner of the eye.</summary>
    private const float Unseen = 0.35f;

    [Authored] public Transform head = null!;

    private float timer;

    protected override void Update()
    {
        if (!Every(LookInterval, ref timer) || GameDirector.instance.MainCamera is not { } camera)
            return;

        Vector3 way = head.Position - camera.Transform.Position;
        if (way.LengthSquared() < 0.01f || Vector3.Dot(Vector3.Normalize(way), camera.Transform.Forward) > Unseen)
            return;

        Vector3 toPlayer = Transform.PointToLocal(camera.Transform.Position);
        float yaw = MathF.Atan2(toPlayer.X, toPlayer.Z) * 180f / MathF.PI;
        head.LocalAngles = new Vector3(0f, Math.Clamp(yaw, -MostTurn, MostTurn), 0f);
    }
}
