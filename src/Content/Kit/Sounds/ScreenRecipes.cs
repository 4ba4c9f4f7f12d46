namespace Morvane.Content;

/// <summary>What comes from the picture itself: glitches, changes of scene, menus, devices.</summary>
internal static class ScreenRecipes
{
    public static void Write(List<Recipe> recipes)
    {
        Glitches(recipes);
        Scenes(recipes);
        Devices(recipes);
        Menus(recipes);
    }

    private static void Glitches(List<Recipe> recipes)
    {
        Add("GlitchTiny", 0.16f, sketch => sketch.Glitch(0f, 0.06f, 1f), 0.25f);
        Add("GlitchShort", 0.26f, sketch => sketch.Glitch(0f, 0.15f, 1f), 0.3f);
        Add("GlitchLong", 0.65f, sketch => sketch.Glitch(0f, 0.5f, 1f), 0.35f);
        Add("HurtShort", 0.5f, sketch => Hurt(sketch, 0.15f));
        Add("HurtLong", 0.9f, sketch => Hurt(sketch, 0.5f));
        Add("HealShort", 0.5f, sketch => sketch.Notes(0f, sketch.Choose(410f, 470f), 0.07f, Wave.Triangle, 1f, 0, 5, 9), 0.35f);
        Add("HealLong", 0.9f, sketch => sketch.Notes(0f, sketch.Choose(410f, 470f), 0.09f, Wave.Triangle, 1f, 0, 5, 9, 12, 17), 0.35f);
        Add("Upgrade", 1.2f, sketch =>
        {
            sketch.Notes(0f, 392f, 0.1f, Wave.Bell, 1f, 0, 4, 7, 12);
            sketch.Whoosh(0f, 0.7f, 500f, 3500f, 0.7f);
        });
        recipes.Add(new Recipe("CameraGlitch/doNotLookEffectSound", 3f, sketch =>
        {
            sketch.Tone(0f, 3.5f, 61f, Wave.Sine, 1f);
            sketch.Tone(0.5f / 64f, 3.5f, 64f, Wave.Sine, 1f); // they begin against each other: the loop closes in a hush
            sketch.Drive(2.5f); // small loudspeakers only play what is above them
            for (float time = 0f; time < 3.1f; time += sketch.Choose(0.005f, 0.09f))
                sketch.Burst(time, sketch.Between(1500f, 5500f), 1f, 0.0004f, 0.002f, sketch.Between(1f, 6f));
        }).Set(overlap: 0.1f, isFlat: true, volume: 0.4f));

        void Add(string field, float length, Action<Sketch> paint, float volume = 0.45f) =>
            recipes.Add(new Recipe($"CameraGlitch/{field}", length, paint).Set(takes: 3, isFlat: true, volume: volume));
    }

    private static void Hurt(Sketch sketch, float length)
    {
        sketch.Strike(0f, Stuff.Flesh, 1.5f, 1f, 1f);
        sketch.Thud(0f, 1.2f);
        sketch.Glitch(0.02f, length, 0.35f);
    }

    private static void Scenes(List<Recipe> recipes)
    {
        Action<Sketch> tape = sketch =>
        {
            sketch.Tone(0f, 0.5f, 62f, Wave.Triangle, 0.8f, 196f, attack: 0.05f, release: 0.3f);
            sketch.Whoosh(0f, 0.9f, 300f, 3800f, 1f);
            sketch.Clunk(0.01f, Stuff.Plastic, 2f, 0.5f);
        };
        Add("SoundIntro", 1.1f, tape);
        Add("SoundIntroRun", 4f, sketch =>
        {
            sketch.Boom(0f, 1.6f, 1f);
            sketch.Pad(0.1f, 2f, 73.4f, 1.6f, 0.4f, 1.8f);
            sketch.Pad(0.1f, 2f, 110f, 1f, 0.6f, 1.8f);
        }, 0.6f);
        Add("SoundOutro", 1.5f, sketch =>
        {
            tape(sketch);
            sketch.Reverse(0.4f);
        });
        Add("SoundOutroRun", 1.6f, sketch => sketch.Servo(0f, 1.3f, 240f, 40f, 1f));
        recipes.Add(new Recipe("RoundDirector/lightsTurnOffSound", 4f, sketch =>
        {
            for (int i = 0; i < 5; i++)
                sketch.Clunk(i * 0.24f, Stuff.Metal with { Hz = 260f, Decay = 0.2f }, 3f, 1f);

            sketch.Servo(1.2f, 2f, 150f, 24f, 0.9f);
            sketch.Echo(0.21f, 0.35f);
        }).Set(type: AudioManager.AudioType.Global, volume: 0.6f));
        Rewind("RewindStartSound", 0.7f, sketch => sketch.Servo(0f, 0.5f, 90f, 700f, 1f));
        Rewind("RewindEndSound", 0.6f, sketch => sketch.Clunk(0f, Stuff.Plastic, 2f, 1f));
        recipes.Add(new Recipe("RewindEffect/RewindLoopSound", 1f, sketch =>
        {
            sketch.Air(2400f, 1.5f, 1f, 1f);
            sketch.Tone(0f, 1.3f, 700f, Wave.Saw, 0.2f);
        }).Set(overlap: 0.3f, isFlat: true, volume: 0.35f));
        recipes.Add(new Recipe("Fire/soundHit", 0.9f, sketch =>
        {
            sketch.Whoosh(0f, 0.5f, 300f, 1500f, 1f);
            for (int i = 0; i < 16; i++)
                sketch.Burst(sketch.Choose(0f, 0.7f), sketch.Between(1500f, 4000f), 1f, 0.0005f, 0.003f, sketch.Between(0.3f, 1f));
        }).Set(takes: 2));

        void Add(string field, float length, Action<Sketch> paint, float volume = 0.45f) =>
            recipes.Add(new Recipe($"GameDirector/{field}", length, paint)
                .Set(type: AudioManager.AudioType.Persistent, isFlat: true, volume: volume));

        void Rewind(string field, float length, Action<Sketch> paint) =>
            recipes.Add(new Recipe($"RewindEffect/{field}", length, paint).Set(isFlat: true));
    }

