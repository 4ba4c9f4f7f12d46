namespace Morvane.Tests;

/// <summary>Loot that does something while it is held: that it does, and that all of it ends with the thing.</summary>
public sealed class SpecialLootTests
{
    private readonly HandStage stage = new();

    /// <summary>The thing, where it is grabbed, and what it has promised a second later.</summary>
    public static TheoryData<string, Vector3, Func<SceneObject, bool>> Promises { get; } = new()
    {
        { "03 Medium/Pudding Torch", new(0f, 0.3f, -0.26f), static item => item.Get<FlamethrowerValuable>() is { flames.IsFlowing: true, fuelTimer: < 7.9f, hurtCollider.Object.IsActive: true } },
        { "03 Medium/Uncle's Umbrella", new(0f, 0.78f, 0.07f), static item => item.Get<ValuableWizardStaff>().laser.isActive },
        { "02 Small/Shy Doll", new(0f, 0.2f, 0.1f), static item => item.Get<ScreamDollValuable>() is { loopPlaying: true, animator.State: "Scream" } },
        { "01 Tiny/Scent", new(0.05f, 0.05f, 0.05f), static item => item.Get<ValuableLovePotion>().particles.IsPlaying },
        { "05 Wide/Choir Spinet", new(0.55f, 0.5f, 0.4f), static item => item.Get<MusicalValuableLogic>().currentlyPlayedKeys.Count == 1 },
        { "02 Small/Egg Timer", new(0f, 0.2f, 0.12f), static item => item.Get<ValuableWizardTimeGlass>() is { soundPitchLerp: > 0.5f, timeGlassLight.Intensity: > 2f } },
    };

    [Theory]
    [MemberData(nameof(Promises))]
    public void ItStartsInTheHandAndNothingStaysBehindWhenItIsDestroyed(string name, Vector3 grip, Func<SceneObject, bool> keepsPromise)
    {
        stage.Run(3f); // the player's own lamps settle
        (int, int, int) before = Count();
        SceneObject item = Bring(name);
        Assert.False(keepsPromise(item), "it began by itself");
        Hold(item, grip);
        stage.Run(0.8f);
        Assert.True(keepsPromise(item), "nothing happened");

        stage.Act(() => item.Get<PhysGrabObjectImpactDetector>().DestroyObject());
        stage.World.Input.Release(DeviceKey.MouseLeft);
        stage.Run(6f);
        Assert.False(item.IsAlive());
        Assert.Equal(before, Count());
    }

    private (int Lights, int Loops, int Damage) Count() => (
        stage.World.FindAll<Light>().Count,
        stage.World.FindAll<AudioSource>().Count(static source => source is { IsPlaying: true, Loops: true }),
        stage.World.FindAll<HurtCollider>().Count);

    /// <summary>Takes hold of it at one place, seen from the middle of its bottom, with the player's own hand.</summary>
    private void Hold(SceneObject item, Vector3 grip)
    {
        Vector3 place = item.Transform.PointToWorld(item.Child("Shape").Transform.LocalPosition + grip);
        Vector3 way = -MathF.Sign(grip.Z) * item.Transform.Forward;
        stage.Look(place - (1.2f * way), way);
        stage.World.Input.Press(DeviceKey.MouseLeft);
        stage.Run(0.2f);
        Assert.True(item.Get<PhysGrabObject>().grabbed, "the beam found nothing to hold");
    }

    private SceneObject Bring(string name)
    {
        SceneObject item = null!;
        stage.Act(() => item = stage.World.Room.Create("Valuables/" + name, new Vector3(0f, 0.02f, 1.8f), Rotations.FromAngles(new Vector3(0f, 180f, 0f))));
        var detector = item.Get<PhysGrabObjectImpactDetector>();
        (detector.indestructibleSpawnTimer, detector.impulseTimerDeactivateImpacts) = (0f, 0f);
        item.Get<ValuableObject>().dollarValueSet = true;
        stage.Run(0.6f);
        return item;
    }
}
