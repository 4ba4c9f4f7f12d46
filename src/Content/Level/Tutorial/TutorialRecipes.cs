namespace Morvane.Content;

/// <summary>Shutters on measuring tapes, the paper on which one learns, and those who live in the show flat.</summary>
internal static class TutorialRecipes
{
    private static readonly Stuff tin = Stuff.Metal with { Hz = 1500f, Decay = 0.03f };
    private static readonly Stuff sheetMetal = Stuff.Metal with { Hz = 190f, Decay = 0.35f, Damping = 0.25f };

    public static void Write(List<Recipe> recipes)
    {
        Tapes(recipes);
        Shutter(recipes);
        Company(recipes);
        recipes.Add(new Recipe("TutorialUI/soundPage", 0.5f, sketch =>
        {
            sketch.Strike(0f, Stuff.Paper, 1f, 0.6f, 0.8f);
            sketch.Whoosh(0.02f, 0.22f, 1400f, 4200f, 0.7f);
            sketch.Strike(0.27f, Stuff.Paper, 0.8f, 0.7f, 0.6f);
        }).Set(takes: 3, volume: 0.3f, isFlat: true));
    }

    private static void Tapes(List<Recipe> recipes)
    {
        Add(recipes, "soundGoUp", 0.12f, 0.3f, sketch =>
        {
            sketch.Strike(0f, tin, 0.8f, 0.5f, 1f);
            sketch.Burst(0.008f, 3400f, 2f, 0.001f, 0.012f, 0.5f);
        });
        Add(recipes, "soundGoDown", 0.16f, 0.25f, sketch =>
        {
            sketch.Burst(0f, 2600f, 2f, 0.001f, 0.03f, 0.6f, 1200f);
            sketch.Strike(0.03f, tin, 1.4f, 0.4f, 0.7f);
        });
        Add(recipes, "soundSuccess", 1.5f, 0.5f, sketch =>
        {
            Stuff bell = Stuff.Metal with { Hz = 2100f, Decay = 0.5f };
            for (int ring = 0; ring < 6; ring++)
                sketch.Strike((ring < 3 ? 0f : 0.28f) + ring * 0.055f, bell, 1f, 0.5f, 0.8f);
        });
    }

    private static void Shutter(List<Recipe> recipes)
    {
        Add(recipes, "soundUnlock", 0.5f, 0.4f, sketch =>
        {
            sketch.Strike(0f, tin, 1.5f, 0.9f, 1f);
            sketch.Creak(0.03f, 0.25f, Stuff.Wood, 1.2f, 0.5f);
        });
        Add(recipes, "soundUnlockEnd", 0.6f, 0.5f, sketch =>
        {
            sketch.Clunk(0f, Stuff.Wood, 2f, 1f);
            sketch.Strike(0.09f, Stuff.Glass, 1f, 0.4f, 0.3f);
        });
        Add(recipes, "soundLatches", 0.4f, 0.45f, sketch =>
        {
            sketch.Strike(0f, tin with { Hz = 900f }, 1.4f, 0.8f, 1f);
            sketch.Strike(0.11f, tin with { Hz = 1100f }, 1.4f, 0.8f, 1f);
        });
        Add(recipes, "soundLatchesEnd", 0.6f, 0.5f, sketch =>
        {
            sketch.Clunk(0f, Stuff.Metal with { Decay = 0.08f }, 2.4f, 1f);
            sketch.Thud(0f, 0.5f, 120f);
        });
        Add(recipes, "soundDoorOpen", 1f, 0.55f, sketch =>
        {
            sketch.Burst(0f, 900f, 1f, 0.4f, 0.06f, 0.7f, 4200f); // the tapes snap back
            sketch.Strike(0.5f, tin, 1f, 1f, 1f);
        });
        Add(recipes, "soundDoorMove", 0.9f, 0.6f, sketch =>
        {
            for (int slat = 0; slat < 14; slat++)
            {
                sketch.Strike(
                    0.012f * slat + 0.0022f * slat * slat, sheetMetal with { Hz = 420f + 14f * slat, Decay = 0.05f }, 1.2f, 0.8f, 0.8f);
            }
        });
        Add(recipes, "soundSlamCeiling", 1.5f, 0.7f, sketch =>
        {
            sketch.Thud(0.2f, 1.3f, 75f);
            sketch.Strike(0.2f, sheetMetal, 1.6f, 1f, 1.3f);
            sketch.Shatter(0.34f, Stuff.Stone, 16, 0.7f, 0.35f);
        });
        Add(recipes, "soundEmojiGlitch", 0.35f, 0.25f, sketch => sketch.Glitch(0f, 0.2f, 1f));
    }

