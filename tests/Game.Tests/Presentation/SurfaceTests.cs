namespace Morvane.Tests;

public sealed class SurfaceTests : IDisposable
{
    private readonly PlayingScene scene = new();
    private readonly Materials.MaterialTrigger feet = new();

    public SurfaceTests()
    {
        Lay(Materials.Type.Tile, 0f);
        Lay(Materials.Type.Snow, 10f);
        scene.Run(0.04f);
    }

    public void Dispose() => scene.Dispose();

    [Fact]
    public void WhoIsInTheAirSoundsLikeTheLastGround()
    {
        Assert.Equal(100f, Materials.Instance.GetMaterial(new Vector3(200f, 100.5f, 0f), feet).Y, 0.01f);
        Assert.Equal(Materials.Type.Tile, feet.LastMaterialList!.Type);
        Assert.Equal(101.2f, Materials.Instance.GetMaterial(new Vector3(210f, 101.1f, 0f), feet).Y, 0.01f);
        Assert.Equal(Materials.Type.Tile, feet.LastMaterialList!.Type);
    }

    [Fact]
    public void RareSoundJoinsEveryThirdToFifthStep()
    {
        var preset = new MaterialPreset { RareFootstepMediumMin = 3, RareFootstepMediumMax = 6 };
        preset.Setup();
        HashSet<int> gaps = [];
        for ((int step, int last) = (1, 0); step < 300; step++)
        {
            if (preset.Next(Materials.SoundType.Medium, footstep: true).Rare is null)
                continue;

            gaps.Add(step - last);
            last = step;
        }

        Assert.Equal([3, 4, 5], gaps.Order());
        Assert.Null(preset.Next(Materials.SoundType.Heavy, footstep: true).Rare);
    }

    [Fact]
    public void SlidingFollowsTheGround_AndFadesWhenItEnds()
    {
        SlideFor(0.5f, 200f);
        MaterialSlidingLoop tile = Assert.Single(scene.World.FindAll<MaterialSlidingLoop>());
        Assert.True(tile.source.IsPlaying);
        SlideFor(0.3f, 210f);
        Assert.Equal(Materials.Type.Snow, feet.SlidingLoopObject!.material.Type);
        scene.Run(0.5f);
        Assert.Empty(scene.World.FindAll<MaterialSlidingLoop>());
    }

    private void SlideFor(float seconds, float x)
    {
        for (float time = 0f; time < seconds; time += 0.02f)
        {
            Materials.Instance.SlideLoop(new Vector3(x, 100.2f, 0f), feet, 1f, 1f);
            scene.Run(0.02f);
        }
    }

    private void Lay(Materials.Type type, float x)
    {
        scene.World.Templates.Add($"Floor {type}", floor =>
        {
            floor.Add<BoxCollider>().Size = new Vector3(4f, 0.2f, 4f);
            floor.Add<MaterialSurface>().Type = type;
        });
        scene.World.Create($"Floor {type}", new Vector3(200f + x, 99.9f, 0f));
    }
}
