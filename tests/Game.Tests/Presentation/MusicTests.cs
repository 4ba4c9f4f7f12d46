namespace Morvane.Tests;

public sealed class MusicTests : IDisposable
{
    private readonly PlayingScene scene = new();

    public void Dispose() => scene.Dispose();

    /// <summary>How loud the music of fear becomes, as a share of its track.</summary>
    [Theory]
    [InlineData(4f, false, false, false, 0f)]
    [InlineData(4f, false, false, true, 1f)]
    [InlineData(9.5f, false, true, false, 0.5f)]
    [InlineData(9.5f, true, false, false, 1f)]
    [InlineData(16f, false, true, true, 0f)]
    public void MusicSwellsWithTheMonster(float distance, bool isOnScreen, bool isInSight, bool isInRoom, float share)
    {
        Enemy monster = Monster(distance, isOnScreen, isInRoom);
        Vector3 eyes = GameDirector.instance.MainCamera.Transform.Position;
        monster.CenterTransform.Position = eyes + new Vector3(0f, 40f, 0f); // above the course
        MusicEnemyNear music = MusicEnemyNear.instance!;
        if (!isInSight)
        {
            scene.World.Templates.Add("Roof", roof => roof.Add<BoxCollider>().Size = new Vector3(5f, 0.2f, 5f));
            scene.World.Create("Roof", eyes + new Vector3(0f, 20f, 0f));
        }

        scene.Run(12f);

        Assert.Equal(share * music.CurrentTrack!.Volume, music.Volume, 0.01f);
        Assert.Equal(share > 0f, music.Source.IsPlaying);
    }

    [Fact]
    public void ShockComesOncePerSighting_AndDucksTheOtherMusic()
    {
        MusicEnemyNear near = MusicEnemyNear.instance!;
        MusicEnemySighting sighting = MusicManager.Instance.MusicEnemySighting;
        (sighting.Cooldown, sighting.ActiveTime) = (2f, 1f);
        Enemy monster = Monster(5f, isOnScreen: true, isInRoom: true);
        scene.Run(0.6f);
        Assert.Equal((true, 2f), (sighting.Active, sighting.CooldownTimer));
        Assert.True(near.LowerMultiplier < 0.5f);

        scene.Run(4f);
        Assert.Equal((false, 2f), (sighting.Active, sighting.CooldownTimer)); // it still stands there
        monster.OnScreen.OnScreenLocal = false;
        scene.Run(2.1f);
        monster.OnScreen.OnScreenLocal = true;
        scene.Run(0.1f);
        Assert.True(sighting.Active);
    }

    [Fact]
    public void RoomsBlendTheirAnswerAndTheirAir()
    {
        AudioWorld mixer = scene.World.Audio;
        var air = new LevelAmbience { loopClip = new AudioClip("air", 48_000, 48_000), loopVolume = 0.5f };
        LevelGenerator.Instance.Level = new Level { AmbiencePresets = [air] };
        AmbienceLoop.instance!.Setup();
        scene.World.Templates.Add("Room", item =>
        {
            var room = item.Add<RoomVolume>();
            room.ReverbPreset = new ReverbPreset { decayTime = 3f };
            room.RoomAmbience = new RoomAmbience { volume = 0.4f };
        });
        PlayerAvatar.instance.RoomVolumeCheck.PauseCheckTimer = 100f;
        PlayerAvatar.instance.RoomVolumeCheck.CurrentRooms = [scene.World.Create("Room").Get<RoomVolume>()];

        scene.Run(0.5f);
        Assert.Equal(2f, mixer.GetExposed("ReverbDecayTime"), 0.1f);
        Assert.Equal(0.1f, AmbienceLoop.instance.source.Volume, 0.01f);
        scene.Run(0.7f);
        Assert.Equal(3f, mixer.GetExposed("ReverbDecayTime"));
        Assert.Equal(0.2f, AmbienceLoop.instance.source.Volume, 0.001f);
    }

    /// <summary>A monster whose own parts sleep, so that it stays as it was made.</summary>
    private Enemy Monster(float distance, bool isOnScreen, bool isInRoom)
    {
        SceneObject item = scene.World.Create("Thing");
        item.IsActive = false;
        var enemy = item.Add<Enemy>();
        enemy.CenterTransform = item.Child("Middle").Transform;
        (enemy.PlayerDistance, enemy.OnScreen, enemy.PlayerRoom) =
            (item.Add<EnemyPlayerDistance>(), item.Add<EnemyOnScreen>(), item.Add<EnemyPlayerRoom>());
        (enemy.EnemyNearMusic, enemy.SightingStinger, enemy.CurrentState) = (true, true, EnemyState.Roaming);
        enemy.PlayerDistance.PlayerDistanceLocal = distance;
        (enemy.OnScreen.OnScreenLocal, enemy.PlayerRoom.SameLocal) = (isOnScreen, isInRoom);
        (enemy.EnemyParent, enemy.Controller) = (item.Add<EnemyParent>(), item.Add<EnemyAnimal>());
        enemy.OnScreen.Enemy = enemy; // it never wakes, and finds nobody by itself
        enemy.EnemyParent.Enemy = enemy;
        EnemyDirector director = EnemyDirector.instance ?? scene.World.Create("Thing").Add<EnemyDirector>();
        director.enemiesSpawned.Add(enemy.EnemyParent);
        return enemy;
    }
}
