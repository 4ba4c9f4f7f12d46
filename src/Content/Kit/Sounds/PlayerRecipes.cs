namespace Morvane.Content;

/// <summary>What players do: moving, falling, dying, coming back, and the tools in their hands.</summary>
internal static class PlayerRecipes
{
    public static void Write(List<Recipe> recipes)
    {
        Moves(recipes);
        Breaths(recipes);
        Nape(recipes);
        Falls(recipes);
        Deaths(recipes);
        Health(recipes);
        Tools(recipes);
        Arm(recipes);
    }

    private static void Moves(List<Recipe> recipes)
    {
        Add("jumpSound", 0.45f, sketch =>
        {
            sketch.Cloth(0f, 0.18f, 1f, rises: true);
            sketch.Burst(0f, 900f, 0.8f, 0.03f, 0.05f, 0.7f); // a breath
        });
        Add("extraJumpSound", 0.5f, sketch => sketch.Whoosh(0f, 0.4f, 300f, 2800f, 1f), 0.4f);
        Add("landSound", 0.5f, sketch =>
        {
            sketch.Thud(0f, 1.2f, 95f);
            sketch.Cloth(0.01f, 0.16f, 0.6f, rises: false);
        }, 0.35f);
        Add("slideSound", 1f, sketch => sketch.Cloth(0f, 0.8f, 1f, rises: false), 0.35f);
        Posture("standToCrouchSound", 0.22f, false);
        Posture("crouchToStandSound", 0.22f, true);
        Posture("crouchToCrawlSound", 0.3f, false);
        Posture("crawlToCrouchSound", 0.3f, true);

        void Posture(string field, float length, bool rises) =>
            Add(field, length + 0.15f, sketch => sketch.Cloth(0f, length, 1f, rises), 0.2f);

        void Add(string field, float length, Action<Sketch> paint, float volume = 0.3f) =>
            recipes.Add(new Recipe($"PlayerAvatar/{field}", length, paint).Set(takes: 2, volume: volume));
    }

