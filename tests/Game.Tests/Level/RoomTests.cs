namespace Morvane.Tests;

public sealed class RoomTests
{
    public static TheoryData<string> Names =>
        [.. WithTwins(Manor.Rooms.Concat(IceStation.Rooms).Concat(LastStop.Rooms)).Select(static plan => plan.Name)];

    public static TheoryData<string> Paths =>
    [
        "Manor/Start Room/Drive", "IceStation/Start Room/Dock",
        .. WithTwins(Manor.Rooms).Select(static plan => "Manor/Modules/" + plan.Name),
        .. WithTwins(IceStation.Rooms).Select(static plan => "IceStation/Modules/" + plan.Name),
        "Shop/Start Room/Forecourt", .. WithTwins(LastStop.Rooms).Select(static plan => "Shop/Modules/" + plan.Name),
    ];

    /// <summary>Doors, hiding places and valuables can be reached, loose things stay where they were put, and the room keeps to
    /// what the game can afford.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void RoomsCanBePlayed(string name)
    {
        List<string> faults = [];
        var stage = new HandStage();
        (RoomPlan plan, RoomTheme theme) = Find(name, stage.World);

        SceneObject room = stage.Build(
            new Vector3(0f, 20f, 0f), room => faults = theme.Draw(plan, room).FindFaults());

        Assert.Empty(faults);
        Assert.InRange(room.FindChild("Shapes")!.Get<Model>().Mesh!.Indices.Count / 3, 1, 15000);
        Assert.InRange(room.AllBelow<Light>().Count(static light => light.IsFixed), 0, 4);
        List<PhysGrabObject> things = room.AllBelow<PhysGrabObject>();
        List<Vector3> places = things.ConvertAll(static thing => thing.Transform.Position);
        Assert.InRange(things.Count, 0, 12);
        Assert.InRange(
            room.AllBelow<Collider>().Count - things.Sum(static thing => thing.Object.AllBelow<Collider>().Count), 6,
            70);

        List<Collider> near = [];
        foreach (ValuableVolume volume in room.AllBelow<ValuableVolume>())
        {
            Vector3 space = RoomKit.SpaceOf(volume.VolumeType);
            Vector3 middle = volume.Transform.PointToWorld(new Vector3(0f, space.Y + 0.2f, space.Z) / 2f);
            stage.World.Physics.OverlapBox(middle, space * 0.45f, volume.Transform.Rotation, near, 1 << Layers.Default);
            Assert.False(
                near.Exists(static solid => solid is HullCollider { Body: null }), $"{volume.Object.Name} is buried at {middle:0.0}");
            Assert.All(things, thing =>
            {
                Vector3 place = Vector3.Abs(
                    volume.Transform.PointToLocal(thing.Transform.Position) - new Vector3(0f, space.Y, space.Z) / 2f);
                Vector3 free = place - space / 2f;
                Assert.False(
                    free.X < 0.15f && free.Y < 0f && free.Z < 0.15f,
                    $"{thing.Object.Name} stands where a valuable goes");
            });
        }

        stage.Run(1.5f);
        for (int i = 0; i < things.Count; i++)
        {
            Vector3 moved = things[i].Transform.Position - places[i];
            Assert.True(
                moved.Length() < 0.15f,
                $"{things[i].Object.Name} at {places[i] - new Vector3(0f, 20f, 0f):0.0} moved by {moved:0.00}");
        }

        Assert.All(room.AllBelow<PhysGrabHinge>().Where(static hinge => hinge.Object.Parent!.Name is "Chest" or "Cupboard"), hinge =>
            Assert.False(IsBarred(hinge), $"{hinge.Object.Name} of {hinge.Object.Parent!.Name} opens into something"));
    }

    /// <summary>A wing or a lid passes through what doesn't move, so nothing may stand where it opens.</summary>
    private static bool IsBarred(PhysGrabHinge hinge)
    {
        List<Collider> near = [];
        (HingeJoint joint, PhysGrabObject leaf) = (hinge.joint!, hinge.physGrabObject);
        for (float share = 0.2f; share < 1.1f; share += 0.2f)
        {
            float angle = float.DegreesToRadians(share * (joint.MinAngle + joint.MaxAngle));
            Quaternion turn = hinge.restRotation * Quaternion.CreateFromAxisAngle(joint.Axis, angle);
            Vector3 middle = hinge.hingePoint.Position + Vector3.Transform(leaf.midPointOffset - joint.Anchor, turn);
            hinge.World.Physics.OverlapBox(middle, leaf.boundingBox * 0.47f, turn, near, 1 << Layers.Default);
            if (near.Exists(solid => solid.Object.Parent != hinge.Object.Parent))
                return true;
        }

        return false;
    }