    private static void Devices(List<Recipe> recipes)
    {
        Add("soundEquip", 0.35f, sketch =>
        {
            sketch.Whoosh(0f, 0.15f, 600f, 2600f, 1f);
            sketch.Clunk(0.1f, Stuff.Plastic, 1f, 0.8f);
        });
        Add("soundUnequip", 0.25f, sketch => sketch.Whoosh(0f, 0.15f, 2400f, 500f, 1f));
        Add("soundDeviceTurnOn", 0.45f, sketch => sketch.Notes(0f, 523f, 0.07f, Wave.Square, 1f, 0, 7));
        Add("soundDeviceTurnOff", 0.45f, sketch => sketch.Notes(0f, 523f, 0.07f, Wave.Square, 1f, 0, -7));
        Add("batteryChargeSound", 0.5f, sketch => sketch.Notes(0f, 587f, 0.06f, Wave.Triangle, 1f, 0, 4, 7));
        Add("batteryDrainSound", 0.5f, sketch => sketch.Notes(0f, 587f, 0.06f, Wave.Triangle, 1f, 7, 4, 0));
        Add("batteryLowBeep", 0.2f, sketch => sketch.Tone(0f, 0.07f, 1480f, Wave.Square, 1f), 0.2f);
        Add("batteryLowWarning", 0.7f, sketch => sketch.Notes(0f, 880f, 0.12f, Wave.Square, 1f, 0, -4, -9), 0.3f);

        void Add(string field, float length, Action<Sketch> paint, float volume = 0.35f) =>
            recipes.Add(new Recipe($"AssetManager/{field}", length, paint).Set(volume: volume));
    }

    /// <summary>Buttons of paper, enamel and old switches.</summary>
    private static void Menus(List<Recipe> recipes)
    {
        Add("soundAction", 0.25f, sketch => sketch.Clunk(0f, Stuff.Plastic, 0.8f, 1f));
        Add("soundConfirm", 0.5f, sketch =>
        {
            sketch.Clunk(0f, Stuff.Plastic, 1f, 0.7f);
            sketch.Notes(0.03f, 523f, 0.07f, Wave.Triangle, 0.7f, 0, 7);
        });
        Add("soundDeny", 0.4f, sketch => sketch.Notes(0f, 233f, 0.1f, Wave.Square, 1f, 0, -2));
        Add("soundDud", 0.25f, sketch => sketch.Strike(0f, Stuff.Plastic, 3f, 0.3f, 1f));
        Add("soundTick", 0.12f, sketch => sketch.Strike(0f, Stuff.Plastic, 0.3f, 0.6f, 1f), 0.15f);
        Add("soundHover", 0.1f, sketch => sketch.Strike(0f, Stuff.Paper, 0.4f, 0.4f, 1f), 0.12f);
        Add("soundMove", 0.12f, sketch => sketch.Strike(0f, Stuff.Paper, 0.8f, 0.4f, 1f), 0.15f);
        Add("soundPageIntro", 0.45f, sketch => sketch.Whoosh(0f, 0.35f, 700f, 3200f, 1f));
        Add("soundPageOutro", 0.4f, sketch => sketch.Whoosh(0f, 0.3f, 2600f, 600f, 1f));
        Add("soundWindowPopUp", 0.5f, sketch =>
        {
            sketch.Whoosh(0f, 0.2f, 800f, 3000f, 0.8f);
            sketch.Strike(0.14f, Stuff.Paper, 2f, 0.7f, 1f);
        });
        Add("soundWindowPopUpClose", 0.35f, sketch => sketch.Whoosh(0f, 0.25f, 2800f, 700f, 1f));

        // A letter is punched into plastic; one that goes lets the strip spring back.
        AddNoise("MenuTextField/soundPunch", 0.18f, sketch =>
        {
            sketch.Clunk(0f, Stuff.Plastic, 0.5f, 0.9f);
            sketch.Strike(0.03f, Stuff.Plastic, 0.5f, 0.5f, 1f);
        }, 0.22f);
        AddNoise("MenuTextField/soundErase", 0.1f, sketch => sketch.Strike(0f, Stuff.Plastic, 1.6f, 0.5f, 1f), 0.16f);

        void Add(string field, float length, Action<Sketch> paint, float volume = 0.3f) =>
            AddNoise($"MenuManager/{field}", length, paint, volume);

        void AddNoise(string name, float length, Action<Sketch> paint, float volume) =>
            recipes.Add(new Recipe(name, length, paint).Set(type: AudioManager.AudioType.Persistent, isFlat: true, volume: volume));
    }
}