    /// <summary>Held while hiding, and let go.</summary>
    private static void Breaths(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("HidingRim/breathInSound", 0.8f, static sketch =>
        {
            sketch.Burst(0f, 1500f, 0.7f, 0.35f, 0.06f, 1f, 2300f);
            sketch.Burst(0.05f, 700f, 0.6f, 0.3f, 0.05f, 0.4f, 900f);
        }).Set(takes: 2, volume: 0.3f));
        recipes.Add(new Recipe("HidingRim/breathOutSound", 1f, static sketch =>
        {
            sketch.Burst(0f, 1300f, 0.7f, 0.08f, 0.6f, 0.9f, 700f);
            sketch.Burst(0f, 500f, 0.6f, 0.06f, 0.5f, 0.5f, 350f);
        }).Set(takes: 2, volume: 0.25f));
    }

    /// <summary>Of somebody else, close behind.</summary>
    private static void Nape(List<Recipe> recipes) => recipes.Add(new Recipe("DangerRim/nearSound", 1.4f, static sketch =>
    {
        sketch.Whoosh(0f, 0.6f, 420f, 1500f, 0.9f, peak: 0.85f);
        sketch.Whoosh(0.65f, 0.7f, 260f, 900f, 1f, peak: 0.15f);
        sketch.Throat(0.65f, 0.6f, 82f, 58f, 1.6f, 0.1f, 0.5f);
    }).Set(takes: 3, volume: 0.8f));

    private static void Falls(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("PlayerAvatar/tumbleStartSound", 0.7f, sketch =>
        {
            sketch.Whoosh(0f, 0.3f, 250f, 1100f, 1f);
            sketch.Thud(0.16f, 0.8f);
            sketch.Cloth(0.15f, 0.25f, 0.7f, rises: false);
        }).Set(takes: 2));
        recipes.Add(new Recipe("PlayerAvatar/tumbleStopSound", 0.6f, sketch =>
        {
            sketch.Cloth(0f, 0.35f, 1f, rises: true);
            sketch.Thud(0.3f, 0.5f, 100f); // back on his feet
        }).Set(takes: 2, volume: 0.35f));
        recipes.Add(new Recipe("PlayerAvatar/tumbleBreakFreeSound", 0.6f, sketch =>
        {
            sketch.Thud(0f, 0.7f, 150f);
            sketch.Whoosh(0f, 0.35f, 500f, 2400f, 1f);
        }).Set(takes: 2));
        recipes.Add(new Recipe("PlayerTumble/impactSound", 0.5f, sketch =>
        {
            float hollow = sketch.Choose(260f, 330f);
            sketch.Ring(0f, hollow, 0.055f, 0.7f, hollow * 0.85f);
            sketch.Strike(0f, Stuff.Plastic with { Decay = 0.045f }, 1.6f, 0.7f, 1f);
            sketch.Thud(0f, 0.5f);
        }).Set(takes: 3));
        recipes.Add(new Recipe("PlayerTumble/tumbleLaunchSound", 0.7f, sketch =>
        {
            sketch.Thud(0f, 0.4f);
            sketch.Whoosh(0f, 0.6f, 200f, 2600f, 1f, peak: 0.7f);
        }).Set(takes: 2));
        recipes.Add(new Recipe("PlayerTumble/tumbleMoveSound", 1.4f, sketch =>
        {
            for (float time = 0f; time < 1.7f; time += sketch.Choose(0.13f, 0.26f))
            {
                sketch.Thud(time, sketch.Between(0.5f, 1f), sketch.Between(95f, 140f));
                sketch.Cloth(time, 0.12f, sketch.Between(0.2f, 0.4f), rises: false);
            }

            sketch.LowPass(1100f);
        }).Set(overlap: 0.3f, volume: 0.4f));
        recipes.Add(new Recipe("TumbleUI/canExitSound", 0.4f, sketch => sketch.Notes(0f, 587f, 0.07f, Wave.Triangle, 1f, 0, 5))
            .Set(isFlat: true, volume: 0.25f));
        recipes.Add(new Recipe("PlayerCollisionController/soundFallLoop", 3f, sketch => sketch.Air(420f, 0.9f, 0.8f, 1f))
            .Set(overlap: 0.5f, isFlat: true));
    }

    private static void Deaths(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("PlayerAvatar/deathBuildupSound", 0.6f, Gasp).Set(takes: 3, volume: 0.7f));
        recipes.Add(new Recipe("PlayerAvatar/deathSound", 1.6f, sketch =>
        {
            sketch.Boom(0f, 0.6f, 0.6f);
            Bounce(0.5f, 1f);
            Bounce(0.84f, 0.7f);
            Bounce(1.04f, 0.45f);

            void Bounce(float at, float force) // the head
            {
                sketch.Strike(at, Stuff.Wood, 1.8f, force, 1.2f * force);
                sketch.Thud(at, 0.4f * force, 130f);
            }
        }).Set(takes: 2, type: AudioManager.AudioType.LowFalloff, volume: 0.6f));
        recipes.Add(new Recipe("PlayerDeathEffects/deathSound", 1.7f, sketch =>
        {
            sketch.Boom(0f, 1.1f, 1f);
            sketch.Shatter(0.03f, Stuff.Plastic, 20, 0.7f, 0.3f);
        }).Set(type: AudioManager.AudioType.LowFalloff, volume: 0.7f));
        recipes.Add(new Recipe("GameDirector/SoundDeath", 2f, sketch =>
        {
            sketch.Thud(0f, 1f, 80f);
            sketch.Servo(0f, 0.5f, 260f, 130f, 1f); // it picks up twice before it stops
            sketch.Servo(0.46f, 0.5f, 165f, 70f, 0.85f);
            sketch.Servo(0.92f, 0.7f, 95f, 24f, 0.7f);
            sketch.Clunk(1.6f, Stuff.Plastic, 2f, 0.3f);
        }).Set(type: AudioManager.AudioType.Persistent, isFlat: true, volume: 0.5f));
        recipes.Add(new Recipe("PlayerReviveEffects/reviveSound", 1.6f, sketch =>
        {
            sketch.Boom(sketch.Length - 0.45f, 0.5f, 0.5f);
            sketch.Fade(0f, 0.3f);
            sketch.Reverse();
            sketch.Notes(0.4f, 392f, 0.12f, Wave.Bell, 0.7f, 0, 5, 9, 12);
        }).Set(volume: 0.6f));
        Action<Sketch> back = sketch =>
        {
            sketch.Notes(0f, 294f, 0.22f, Wave.Bell, 0.7f, 0, 7);
            sketch.Ring(0f, 294f, 0.25f, 0.4f);
            sketch.Ring(0.22f, 440f, 0.35f, 0.5f);
        };
        recipes.Add(new Recipe("PlayerAvatar/truckReturn", 1.3f, back));
        recipes.Add(new Recipe("PlayerAvatar/truckReturnGlobal", 2f, sketch =>
        {
            back(sketch);
            sketch.LowPass(400f);
            sketch.Echo(0.24f, 0.4f);
        }).Set(type: AudioManager.AudioType.Global, volume: 0.25f));
        recipes.Add(new Recipe("PlayerDeathHead/eyeFlashPositiveSound", 0.7f, sketch => sketch.Notes(0f, 494f, 0.1f, Wave.Bell, 1f, 0, 7)));
        recipes.Add(
            new Recipe("PlayerDeathHead/eyeFlashNegativeSound", 0.7f, sketch => sketch.Notes(0f, 330f, 0.13f, Wave.Square, 1f, 0, -6)));
    }

    /// <summary>What friends hear of him, also round a corner.</summary>
    private static void Health(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("PlayerHealth/hurtOther", 0.7f, sketch =>
        {
            float size = sketch.Choose(0.85f, 1.15f);
            sketch.Strike(0f, Stuff.Flesh, 1.5f, 0.9f, 0.5f);
            sketch.Throat(
                0.02f, sketch.Choose(0.36f, 0.62f), sketch.Choose(370f, 440f), sketch.Choose(225f, 270f), size, 0.7f, 1f, Voice.Human);
        }).Set(takes: 5, type: AudioManager.AudioType.LowFalloff, volume: 0.6f));
        recipes.Add(new Recipe("PlayerHealth/healOther", 0.9f, sketch => sketch.Notes(0f, 523f, 0.08f, Wave.Triangle, 1f, 0, 7)));
        recipes.Add(new Recipe("PlayerHealth/upgradeOther", 0.9f, sketch => sketch.Notes(0f, 523f, 0.08f, Wave.Bell, 1f, 0, 4, 7, 12)));
    }

    /// <summary>
    /// Air torn in through an open mouth, until the throat shuts on it. It has no voice: the cry of the last wound still
    /// sounds when it begins.
    /// </summary>
    private static void Gasp(Sketch sketch)
    {
        const float Start = 0.15f;
        float length = sketch.Choose(0.28f, 0.33f);
        sketch.Burst(Start, 850f, 5f, length, 0.01f, 1f);
        sketch.Burst(Start, 1450f, 6f, length, 0.01f, 1f);
        sketch.Burst(Start, 2900f, 5f, length, 0.01f, 0.8f);
        sketch.Whoosh(Start, length, 1200f, 4200f, 0.7f, peak: 0.7f);
    }

    private static void Tools(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("FlashlightController/lightOnAudio", 0.2f, sketch => sketch.Clunk(0f, Stuff.Plastic, 0.6f, 1f))
            .Set(takes: 2, isFlat: true, volume: 0.25f));
        recipes.Add(new Recipe("FlashlightController/lightOffAudio", 0.2f, sketch => sketch.Clunk(0f, Stuff.Plastic, 0.95f, 1f))
            .Set(takes: 2, isFlat: true, volume: 0.25f));
        recipes.Add(new Recipe("PhysGrabber/startSound", 0.4f, sketch => sketch.Servo(0f, 0.2f, 120f, 380f, 1f)).Set(volume: 0.3f));
        recipes.Add(new Recipe("PhysGrabber/stopSound", 0.35f, sketch => sketch.Servo(0f, 0.15f, 380f, 110f, 1f)).Set(volume: 0.3f));
        recipes.Add(new Recipe("PhysGrabber/loopSound", 2f, sketch =>
        {
            sketch.Tone(0f, 2.5f, 90f, Wave.Triangle, 0.7f);
            sketch.Tone(0f, 2.5f, 91f, Wave.Triangle, 0.7f); // they beat once a second
            sketch.Tone(0f, 2.5f, 270f, Wave.Triangle, 0.4f);
            sketch.Tone(0f, 2.5f, 273f, Wave.Triangle, 0.4f);
            for (int i = 0; i < 40; i++)
                sketch.Burst(sketch.Choose(0f, 2.4f), 3200f, 1f, 0.0005f, 0.002f, sketch.Between(0.05f, 0.3f));
        }).Set(overlap: 0.001f, volume: 0.22f));
        recipes.Add(
            new Recipe("PlayerBattery/batteryChargeSound", 0.7f, sketch => sketch.Servo(0f, 0.5f, 140f, 420f, 1f)).Set(volume: 0.4f));
    }

    /// <summary>A mitt of thick cloth, which snaps round the wrist like rubber.</summary>
    private static void Arm(List<Recipe> recipes)
    {
        foreach (string owner in (ReadOnlySpan<string>)["PlayerArmAnimation", "ArmIntroController"])
        {
            recipes.Add(new Recipe(owner + "/MoveShort", 0.3f, static sketch => sketch.Cloth(0f, 0.26f, 1f, rises: false))
                .Set(takes: 3, volume: 0.16f, isFlat: true));
            recipes.Add(new Recipe(owner + "/MoveLong", 0.55f, static sketch =>
            {
                sketch.Cloth(0f, 0.3f, 1f, rises: true);
                sketch.Cloth(0.22f, 0.3f, 0.7f, rises: false);
            }).Set(takes: 2, volume: 0.18f, isFlat: true));
        }

        recipes.Add(new Recipe("ArmIntroController/GlovePull", 0.85f, static sketch =>
        {
            for (int tug = 0; tug < 4; tug++)
                sketch.Cloth(tug * 0.19f, 0.18f, 0.6f + 0.15f * tug, rises: true);

            sketch.Creak(0.1f, 0.65f, Stuff.Flesh with { Hz = 300f }, 0.5f, 0.25f);
        }).Set(volume: 0.25f, isFlat: true));
        recipes.Add(new Recipe("ArmIntroController/GloveSnap", 0.4f, static sketch =>
        {
            sketch.Burst(0f, 1900f, 0.7f, 0.0005f, 0.02f, 2f);
            sketch.Strike(0f, Stuff.Flesh, 0.6f, 1f, 1f);
            sketch.Ring(0.005f, 240f, 0.04f, 0.6f, 160f);
        }).Set(volume: 0.35f, isFlat: true));
    }
}
