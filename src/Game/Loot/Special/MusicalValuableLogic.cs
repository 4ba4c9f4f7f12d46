namespace Morvane;

/// <summary>An instrument that sings where it is grabbed. A held note bends with the pull of the beam.</summary>
public sealed partial class MusicalValuableLogic : SpecialValuable
{
    /// <summary>The ends of the keyboard, from low to high.</summary>
    [Authored] public Transform musicKeysStart = null!;
    [Authored] public Transform musicKeysEnd = null!;
    public float volume = 0.25f;

    /// <summary>How much louder the lowest key is.</summary>
    public float lowKeyAmpAmount;
    public bool hasPitchShift;

    /// <summary>By how much a pull raises a note at most.</summary>
    public float pitchShiftAmount = 1f;

    /// <summary>Keys that share a note, each a little higher than the last.</summary>
    public int numberOfOctaves = 6;
    public List<Sound> musicKeys = [];
    [Authored] public PhysGrabObjectGrabArea grabArea = null!;
    public int numberOfKeys = 108;
    public Dictionary<AudioSource, PhysGrabber> currentlyPlayedKeys = [];
    public bool grabbedByLocalPlayer;

    /// <summary>What sinks when a key is struck, from low to high.</summary>
    public Transform[] keyMeshes = [];

    /// <summary>The upper jaw.</summary>
    public Transform? lid;

    private const float HeardAt = 25f;
    private const float SemiTone = 0.05f;
    private const float Depth = 9f;
    private const float Gape = 11f;

    private float[] sunk = [];
    private float open;
    private Vector3 lidRest;

    /// <summary>Strikes the key at which the latest holder has begun to hold it.</summary>
    public void MusicKeyPressed()
    {
        if (IsMaster && grabArea.GetLatestGrabber()?.physGrabber is { } holder && holder.IsAlive())
            SendMusicKeyPressedRPC(RpcTarget.All, KeyAt(holder.physGrabPoint.Position), holder);
    }

    /// <summary>Beyond either end it is the last key.</summary>
    public int KeyAt(Vector3 place)
    {
        Vector3 way = musicKeysEnd.Position - musicKeysStart.Position;
        float length = way.Length();
        float along = Vector3.Dot(place - musicKeysStart.Position, way / length);
        return Math.Clamp((int)MathF.Floor(along / (length / numberOfKeys)), 0, numberOfKeys - 1);
    }

    protected override void FirstFrame()
    {
        base.FirstFrame();
        numberOfKeys = musicKeys.Count * numberOfOctaves;
        sunk = new float[keyMeshes.Length];
        lidRest = lid?.LocalAngles ?? default;
    }

    protected override void Update()
    {
        MoveMouth();
        if (!hasPitchShift)
            return;

        bool isHeld = PhysGrabber.instance is { } own && own.IsAlive() && own.grabbed && own.grabbedPhysGrabObject == physGrabObject;
        if (grabbedByLocalPlayer && !isHeld)
            SendUpdateGrabbedByThisPhysGrabberGrabReleaseRPC(RpcTarget.All, PhysGrabber.instance);

        grabbedByLocalPlayer = isHeld;
        Bend();
    }

    private void Bend()
    {
        const int Held = 20;
        foreach ((AudioSource note, PhysGrabber holder) in currentlyPlayedKeys)
        {
            if (!note.IsAlive() || !note.IsPlaying || !holder.IsAlive())
            {
                currentlyPlayedKeys.Remove(note); // its source may play something else by now
                continue;
            }

            float pull = (holder.physGrabPointPullerPosition - holder.physGrabPoint.Position).Length();
            float strength = MathF.Min(pull, holder.forceMax) * 10f / holder.forceMax;
            note.Pitch = Easing.Ease(note.Pitch, Math.Clamp(strength + 1f, 1f, 1f + pitchShiftAmount), 10f, Delta);
            note.Priority = Held;
        }
    }

    private void Play(int key, PhysGrabber holder)
    {
        const int Quiet = 225;
        if (numberOfKeys <= 0 || (uint)key >= (uint)numberOfKeys)
            return;

        int shared = numberOfKeys / musicKeys.Count;
        int block = key / shared;
        Sound note = musicKeys[block % musicKeys.Count];
        note.Volume = volume * (1f + (lowKeyAmpAmount * Math.Clamp(1f - (key / MathF.Max(numberOfKeys - 1f, 1f)), 0f, 1f)));
        note.Pitch = 1f + (SemiTone * (key - (block * shared)));
        if (key / shared < sunk.Length)
            sunk[key / shared] = 1f;

        open = 1f;
        if (note.Play(physGrabObject.midPoint) is not { } source)
            return;

        source.Priority = Quiet;
        if (hasPitchShift)
            currentlyPlayedKeys[source] = holder;
    }

    /// <summary>The struck tooth rises again, and the jaw shuts slowly.</summary>
    private void MoveMouth()
    {
        for (int i = 0; i < sunk.Length; i++)
        {
            if (sunk[i] <= 0f)
                continue;

            sunk[i] = MathF.Max(sunk[i] - (2f * Delta), 0f);
            keyMeshes[i].LocalAngles = new Vector3(Depth * sunk[i], 0f, 0f);
        }

        if (open <= 0f || lid is null)
            return;

        open = MathF.Max(open - (0.5f * Delta), 0f);
        float tremble = 0.15f * MathF.Sin((float)(World.Time * 34.0 % MathF.Tau));
        lid.LocalAngles = lidRest - new Vector3(Gape * open * (1f + tremble), 0f, 0f);
    }

    [Rpc(RpcSender.Master)]
    private void MusicKeyPressedRPC(int key, PhysGrabber holder)
    {
        Play(key, holder);
        CallMonsters(HeardAt);
    }

    /// <summary>Lets go of the first note that this beam holds.</summary>
    [Rpc(RpcSender.Anyone, "ends his own note")]
    private void UpdateGrabbedByThisPhysGrabberGrabReleaseRPC([SendersOwn] PhysGrabber holder)
    {
        const int Fading = 50;
        foreach ((AudioSource note, PhysGrabber player) in currentlyPlayedKeys)
        {
            if (player != holder)
                continue;

            note.Priority = Fading;
            currentlyPlayedKeys.Remove(note);
            return;
        }
    }
}
