namespace Morvane.Content;

/// <summary>The sledgehammer.</summary>
internal static partial class CleaningTools
{
    private const float HammerLength = 0.62f;

    /// <summary>The handle runs up from the grip.</summary>
    private static readonly PropShape hammer = new("Sledgehammer", static kit =>
    {
        kit.Limb(Looks.Pine.Shade(0.55f), 9, new Girth(0f, -0.14f, 0f, 0.019f), new Girth(0f, 0.1f, 0f, 0.015f),
            new Girth(0f, HammerLength + 0.05f, 0f, 0.019f));
        kit.Box(0f, HammerLength - 0.055f, 0f, 0.1f, 0.11f, 0.17f, Looks.Iron, 0.014f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            kit.Box(0f, HammerLength - 0.065f, side * 0.1f, 0.118f, 0.13f, 0.045f, Looks.Steel.Shade(0.5f), 0.012f);
    });

    private static void AddHammer(SceneObject item)
    {
        var tool = Begin<SledgehammerController>(item);
        SceneObject bob = tool.ParentTransform.Object.Child("Bob"), swing = bob.Child("Swing"), hit = swing.Child("Hit");
        bob.Add<SledgehammerBob>();
        (tool.Swing, tool.Hit) = (swing.Add<SledgehammerSwing>(), hit.Add<SledgehammerHit>());
        tool.Transition = hit.Add<SledgehammerTransition>();
        (tool.Swing.Controller, tool.Hit.Controller, tool.Transition.Controller) = (tool, tool, tool);
        tool.Transition.length = HammerLength;
        tool.Swing.SwingCurve =
            new Curve(new CurveKey(0f, 0f), new CurveKey(0.2f, -0.35f), new CurveKey(0.42f, 1f), new CurveKey(1f, 0.94f));
        tool.Swing.OutroCurve = new Curve(new CurveKey(0f, 0.94f), new CurveKey(1f, 0f));
        (tool.Swing.SwingSpeed, tool.Swing.OutroSpeed) = (1.5f, 2f);
        (tool.Swing.SwingRotation, tool.Swing.SwingPosition) = (new Vector3(98f, -8f, 0f), new Vector3(-0.1f, 0.02f, 0.16f));
        Show(hit.Child("Hammer"), hammer);
        AddHand(hit, new Vector3(0.01f, 0f, 0.13f), new Vector3(-14f, -8f, 0f));
        Sounds.Fill(tool);
    }
}
