namespace Morvane.Tests;

/// <summary>A player on the tuning course, moved by keys. Nothing else of a level is there.</summary>
internal sealed class PlayerGym
{
    private readonly TestWorlds worlds;

    public PlayerGym(Lane lane)
    {
        worlds = new TestWorlds(Register);
        worlds[0].LoadScene("Gym");
        Start = TuningCourse.StartOf(lane);
        Player = worlds[0].FindAll<PlayerController>()[0];
        worlds.Run(0.1f); // the avatar joins its player
        Player.Transform.Position = Start;
        worlds.Run(0.6f, 60);
        Assert.True(Player.CollisionController.Grounded);
    }

    public PlayerController Player { get; }

    public Vector3 Start { get; }

    /// <summary>From the start, along the lane and up.</summary>
    public Vector3 Way => Player.Transform.Position - Start;

    public float Speed => Player.rb.Velocity.Z;

    public void Press(DeviceKey key) => worlds[0].Input.Press(key);

    public void Release(DeviceKey key) => worlds[0].Input.Release(key);

    public void Tap(DeviceKey key)
    {
        Press(key);
        Release(key);
    }

    /// <param name="seconds">How long.</param>
    /// <param name="watch">Called after each frame, with the time since the call.</param>
    public void Run(float seconds, Action<float>? watch = null)
    {
        const float Frame = 1f / 60f;
        for (float time = Frame; time < seconds + (Frame / 2f); time += Frame)
        {
            worlds[0].Tick(Frame);
            watch?.Invoke(time);
        }
    }

    private static void Register(World world)
    {
        Scenes.Register(world);
        world.Templates.Add("Scenes/Gym", gym =>
        {
            SceneObject rules = gym.Child("Rules");
            rules.Add<GameManager>();
            rules.Add<RunManager>();
            rules.Add<StatsManager>();
            rules.Add<SteamManager>();
            rules.Add<DataDirector>();
            rules.Add<AssetManager>();
            rules.Add<Materials>();
            var generator = rules.Add<LevelGenerator>();
            generator.LevelParent = generator.EnemyParent = generator.ItemParent = gym.Child("Level");
            generator.IsEnabled = false;
            generator.Generated = true;

            SceneObject camera = gym.Child("Camera");
            camera.Add<CameraAim>();
            camera.Add<CameraCrouchPosition>();
            camera.Add<CameraJump>();
            var director = gym.Child("Game Director").Add<GameDirector>();
            director.cameraPosition = camera.Transform;
            director.MainCamera = camera.Add<Camera>();
            director.currentState = GameDirector.gameState.Main;

            Players.Controls(gym);
            Players.Rig(gym);
            TuningCourse.Build(gym.Child("Course"));
        });
    }
}
