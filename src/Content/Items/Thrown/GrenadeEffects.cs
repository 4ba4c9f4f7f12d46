namespace Morvane.Content;

/// <summary>What grenades and mines leave behind for a moment.</summary>
internal static class GrenadeEffects
{
    /// <summary>Wrapping paper.</summary>
    private static readonly Color kraft = new(0.44f, 0.22f, 0.09f);

    /// <summary>What is in the folds of a bag, or keeps rubber from sticking.</summary>
    private static readonly Color flour = new(0.6f, 0.55f, 0.47f);

    private static readonly Color rubber = new(0.5f, 0.12f, 0.13f);

    /// <summary>Half a second in which nobody near stays on his feet.</summary>
    public static Template AddStunField(World world) =>
        world.Templates.Find("Effects/Stun Field") ?? world.Templates.Add("Effects/Stun Field", item =>
        {
            var field = item.Add<StunExplosion>();
            field.light = item.Child("Light").Add<Light>();
            (field.light.Color, field.light.Intensity, field.light.Range) = (new Color(0.6f, 0.9f, 1f), 10f, 9f);
            field.lightCurve = new Curve(new CurveKey(0f, 1f), new CurveKey(0.06f, 0.25f), new CurveKey(1f, 0f));
            SceneObject harm = item.Child("Harm");
            harm.Add<SphereCollider>().Radius = 5f;
            HurtCollider stun = field.hurtCollider = Explosions.AddHarmless(harm);
            (stun.enemyStun, stun.enemyStunTime, stun.enemyStunType) = (true, 8f, EnemyType.Heavy);
            (stun.playerTumbleTime, stun.playerTumbleForce, stun.physHitForce) = (2f, 2f, 0f);
            (stun.playerRayCast, stun.enemyRayCast, stun.enemyFreezeTime) = (true, true, 0f);
            (stun.playerDamageCooldown, stun.enemyDamageCooldown) = (1f, 1f);
        });

    public static Template AddPaperShockwave(World world) => AddShockwave(world, "Paper Shockwave", kraft);

    public static Template AddRubberShockwave(World world) => AddShockwave(world, "Rubber Shockwave", rubber);

    /// <summary>A wave of air, five metres to each side. It hurts nobody, and is seen by what it moves.</summary>
    private static Template AddShockwave(World world, string name, Color color) =>
        world.Templates.Find("Effects/" + name) ?? world.Templates.Add("Effects/" + name, item =>
        {
            var wave = item.Add<ItemShockwave>();
            wave.lightShockwave = item.Child("Light").Add<Light>();
            (wave.lightShockwave.Color, wave.lightShockwave.Intensity) = (new Color(1f, 0.7f, 0.4f), 7f);
            Particles burst = item.Child("Burst").AddBillows(30, EmitterShape.Sphere, 0.2f);
            (burst.Color, burst.Speed, burst.Drag) = (flour, (0.5f, 5f), 0.99f);
            (burst.Lifetime, burst.Size) = ((0.5f, 1.3f), (0.25f, 0.6f));
            burst.SizeOverLife = new Curve(new CurveKey(0f, 0.4f), new CurveKey(0.15f, 1.2f), new CurveKey(1f, 1.7f));
            Particles dust = item.Child("Dust").AddBillows(36, EmitterShape.Circle, 0.3f);
            dust.Transform.LocalAngles = new Vector3(-90f, 0f, 0f); // over the floor
            (dust.Color, dust.Speed, dust.Drag) = (flour * 0.8f, (9f, 12f), 0.93f);
            (dust.Lifetime, dust.Size) = ((0.4f, 0.9f), (0.2f, 0.5f));
            dust.SizeOverLife = new Curve(new CurveKey(0f, 0.3f), new CurveKey(1f, 1.6f));
            burst.ColorOverLife = dust.ColorOverLife = new Gradient((0f, Color.White.WithAlpha(0.8f)), (1f, Color.White.WithAlpha(0f)));
            wave.particles = [burst, dust, Scraps("Scraps", 46, (0.1f, 0.3f)), Scraps("Shreds", 40, (0.04f, 0.1f))];
            (wave.soundExplosion, wave.soundExplosionGlobal) = (Sounds.Get("ItemShockwave/bang"), Sounds.Get("ItemShockwave/far"));
            SceneObject harm = item.Child("Harm");
            harm.Add<SphereCollider>().Radius = 0.5f;
            HurtCollider push = wave.hurtCollider = Explosions.AddHarmless(harm);
            (push.playerTumbleForce, push.playerTumbleTime, push.playerTumbleTorque) = (25f, 2f, 5f);
            (push.enemyHitForce, push.enemyHitTorque, push.physHitForce) = (25f, 5f, 25f);
            (push.playerRayCast, push.enemyRayCast, push.physRayCast, push.enemyFreezeTime) = (true, true, true, 0f);
            (push.playerDamageCooldown, push.enemyDamageCooldown, push.physDamageCooldown) = (1f, 1f, 1f); // it passes each once

            // What is left of it sails down and stays for a while.
            Particles Scraps(string kind, int count, (float, float) size)
            {
                Particles scraps = item.Child(kind).AddBurst(ParticleLook.Rag, count, EmitterShape.Sphere, 0.1f);
                scraps.StartColors = new Gradient((0f, color * 1.3f), (0.6f, color * 0.8f), (1f, Color.Lerp(color, Color.White, 0.35f)));
                (scraps.Speed, scraps.Gravity, scraps.Drag) = ((3f, 13f), 0.3f, 0.95f);
                scraps.Flutter = 1.2f;
                (scraps.Lifetime, scraps.Size) = ((3f, 6f), size);
                scraps.SizeOverLife = new Curve(new CurveKey(0f, 1f), new CurveKey(0.9f, 1f), new CurveKey(1f, 0f));
                return scraps;
            }
        });
}
