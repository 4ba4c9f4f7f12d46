namespace Morvane.Content;

/// <summary>What valuables hold that are full of money.</summary>
internal static class Cash
{
    /// <summary>Notes fly out with every blow that costs something.</summary>
    public static void Fill(SceneObject item)
    {
        SceneObject carrier = item.Child("Notes");
        carrier.Transform.LocalPosition = new Vector3(0f, 0.6f, 0.45f);
        Particles notes = carrier.AddBurst(ParticleLook.Paper, 14, EmitterShape.Sphere, 0.3f);
        (notes.Lifetime, notes.Size, notes.Speed) = ((1f, 2f), (0.06f, 0.1f), (0.8f, 2.2f));
        (notes.Gravity, notes.Drag, notes.Color) = (0.3f, 1.5f, new Color(0.4f, 0.7f, 0.4f));

        var money = item.Add<MoneyValuable>();
        money.moneyBurst = notes;
        item.Get<PhysGrabObjectImpactDetector>().onAllBreaks += money.MoneyBurst;
    }
}
