namespace Morvane.Tests;

public sealed class BurnTests
{
    private readonly TestWorlds worlds = new(static world =>
    {
        world.Templates.Add("Room", static room =>
        {
            AddBox(room, new Vector3(0f, -0.5f, 0f), new Vector3(60f, 1f, 60f));
            AddBox(room, new Vector3(3.5f, 2f, 0f), new Vector3(1f, 4f, 60f));
        });
        world.Templates.Add("Bang", static bang => bang.Child("Soot").Add<Burn>().Reach = 1.5f);
    });

    public BurnTests()
    {
        worlds[0].Frame = new Frame();
        worlds[0].Create("Room");
    }

    /// <summary>Each side is told by its normal and how far the bang was from it.</summary>
    [Fact]
    public void SootLiesOnFloorAndWallsInReach_AlsoWhenWhateverThrewItIsGone()
    {
        SceneObject far = worlds[0].Create("Bang", new Vector3(0f, 0.5f, 0f));
        SceneObject near = worlds[0].Create("Bang", new Vector3(2f, 0.5f, 1f));
        worlds.Run(0.1f);
        far.Destroy();
        near.Destroy();
        worlds.Run(0.1f);

        Vector4[] sides = [.. worlds[0].Frame!.Burns.Select(static side => side.Kind)];
        Assert.Equal([new(0f, 1f, 0f, 0.5f), new(0f, 1f, 0f, 0.5f), new(-1f, 0f, 0f, 1f)], sides);
    }

    [Fact]
    public void OldSootGivesWayToNew()
    {
        foreach (float z in (ReadOnlySpan<float>)[0f, 9f, 9.2f, 0.2f])
            Bang(z);

        Assert.Equal([9.2f, 0.2f], worlds[0].Frame!.Burns.Select(static side => side.Place.Z)); // what lies under it can't be seen

        for (int i = 1; i < 30; i++)
            Bang(i);

        Assert.Equal(29f, worlds[0].Frame!.Burns[^1].Place.Z);
        Assert.InRange(worlds[0].Frame!.Burns.Count, 5, 20);

        void Bang(float z)
        {
            worlds[0].Create("Bang", new Vector3(0f, 0.5f, z));
            worlds.Run(0.1f);
        }
    }

    private static void AddBox(SceneObject room, Vector3 middle, Vector3 size)
    {
        var box = room.Add<BoxCollider>();
        (box.Center, box.Size) = (middle, size);
    }
}
