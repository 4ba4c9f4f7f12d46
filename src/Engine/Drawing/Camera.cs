namespace Morvane.Engine;

/// <summary>
/// An eye of the world. Without a target it sees the main picture. A disabled one keeps its last picture.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Degrees from the lower to the upper edge.</summary>
    public float FieldOfView { get; set; } = 70f;

    public float Near { get; set; } = 0.05f;

    public float Far { get; set; } = 50f;

    public Color Background { get; set; } = Color.Black;

    /// <summary>Draws over the picture of the cameras before it.</summary>
    public bool IsOverlay { get; set; }

    /// <summary>Cameras draw from low to high.</summary>
    public int DrawOrder { get; set; }

    /// <summary>The layers that it sees.</summary>
    public int Mask { get; set; } = ~0;

    /// <summary>The picture that it draws into; null for the main one.</summary>
    public RenderPicture? Target { get; set; }

    /// <summary>
    /// From the world to the picture: x and y from 0 at the lower left corner to 1, z is the depth in metres, negative
    /// behind the camera.
    /// </summary>
    public Vector3 Project(Vector3 point)
    {
        Vector3 seen = Transform.DirectionToLocal(point - Transform.Position);
        RenderPicture picture = Target ?? World.Scenery.Picture;
        float aspect = picture.Width / (float)picture.Height;
        float height = MathF.Tan(FieldOfView * (MathF.PI / 360f)) * MathF.Max(MathF.Abs(seen.Z), 1e-4f);
        return new Vector3(seen.X / (height * aspect) * 0.5f + 0.5f, seen.Y / height * 0.5f + 0.5f, seen.Z);
    }
}

/// <summary>A picture that cameras draw into and that canvases and materials can show.</summary>
public sealed class RenderPicture(string name, int width, int height)
{
    public string Name { get; } = name;

    /// <summary>The renderer makes it anew only when the size changes.</summary>
    public int Width { get; set; } = width;

    public int Height { get; set; } = height;
}
