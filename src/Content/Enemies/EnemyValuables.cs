namespace Morvane.Content;

/// <summary>What killed monsters leave: a ball of amber in which something of theirs turns.</summary>
internal static class EnemyValuables
{
    /// <summary>
    /// The ball of one kind. Heavier monsters leave more; each of a pack leaves little. Those of the first levels leave less than a middle
    /// find: nobody shall hunt them for it.
    /// </summary>
    public static Template Add(World world, MonsterKind kind, EnemyParent.Difficulty difficulty) => (kind.Pack, difficulty) switch
    {
        ( > 1, _) => Add(world, kind.Name, 0.2f, 0.3f, 600f, 1200f, kind.DrawKeepsake),
        (_, EnemyParent.Difficulty.Difficulty1) => Add(world, kind.Name, 0.3f, 0.5f, 2000f, 3000f, kind.DrawKeepsake),
        (_, EnemyParent.Difficulty.Difficulty2) => Add(world, kind.Name, 0.4f, 0.9f, 3000f, 4500f, kind.DrawKeepsake),
        _ => Add(world, kind.Name, 0.52f, 1.4f, 10000f, 18000f, kind.DrawKeepsake),
    };

    private static Template Add(
        World world, string kind, float width, float mass, float least, float most, Action<PropKit> drawInner)
    {
        var shell = new PropShape($"Enemy Orb {kind}", kit =>
            kit.Turned(0f, width / 2f, 0f, new Look(Surface.Smooth, 0.9f, 0.5f, 0.12f), 14, ShapeKit.Ball(width / 2f, 9)));
        var inner = new PropShape($"Enemy Keepsake {kind}", drawInner);
        PropShape smallSpeck = Speck("Small", 0.3f, 0.02f), bigSpeck = Speck("Big", -0.24f, 0.035f);
        PropShape Speck(string name, float aside, float radius) => new($"Enemy Speck {kind} {name}", kit => kit.Turned(
            width * aside, 0f, 0f, Looks.Ebony, 6, ShapeKit.Ball(width * radius, 4)));

        return world.Templates.Add($"Valuables/Enemy Valuable {kind}", item =>
        {
            LooseThings.AddBody(item, new Vector3(width));
            item.Get<Rigidbody>().RollingResistance = LooseThings.RollingResistance;
            item.Get<RoomVolumeCheck>().CheckPosition = new Vector3(0f, width / 2f, 0f);
            LooseThings.AddBall(item, "Ball", new Vector3(0f, width / 2f, 0f), width);
            var valuable = item.Add<ValuableObject>();
            valuable.physAttributePreset = new PhysAttribute { mass = mass };
            valuable.valuePreset = new Value { valueMin = least, valueMax = most };
            valuable.durabilityPreset = new Durability { fragility = 12f, durability = 80f };
            (valuable.audioPreset, valuable.particleColors) = (SoundPresets.Thing("Glass"), DebrisColors.Glass);
            var detector = item.Get<PhysGrabObjectImpactDetector>();
            detector.destroyDisable = true;

            var orb = item.Add<EnemyValuable>();
            orb.outerMeshRenderer = shell.Show(item);
            Material amber = orb.outerMeshRenderer.Material;
            (amber.Shading, amber.Color) = (Shading.Transparent, new Color(0.5f, 0.19f, 0.03f, 0.42f));
            (amber.Fresnel, amber.FresnelPower) = (new Color(0.8f, 0.32f, 0.04f), 2.5f);
            amber.Emission = new Color(0.6f, 0.26f, 0.05f);
            (orb.fresnelColorIndestructible, orb.fresnelPowerIndestructible) = (new Color(0.9f, 0.45f, 0.1f), 1.8f);
            orb.indestructibleCurve = Curves.Ease;
            ValuableKind.AddGlint(item, orb.outerMeshRenderer, ValuableKind.Gold);
            orb.innerTransform = Inner(item, "Keepsake", width);
            inner.Show(orb.innerTransform.Object).Material.Emission = new Color(0.25f, 0.2f, 0.12f); // in the dark, too, it is no hole
            orb.speckSmallTransform = Inner(item, "Small Speck", width);
            orb.speckBigTransform = Inner(item, "Big Speck", width);
            smallSpeck.Show(orb.speckSmallTransform.Object);
            bigSpeck.Show(orb.speckBigTransform.Object);
            Particles splinters = MonsterEffects.Burst(item, "Splinters", ParticleLook.Shard, 30, new Color(1f, 0.6f, 0.2f), 0.06f);
            (splinters.StartsByItself, splinters.Object.IsActive) = (true, false);
            orb.particleSystems = [splinters];
            detector.onDestroy += orb.DestroyImpulse;
        });
    }

    private static Transform Inner(SceneObject item, string name, float width)
    {
        Transform place = item.Child(name).Transform;
        place.LocalPosition = new Vector3(0f, width / 2f, 0f);
        return place;
    }
}
