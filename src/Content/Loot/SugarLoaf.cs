namespace Morvane.Content;

/// <summary>It is worth a lot and warns whoever carries it badly.</summary>
internal static class SugarLoaf
{
    private static readonly PropShape crystals = new("Loaf Crystals", SugarDrawings.LoafCrystals);

    public static readonly ValuableKind Kind = new(
        "Sugar Loaf", ValuableVolume.Type.Small, new(0.26f, 0.44f, 0.26f), Durabilities.Delicate, "Glass", DebrisColors.Glass,
        SugarDrawings.SugarLoaf)
    {
        IsRound = true,
        Parts = [new("Crystals", crystals, default)],
        Extras = static item =>
        {
            SceneObject glow = item.Child("Glow");
            glow.Transform.LocalPosition = item.Child("Crystals").Transform.LocalPosition + new Vector3(0f, 0.3f, 0.2f);
            var light = glow.Add<Light>();
            (light.Color, light.Intensity, light.Range) = (new Color(1f, 0.5f, 0.1f), 0.5f, 1.6f);

            var loaf = item.Add<PowerCrystalValuable>();
            (loaf.CrystalLight, loaf.Crystal, loaf.GlowCurve) = (light, item.Child("Crystals").Get<Model>(), Curves.Hump);
            loaf.particleScriptExplosion = Explosions.AddExplosion(item, Blast.Sugar);
            var detector = item.Get<PhysGrabObjectImpactDetector>();
            detector.onImpactLight += loaf.GlowDim;
            detector.onImpactMedium += loaf.GlowMed;
            detector.onImpactHeavy += loaf.GlowStrong;
            detector.onDestroy += loaf.Explode;
        },
    };
}