    /// <summary>Nobody walks through what he sees, whatever shows a gap below it hides who crawls in, what nobody can carry doesn't
    /// look loose, and a cart gets through where its driver walks from door to door.</summary>
    [Theory]
    [MemberData(nameof(Paths))]
    public void RoomsAreWhatTheyLook(string path)
    {
        var stage = new HandStage();
        SceneObject place = stage.World.Create("Level/" + path, new Vector3(0f, 20f, 0f));
        SceneObject room = place.FindChild("Room") ?? place;
        stage.Act(() =>
        {
            var survey = new RoomSurvey(room);
            if (path.Contains("/Modules/", StringComparison.Ordinal) && !path.StartsWith("Shop", StringComparison.Ordinal))
            {
                Assert.Empty(survey.FindTightGaps());
                List<string> traps = survey.FindCartTraps();
                Assert.True(traps.Count == 0, string.Join('\n', traps));
            }

            Assert.Empty(survey.FindFaults());
            Assert.True(survey.HasCover || !IsNormal(path), "There is nothing to hide under.");

            room.AllBelow<ModulePropSwitch>().ForEach(static door =>
                (door.ConnectedParent.IsActive, door.NotConnectedParent.IsActive) = (false, true));
            room.AllBelow<ValuablePropSwitch>().ForEach(static choice => choice.PropParent.IsActive = true);
            var filled = new RoomSurvey(room);
            Assert.Empty(filled.FindFaults());
            Assert.Empty(filled.FindLooseLooks());
            if (!path.Contains("/Infirmary", StringComparison.Ordinal)) // there a hose stands up from a cupboard
                Assert.Empty(filled.FindFalseFinds());
        });
    }

    /// <summary>Later copies of a room show the meshes of the first, so all else about them must be the same too.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void CopiesOfARoomShareItsMeshes(string name)
    {
        var stage = new HandStage();
        (RoomPlan plan, RoomTheme theme) = Find(name, stage.World);

        SceneObject first = stage.Build(new Vector3(0f, 20f, 0f), room => theme.Draw(plan, room));
        SceneObject second = stage.Build(new Vector3(0f, 40f, 0f), room => theme.Draw(plan, room));

        Assert.Equal(Describe(first), Describe(second));
    }

    [Theory]
    [InlineData(0.15f, 0f)]
    [InlineData(1f, 1f)]
    public void AHeapIsSolidAboveAnAnkle(float height, float felt)
    {
        var stage = new HandStage();
        stage.Build(new Vector3(10f, 0f, 0f), room => new RoomKit(room, 1).Heap(0f, 0f, 2f, 2f, height, Looks.Snow));

        Assert.Equal(felt, HeightAt(10f), 0.05f);
        Assert.InRange(HeightAt(11.3f), felt * 0.2f - 0.01f, felt * 0.7f + 0.01f);

        float HeightAt(float x) =>
            stage.World.Physics.Ray(new Vector3(x, 3f, 0f), -Vector3.UnitY, 4f, out RayHit hit) ? hit.Point.Y : -1f;
    }

    [Fact]
    public void NobodyWalksUpASnowBankOutOfTheMonstersReach()
    {
        using TestGame game = new TestGame("IceStation").Begin();
        PlayerController.instance.Transform.Position = new Vector3(1f, 0.05f, -12f);
        game.Run(0.2f);
        game.LookAt(new Vector3(1f, 1.5f, -20f));
        game.Hold(DeviceKey.W, 3f);

        Assert.InRange(TestGame.Feet.Z, -14.5f, -13f);
        Assert.InRange(TestGame.Feet.Y, 0f, 0.8f);
    }

    private static bool IsNormal(string path) => WithTwins(Manor.Rooms.Concat(IceStation.Rooms).Concat(LastStop.Rooms))
        .Any(plan => plan.Type == Module.Type.Normal && path.EndsWith("/" + plan.Name, StringComparison.Ordinal));

    private static IEnumerable<RoomPlan> WithTwins(IEnumerable<RoomPlan> plans) =>
        plans.SelectMany(static plan => new[] { plan, plan.Twin() });

    private static (RoomPlan Plan, RoomTheme Theme) Find(string name, World world)
    {
        bool isCold = WithTwins(IceStation.Rooms).Any(plan => plan.Name == name);
        RoomPlan plan = WithTwins(isCold ? IceStation.Rooms : Manor.Rooms.Concat(LastStop.Rooms)).Single(plan => plan.Name == name);
        var look = new Cladding(Looks.Oak, Looks.Oak, Looks.Oak, Looks.Oak, Looks.Oak);
        return (plan, new RoomTheme(world, "", look, isCold));
    }

    private static List<object?> Describe(SceneObject room) =>
    [
        .. room.AllBelow<Model>().Select(static model => (object?)model.Mesh),
        .. room.AllBelow<BoxCollider>().Select(static box => (object?)(box.Object.Name, box.Center, box.Size)),
        .. room.AllBelow<Light>().Select(static light => (object?)(light.Transform.LocalPosition, light.Range)),
    ];

    /// <summary>One of them leans out of the ice, into his way.</summary>
    [Theory]
    [InlineData(3.1f)]
    [InlineData(3.4f)]
    [InlineData(3.6f)]
    public void WhoWalksAlongTheFrozenCrewGetsPast(float x)
    {
        using TestGame game = new TestGame("IceStation", seed: 7).Begin();
        game.Run(0.5f); // he is still being put down
        Transform tunnel = game.World.FindAll<Module>().Find(static room => room.Object.Name == "Tunnel")!.Transform;
        PlayerController.instance.Transform.Position = tunnel.PointToWorld(new Vector3(x, 0.05f, 0.2f));
        CameraAim.Instance.CameraAimSpawn(tunnel.Angles.Y);
        game.Hold(DeviceKey.W, 2f);
        Assert.InRange(tunnel.PointToLocal(TestGame.Feet).Z, 1.7f, 8f);
    }
}
