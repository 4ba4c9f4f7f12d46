namespace Morvane;

/// <summary>
/// What is left of a used upgrade for some seconds: a whistle, a note for each part of its kind that the player has now, the
/// lid, which springs off, and the part itself, which jumps out of its tin.
/// </summary>
public sealed class ItemUpgradeParticleEffects : Component
{
    [Authored] public Transform part = null!;
    [Authored] public Transform lid = null!;
    public Particles[] particles = [];
    public Sound soundUse = new();
    public Sound soundNote = new();
    public float destroyTimer;

    private const float Lifetime = 5f;
    private const float JumpTime = 0.9f;
    private const float JumpHeight = 0.55f;
    private const float FirstNote = 0.35f;
    private const float NoteGap = 0.13f;
    private const int MostNotes = 12;

    /// <summary>Of the lid, and how it tumbles.</summary>
    private static readonly Vector3 spring = new(1.1f, 2.6f, 0.5f), tumbling = new(500f, 90f, 720f);

    /// <summary>A scale that never ends wrongly, in semitones.</summary>
    private static readonly int[] scale = [0, 2, 4, 7, 9];

    private Vector3 rest;
    private float noteTimer = FirstNote;
    private int notes;
    private int played;

    /// <summary>Leaves the tin, which is about to go.</summary>
    public void Release(int level)
    {
        notes = Math.Clamp(level, 1, MostNotes);
        Object.SetParent(null);
        Object.IsActive = true;
        soundUse.Play(Transform.Position);
        foreach (Particles burst in particles)
            burst.Play();
    }

    protected override void FirstFrame() => rest = part.LocalPosition;

    protected override void Update()
    {
        destroyTimer += Delta;
        if (destroyTimer > Lifetime)
        {
            Object.Destroy();
            return;
        }

        float way = MathF.Min(destroyTimer / JumpTime, 1f);
        part.LocalPosition = rest + new Vector3(0f, JumpHeight * MathF.Sin(way * MathF.PI * 0.6f), 0f);
        part.LocalAngles = new Vector3(0f, way * 720f, 0f);
        part.LocalScale = new Vector3(1f - way * way * way);
        lid.LocalPosition = rest + spring * destroyTimer - Vector3.UnitY * (4.9f * destroyTimer * destroyTimer);
        lid.LocalAngles = tumbling * destroyTimer;
        if (played < notes && CountDown(ref noteTimer))
            PlayNote();
    }

    private void PlayNote()
    {
        int step = scale[played % scale.Length] + 12 * (played / scale.Length);
        if (soundNote.Play(Transform.Position) is { } source)
            source.Pitch = MathF.Pow(2f, step / 12f);

        (noteTimer, played) = (NoteGap, played + 1);
    }
}
