namespace Morvane;

/// <summary>A puff wherever the picture is clicked.</summary>
public sealed class ShowFxWhenClicked : Component
{
    public List<Particles> particles = [];

    /// <summary>The last click, in the world.</summary>
    public Vector2 mousePos;

    public int indexParticle;

    /// <summary>Metres before the camera.</summary>
    public float distance = 1f;

    protected override void FirstFrame() => particles = Object.AllBelow<Particles>();

    protected override void Update()
    {
        if (!World.Canvas.PointerWentDown || particles.Count == 0)
            return;

        Camera view = GameDirector.instance.MainCamera;
        float height = 2f * distance * MathF.Tan(view.FieldOfView * (MathF.PI / 360f));
        Vector2 aside = (World.Input.Pointer - new Vector2(0.5f)) * new Vector2(height * CanvasWorld.Width / CanvasWorld.Height, height);
        Vector3 place = view.Transform.PointToWorld(new Vector3(aside, distance));
        mousePos = place.AsVector2();
        particles[indexParticle].Transform.Position = place;
        particles[indexParticle].Play();
        indexParticle = (indexParticle + 1) % particles.Count;
    }
}
