namespace Morvane.Tests;

public sealed class SoundTests : IDisposable
{
    private readonly PlayingScene scene = new();
    private readonly AudioClip second = new("second", 48_000, 48_000);

    public void Dispose() => scene.Dispose();

    [Fact]
    public void OneShotLivesAsLongAsItsClip()
    {
        var sound = new Sound { Sounds = [second], Pitch = 2f, PitchRandom = 0f };
        AudioSource source = sound.Play(new Vector3(1f, 2f, 3f))!;
        Assert.Equal(("second", new Vector3(1f, 2f, 3f)), (source.Object.Name, source.Transform.Position));

        scene.Run(0.46f);
        Assert.True(source.IsAlive());
        scene.Run(0.1f);
        Assert.False(source.IsAlive());
        Assert.Null(new Sound().Play(Vector3.Zero));
    }

    [Fact]
    public void PersistentSoundRingsOnInTheNextScene()
    {
        var sound = new Sound { Sounds = [second], Type = AudioManager.AudioType.Persistent, PitchRandom = 0f };
        AudioSource source = sound.Play(Vector3.Zero)!;
        scene.World.LoadScene("Main");
        scene.Run(0.5f);
        Assert.True(source.IsPlaying);
        scene.Run(0.7f);
        Assert.False(source.IsAlive());
    }

    [Fact]
    public void LoopFadesInAndOut()
    {
        scene.Worlds.FramesPerSecond = 50; // frames are counted here
        Sound loop = Loop();
        loop.StartTimeOverride = 0.5f;
        Drive(true, 0.02f);
        Assert.Equal((true, 0f), (loop.Source!.IsPlaying, loop.Source.Volume));
        Assert.Equal(0.5f, loop.Source.Position, 0.03f);
        Drive(true, 0.1f);
        Assert.Equal(0.1f, loop.Source.Volume, 0.001f);
        Drive(true, 2f);
        Assert.Equal(0.5f, loop.Source.Volume, 0.001f);
        Drive(false, 0.4f);
        Assert.Equal((true, 0.1f), (loop.Source.IsPlaying, MathF.Round(loop.Source.Volume, 3)));
        Drive(false, 0.2f);
        Assert.False(loop.Source.IsPlaying);

        void Drive(bool plays, float seconds)
        {
            for (float time = 0.01f; time < seconds; time += 0.02f)
            {
                loop.PlayLoop(plays, 1f, 1f);
                scene.Run(0.02f);
            }
        }
    }

    [Fact]
    public void RangeDoesNotShrinkFromPlayToPlay()
    {
        Sound sound = Loop();
        sound.FalloffMultiplier = 0.5f;
        float range = sound.Source!.MaxDistance;
        for (int play = 0; play < 3; play++)
            sound.Play(Vector3.Zero);

        Assert.Equal(range * 0.5f, sound.Source.MaxDistance * sound.Source.RangeFactor, 0.001f);
    }

    [Fact]
    public void LoopWithoutClipsIsSilent()
    {
        var loop = new Sound();
        loop.PlayLoop(true, 1f, 1f);
        loop.PlayLoop(true, 1f, 1f);
        Assert.Single(scene.Worlds.warnings);
    }

    /// <summary>How far the sound and a wall are, and whether it sounds dull and is heard less far.</summary>
    [Theory]
    [InlineData(10f, 5f, true)]
    [InlineData(10f, 12f, false)]
    [InlineData(10f, 10f, false)]
    [InlineData(25f, 40f, true)]
    public void WallsAndDistanceMuffle(float distance, float wall, bool isMuffled)
    {
        scene.World.Templates.Add("Wall", item =>
        {
            item.Tag = Tags.Wall;
            item.Add<BoxCollider>().Size = new Vector3(4f, 4f, 0.2f);
        });
        Vector3 ears = AudioListenerFollow.instance.Transform.Position;
        SceneObject barrier = scene.World.Create("Wall", ears + wall * Vector3.UnitZ);
        scene.Run(0.04f);
        Sound loop = Loop("Audio/Default");
        loop.Source!.Transform.Position = ears + distance * Vector3.UnitZ;
        float range = loop.Source.MaxDistance;
        loop.PlayLoop(true, 1f, 1f);
        scene.Run(0.3f);

        Assert.Equal(isMuffled ? range * 0.8f : range, loop.Source.MaxDistance, 0.01f);
        Assert.Equal(isMuffled ? 1000f : 22_000f, loop.Source.LowPass, 1f);
        if (wall > distance)
            return;

        barrier.Destroy();
        scene.Run(1.4f);
        Assert.Equal(22_000f, loop.Source.LowPass, 1f);
    }

    [Fact]
    public void ThingsInRoomsSoundOnlyNearTheEars()
    {
        scene.World.Templates.Add("Fireside", room => new RoomKit(room, 1).Noise("Hearth", 0f, 1f, 0f));
        Vector3 ears = AudioListenerFollow.instance.Transform.Position;
        SceneObject room = scene.World.Create("Fireside", ears + 30f * Vector3.UnitX);
        AudioSource source = room.FindBelow<AudioSource>()!;
        scene.Run(3f);
        Assert.False(source.IsPlaying);

        room.Transform.Position = ears + 2f * Vector3.UnitX;
        scene.Run(7f);
        Assert.Equal((true, 0.25f), (source.IsPlaying, source.Volume));
        room.Transform.Position = ears + 30f * Vector3.UnitX;
        scene.Run(7f);
        Assert.False(source.IsPlaying);
    }

    [Theory]
    [InlineData(0, -80f, -80f)]
    [InlineData(75, -6f, -3f)]
    [InlineData(100, 0f, 0f)]
    public void VolumeSettingSetsTheMixer(int setting, float least, float most)
    {
        DataDirector.instance.settingsValue[DataDirector.Setting.MusicVolume] = setting;
        scene.Run(0.02f);
        Assert.InRange(scene.World.Audio.GetExposed("MusicVolume"), least, most);
    }

    private Sound Loop(string template = "Thing")
    {
        SceneObject item = scene.World.Create(template);
        AudioSource source = item.Find<AudioSource>() ?? item.Add<AudioSource>();
        return new Sound { Sounds = [second], Source = source, VolumeRandom = 0f, PitchRandom = 0f, Doppler = 0f };
    }
}
