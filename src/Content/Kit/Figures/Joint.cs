namespace Morvane.Content;

/// <summary>
/// A bone that moves. A spring draws its angles to <see cref="Target"/>, so that every pose has weight and overshoot.
/// </summary>
public sealed class Joint
{
    internal Joint(Joint? parent, Vector3 place) => (Parent, Offset) = (parent, place);

    public Joint? Parent { get; }

    /// <summary>From the parent, in the rest pose.</summary>
    public Vector3 Offset { get; internal set; }

    /// <summary>Degrees that the spring aims at. Set it anew in each frame.</summary>
    public Vector3 Target { get; set; }

    /// <summary>Degrees now, and degrees a second.</summary>
    public Vector3 Angles { get; set; }
    public Vector3 Speed { get; set; }

    /// <summary>Metres away from the rest place.</summary>
    public Vector3 Shift { get; set; }

    /// <summary>Also stretches the joints that it carries.</summary>
    public Vector3 Size { get; set; } = Vector3.One;

    /// <summary>Swings a second: a jaw has 7 to 12, a soft neck 2 to 3, a heavy body about 1.</summary>
    public float Stiffness { get; set; } = 5f;

    /// <summary>1 has no overshoot.</summary>
    public float Damping { get; set; } = 0.55f;

    /// <summary>From the joint to the world.</summary>
    public Matrix4x4 World { get; internal set; } = Matrix4x4.Identity;

    /// <summary>Where the joint is in the world.</summary>
    public Vector3 Place => World.Translation;

    /// <summary>A clip holds the joint there for this frame.</summary>
    internal Vector3? Posed { get; set; }

    /// <summary>A limb or a chain has put the joint there for this frame.</summary>
    internal Matrix4x4? Held { get; set; }

    /// <summary>Holds an angle for this frame, whatever the figure itself would do.</summary>
    public void Pose(Vector3 degrees) => Posed = degrees;

    /// <summary>How the joint is turned in the world, without any stretching.</summary>
    public Quaternion Rotation
    {
        get
        {
            Vector3 x = Vector3.Normalize(new Vector3(World.M11, World.M12, World.M13));
            Vector3 y = Vector3.Normalize(new Vector3(World.M21, World.M22, World.M23));
            Vector3 z = Vector3.Cross(x, y);
            return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(new Matrix4x4(
                x.X, x.Y, x.Z, 0f, y.X, y.Y, y.Z, 0f, z.X, z.Y, z.Z, 0f, 0f, 0f, 0f, 1f)));
        }
    }

    /// <summary>Stable at any length of a frame.</summary>
    internal void Swing(float delta)
    {
        float pull = Stiffness * MathF.Tau;
        float resistance = 1f + (2f * delta * Damping * pull);
        Vector3 aim = Posed ?? Target;
        Speed = (Speed + (delta * pull * pull * (aim - Angles))) / (resistance + (delta * delta * pull * pull));
        Angles += delta * Speed;
        (Posed, Held) = (null, null);
    }

    internal void Follow(in Matrix4x4 root)
    {
        if (Held is { } held)
        {
            World = held;
            return;
        }

        Vector3 radians = Angles * (MathF.PI / 180f);
        World = Matrix4x4.CreateScale(Size)
            * Matrix4x4.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z)
            * Matrix4x4.CreateTranslation(Offset + Shift)
            * (Parent?.World ?? root);
    }
}
