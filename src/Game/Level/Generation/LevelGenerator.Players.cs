namespace Morvane;

/// <summary>Places the players.</summary>
public sealed partial class LevelGenerator
{
    /// <summary>Made for each player: what stays of a dead one, and the body of one who falls.</summary>
    public Template? deathHeadPrefab;
    public Template? tumblePrefab;

    private static readonly Vector3 farAway = new(0f, 3000f, 0f);

    private readonly List<SpawnPoint> spawnPoints = [];

    /// <summary>
    /// Places every player who has no place yet, and gives each a head and a body to fall with. Who comes late doesn't
    /// move the others.
    /// </summary>
    public void PlayerSpawn()
    {
        if (spawnPoints.Count == 0)
            FindSpawnPoints();

        List<PlayerAvatar> players = GameDirector.instance.PlayerList;
        for (int i = 0; i < players.Count; i++)
        {
            if (players[i].spawned)
                continue;

            SpawnPoint? point = spawnPoints.Find(point => !players.Exists(other => IsAt(other, point)))
                ?? (spawnPoints.Count > 0 ? spawnPoints[i % spawnPoints.Count] : null);
            players[i].Spawn(point?.Transform.Position ?? default, point?.Transform.Rotation ?? Quaternion.Identity);
        }

        if (MenuManager.IsMenuScene)
            return;

        foreach (PlayerAvatar player in players)
            AddSpareBodies(player);
    }

    /// <summary>Who has left makes room, and those after him stay where they are.</summary>
    private static bool IsAt(PlayerAvatar player, SpawnPoint point) =>
        player.spawned && player.spawnPosition == point.Transform.Position;

    private void FindSpawnPoints()
    {
        spawnPoints.AddRange(World.FindAll<SpawnPoint>());
        spawnPoints.Shuffle();
        spawnPoints.Sort(static (a, b) => a.row.CompareTo(b.row));
        if (spawnPoints.Exists(static point => point.debug))
            spawnPoints.RemoveAll(static point => !point.debug);

        if (spawnPoints.Count == 0)
            Log.Error($"Level '{Level.NarrativeName}' has no spawn point.", this);
    }

    private void AddSpareBodies(PlayerAvatar player)
    {
        if (deathHeadPrefab is not null && !player.playerDeathHead.IsAlive())
        {
            var head = World.Room.Create(deathHeadPrefab.Path, farAway).Get<PlayerDeathHead>();
            (head.playerAvatar, player.playerDeathHead) = (player, head);
        }

        if (tumblePrefab is not null && !player.tumble.IsAlive())
        {
            var body = World.Room.Create(tumblePrefab.Path, farAway).Get<PlayerTumble>();
            (body.playerAvatar, player.tumble) = (player, body);
        }
    }
}
