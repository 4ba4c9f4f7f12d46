namespace Morvane.Tests;

/// <summary>A world with a floor, into which tests put bodies.</summary>
internal sealed class PhysicsStage
{
    private readonly TestWorlds worlds = new(_ => { });
    private int built;

    public PhysicsStage(bool hasFloor = true)
    {
        if (hasFloor)
            Floor = Fixed(new Vector3(0f, -0.5f, 0f), new Vector3(100f, 1f, 100f));
    }

    public World World => worlds[0];

    public PhysicsWorld Physics => World.Physics;

    public BoxCollider Floor { get; } = null!;

    public SceneObject Build(Vector3 position, Action<SceneObject> build)
    {
        string path = $"Part {++built}";
        World.Templates.Add(path, build);
        return World.Create(path, position);
    }

    public BoxCollider Fixed(Vector3 position, Vector3 size, int layer = 0) => Build(position, item =>
    {
        item.Layer = layer;
        item.Add<BoxCollider>().Size = size;
    }).Get<BoxCollider>();

    public Rigidbody Box(Vector3 position, float size, float mass = 1f, PhysicsMaterial? material = null) =>
        Box(position, new Vector3(size), mass, material);

    public Rigidbody Box(Vector3 position, Vector3 size, float mass = 1f, PhysicsMaterial? material = null) =>
        Build(position, item =>
        {
            item.Add<Rigidbody>().Mass = mass;
            BoxCollider box = item.Add<BoxCollider>();
            (box.Size, box.Material) = (size, material);
        }).Get<Rigidbody>();

    public void Run(float seconds, Action? eachStep = null)
    {
        for (int step = 0; step < MathF.Round(seconds * 50f); step++)
        {
            eachStep?.Invoke();
            worlds.Run(0.02f);
        }
    }

    public void Frame(float seconds) => World.Tick(seconds);

    public static void Near(Vector3 expected, Vector3 actual, float most = 0.01f) =>
        Assert.True(Vector3.Distance(expected, actual) < most, $"expected {expected}, was {actual}");
}

/// <summary>Notes what its object touches.</summary>
internal sealed class Feeler : Component
{
    public readonly List<string> log = [];
    public readonly List<Contact> contacts = [];
    public Action? onTouch;

    protected override void OnContact(in Contact contact)
    {
        contacts.Add(contact);
        Note(contact.Phase, contact.OtherObject);
    }

    protected override void OnTrigger(in TriggerTouch touch) => Note(touch.Phase, touch.OtherObject);

    private void Note(TouchPhase phase, SceneObject other)
    {
        if (phase != TouchPhase.Stay)
            log.Add($"{phase} {other.Name}");

        onTouch?.Invoke();
    }
}