    private static void Company(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("LightSleeper/soundSnore", 6.6f, sketch =>
        {
            for (int breath = 0; breath < 2; breath++)
            {
                float start = breath * 3.3f;
                sketch.Throat(start + 0.1f, 1.2f, 52f, 66f, 1.3f, 0.6f, 0.9f);
                sketch.Whoosh(start + 1.6f, 1.3f, 900f, 380f, 0.35f);
            }
        }).Set(overlap: 0.3f, volume: 0.45f, rate: Recipe.HalfRate));
        recipes.Add(new Recipe("LightSleeper/soundWake", 0.8f, sketch =>
        {
            sketch.Throat(0f, 0.3f, 90f, 150f, 1.1f, 0.3f, 0.9f);
            sketch.Cloth(0.2f, 0.4f, 0.7f, rises: true);
        }).Set(takes: 2, volume: 0.5f));
        recipes.Add(new Recipe("GreatSleeper/soundRoll", 2.4f, sketch =>
        {
            sketch.Throat(0f, 1.7f, 62f, 44f, 1.8f, 0.75f, 1f);
            sketch.Creak(0.1f, 0.9f, Stuff.Metal, 5f, 0.6f);
            sketch.Cloth(0.1f, 0.8f, 0.7f, rises: true);
            sketch.Thud(0.75f, 0.8f, 80f);
        }).Set(takes: 2, volume: 0.8f));
        recipes.Add(new Recipe("SorterHole/soundWelcome", 0.7f, sketch =>
        {
            sketch.Throat(0f, 0.16f, 260f, 330f, 0.7f, 0f, 0.5f);
            sketch.Throat(0.2f, 0.36f, 330f, 520f, 0.8f, 0f, 0.5f);
        }).Set(takes: 2, volume: 0.4f));
        recipes.Add(new Recipe("SorterHole/soundRefuse", 0.6f, sketch =>
        {
            sketch.Throat(0f, 0.14f, 210f, 170f, 0.9f, 0.5f, 0.7f);
            sketch.Throat(0.22f, 0.24f, 180f, 120f, 0.9f, 0.5f, 0.7f);
            sketch.Clunk(0f, Stuff.Wood, 0.7f, 0.5f);
        }).Set(takes: 2, volume: 0.45f));
        recipes.Add(new Recipe("SorterHole/soundSwallow", 1f, sketch =>
        {
            sketch.Throat(0f, 0.2f, 150f, 420f, 0.9f, 0.2f, 0.5f);
            sketch.Thud(0.22f, 0.5f, 130f);
            sketch.Strike(0.4f, Stuff.Metal with { Hz = 2100f, Decay = 0.4f }, 1f, 0.5f, 0.7f);
        }).Set(volume: 0.45f));
        recipes.Add(new Recipe("ChainedJaw/soundSnap", 0.5f, sketch =>
        {
            sketch.Throat(0f, 0.14f, 120f, 90f, 0.8f, 0.9f, 0.6f);
            sketch.Clunk(0.16f, Stuff.Wood, 1.3f, 1.1f);
            sketch.Strike(0.2f, tin, 1.5f, 0.6f, 0.4f);
        }).Set(takes: 3, volume: 0.55f));
        recipes.Add(new Recipe("ChainedJaw/soundWhine", 1.1f, sketch =>
        {
            sketch.Throat(0f, 0.4f, 420f, 560f, 0.45f, 0f, 0.5f);
            sketch.Throat(0.45f, 0.55f, 540f, 330f, 0.45f, 0f, 0.6f);
        }).Set(takes: 2, volume: 0.35f));
    }

    private static void Add(List<Recipe> recipes, string field, float length, float volume, Action<Sketch> paint) =>
        recipes.Add(new Recipe("TutorialDoor/" + field, length, paint).Set(volume: volume));
}
