namespace Morvane.Content;

/// <summary>The duster and the roasting fork.</summary>
internal static partial class CleaningTools
{
    private static readonly PropShape duster = new("Duster", static kit =>
    {
        kit.Tube(Looks.Ebony, 0.011f, 8, new(0f, 0f, -0.1f), new(0f, 0f, 0.22f));
        kit.Limb(Looks.Brass, 9, new Girth(0f, 0f, 0.2f, 0.013f), new Girth(0f, 0f, 0.235f, 0.022f));
        for (int ring = 0; ring < 4; ring++)
        {
            for (int i = 0; i < 9; i++)
            {
                (float sin, float cos) = MathF.SinCos((i + ring * 0.5f) * MathF.Tau / 9f);
                float z = 0.22f + ring * 0.055f, wide = 0.085f - ring * 0.014f;
                var feather = new Look(Surface.Fabric, new Color(0.32f, 0.3f, 0.33f) * (0.55f + 0.18f * ((i + ring) % 4)), Gloss: -1f);
                kit.Limb(
                    feather, 5, new Girth(0f, 0f, z, 0.006f), new Girth(cos * wide * 0.6f, sin * wide * 0.6f, z + 0.045f, 0.024f, 0.008f),
                    new Girth(cos * wide, sin * wide, z + 0.1f, 0.022f, 0.007f),
                    new Girth(cos * wide * 1.15f, sin * wide * 1.15f, z + 0.14f, 0.004f));
            }
        }
    });

    private static readonly PropShape grip = new("Fork Grip", static kit =>
    {
        kit.Limb(Looks.Mahogany, 9, new Girth(0f, 0f, -0.12f, 0.012f), new Girth(0f, 0f, -0.09f, 0.019f), new Girth(0f, 0f, 0.05f, 0.015f));
        kit.Tube(Looks.Brass, 0.012f, 9, new(0f, 0f, 0.05f), new(0f, 0f, 0.16f));
    });

    private static readonly PropShape shaft =
        new("Fork Shaft", static kit => kit.Tube(Looks.Steel, 0.006f, 7, new(0f, 0f, 0f), new(0f, 0f, 1f)));

    private static readonly PropShape prongs = new("Fork Prongs", static kit =>
    {
        kit.Tube(Looks.Steel, 0.0045f, 6, new(-0.028f, 0f, -0.06f), new(0f, 0f, -0.075f), new(0.028f, 0f, -0.06f));
        foreach (float x in (ReadOnlySpan<float>)[-0.028f, 0.028f])
            kit.Limb(Looks.Steel, 6, new Girth(x, 0f, -0.065f, 0.0045f), new Girth(x, 0f, 0.03f, 0.004f), new Girth(x, 0f, 0.06f, 0.0005f));
    });

    private static void AddDuster(SceneObject item)
    {
        var tool = Begin<DusterController>(item);
        SceneObject back = tool.ParentTransform.Object.Child("Back");
        tool.ToolBackAway = back.Add<ToolBackAway>();
        (tool.ToolBackAway.ParentTransform, tool.ToolBackAway.Length, tool.ToolBackAway.BackAwayAmountMax) =
            (tool.FollowTransform, 0.8f, 0.3f);
        SceneObject work = back.Child("Work");
        tool.ToolActiveOffset = work.Add<ToolActiveOffset>();
        (tool.ToolActiveOffset.InactiveRotation, tool.ToolActiveOffset.ActiveRotation) =
            (new Vector3(-35f, 0f, 0f), new Vector3(-22f, -14f, 0f));
        (tool.ToolActiveOffset.ActivePosition, tool.ToolActiveOffset.IntroSpeed) = (new Vector3(-0.1f, 0.08f, 0.12f), 3f);
        SceneObject wrist = work.Child("Wrist");
        tool.DusterDusting = wrist.Add<DusterDusting>();
        Sounds.Fill(tool.DusterDusting);
        Show(wrist.Child("Duster"), duster);
        AddHand(wrist, new Vector3(0.01f, -0.005f, 0.13f), new Vector3(-10f, -8f, 0f));
        Sounds.Fill(tool);
    }

    private static void AddFork(SceneObject item)
    {
        var tool = Begin<PickerController>(item);
        (tool.PickerStabIntro, tool.PickerStabOutro) = (Curves.Ease, Curves.Ease);
        SceneObject held = tool.ParentTransform.Object, fork = held.Child("Fork");
        tool.fork = fork.Transform;
        Show(fork.Child("Grip"), grip);
        SceneObject pole = fork.Child("Shaft"), end = fork.Child("Prongs");
        Show(pole, shaft);
        Show(end, prongs);
        (tool.shaft, tool.PickerPoint) = (pole.Transform, end.Transform);
        AddHand(held, new Vector3(0.01f, -0.005f, 0.13f), new Vector3(-14f, -8f, 0f));
        Sounds.Fill(tool);
    }
}
