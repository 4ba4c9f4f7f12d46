namespace Morvane.Content;

/// <summary>The machine that sucks the haul away, its alarms, and what money sounds like.</summary>
internal static class ExtractionRecipes
{
    private static readonly Stuff plate = Stuff.Metal with { Hz = 300f, Decay = 0.2f };

    public static void Write(List<Recipe> recipes)
    {
        Machine(recipes);
        Alarms(recipes);
        Tube(recipes);
        Money(recipes);
        Cart(recipes);
    }

    private static Recipe Of(string field, float length, Action<Sketch> paint) => new($"ExtractionPoint/{field}", length, paint);

    private static void Machine(List<Recipe> recipes)
    {
        recipes.Add(Of("soundButton", 0.4f, sketch => sketch.Clunk(0f, Stuff.Plastic, 2.5f, 1f)));
        for (int i = 0; i < 3; i++)
        {
            int step = i;
            recipes.Add(Of($"soundActivate{step + 1}", 1f, sketch =>
            {
                float hz = 261.6f * MathF.Pow(2f, step * 5 / 12f); // each a fourth higher
                sketch.Tone(0f, 0.35f, hz, Wave.Square, 0.8f, release: 0.4f);
                sketch.Clunk(0f, Stuff.Plastic, 1.5f, 0.5f);
                sketch.Hum(100f, 0.02f);
            }));
        }

        recipes.Add(Of("soundEmojiGlitch", 0.35f, sketch => sketch.Glitch(0f, 0.2f, 1f)).Set(volume: 0.3f));
        recipes.Add(Of("soundGreenLights", 1.6f, sketch =>
        {
            foreach (int note in (ReadOnlySpan<int>)[0, 4, 7, 12])
                sketch.Tone(0f, 0.8f, 392f * MathF.Pow(2f, note / 12f), Wave.Triangle, 0.6f, release: 0.7f);
        }));
        recipes.Add(Of("soundCancel", 0.6f, sketch => sketch.Notes(0f, 196f, 0.17f, Wave.Square, 1f, 0, -3)));
        recipes.Add(Of("soundPing", 1.8f, sketch =>
        {
            sketch.Ring(0f, 880f, 0.16f, 1f);
            sketch.Ring(0f, 1760f, 0.06f, 0.25f);
            sketch.Echo(0.28f, 0.5f);
        }).Set(type: AudioManager.AudioType.LowFalloff, volume: 0.35f));
        recipes.Add(Of("surplusLightOutroSound", 0.9f, sketch => sketch.Servo(0f, 0.7f, 220f, 70f, 1f)));
    }

    private static void Alarms(List<Recipe> recipes)
    {
        recipes.Add(Of("soundAlarm", 0.7f, sketch => Alarm(sketch, 0.5f)).Set(type: AudioManager.AudioType.LowFalloff, volume: 0.9f));
        recipes.Add(Of("soundAlarmFinal", 1.5f, sketch => Alarm(sketch, 1.2f)).Set(type: AudioManager.AudioType.LowFalloff, volume: 0.9f));
        recipes.Add(Far("soundAlarmGlobal", 1.6f, sketch => Alarm(sketch, 0.5f)));
        recipes.Add(Of("soundWarningLightsLoop", 2f, sketch =>
        {
            sketch.Hum(75f, 0.3f);
            sketch.Shape(static (sample, time) => sample * (0.55f + 0.45f * MathF.Sin(time * MathF.Tau)));
        }).Set(overlap: 0.001f, volume: 0.4f));
    }

    /// <summary>Two tones a third apart that fight each other.</summary>
    private static void Alarm(Sketch sketch, float length)
    {
        for (float time = 0f; time < length; time += 0.25f)
        {
            sketch.Tone(time, 0.12f, 587f, Wave.Square, 1f, release: 0.01f);
            sketch.Tone(time + 0.125f, 0.12f, 740f, Wave.Square, 1f, release: 0.01f);
        }

        sketch.Drive(2.5f);
    }

    private static void Tube(List<Recipe> recipes)
    {
        recipes.Add(Of("soundTubeBuildup", 1.2f, sketch =>
        {
            sketch.Servo(0f, 1f, 60f, 260f, 1f);
            sketch.Whoosh(0f, 1.2f, 200f, 1600f, 0.8f);
        }).Set(type: AudioManager.AudioType.LowFalloff, volume: 0.6f));
        Twin("soundTubeSlam", 2.2f, 0.9f, static sketch =>
        {
            sketch.Boom(0f, 1.2f, 1f);
            sketch.Strike(0f, plate, 3f, 1f, 1f);
        });
        Twin("soundTubeRaise", 1.6f, 0.6f, static sketch =>
        {
            sketch.Servo(0f, 1.2f, 80f, 170f, 0.8f);
            sketch.Hiss(0f, 0.8f, 1800f, 1f);
        });
        recipes.Add(Of("soundTubeRetract", 1.4f, sketch =>
        {
            sketch.Servo(0f, 1.1f, 170f, 80f, 0.8f);
            sketch.Hiss(0.1f, 0.6f, 1400f, 0.8f);
        }));
        Twin("soundTubeHitCeiling", 1.4f, 0.8f, static sketch =>
        {
            sketch.Thud(0f, 1.2f, 70f);
            sketch.Strike(0f, plate, 2f, 0.9f, 1f);
        });
        recipes.Add(Of("soundSuckLoop", 2f, sketch => sketch.Air(520f, 0.7f, 0.5f, 1f)).Set(overlap: 0.4f, volume: 0.6f));
        recipes.Add(Of("soundSuckEnd", 1f, sketch => sketch.Burst(0f, 800f, 0.6f, 0.02f, 0.2f, 1f, 180f)));

        void Twin(string field, float length, float volume, Action<Sketch> paint)
        {
            recipes.Add(Of(field, length, paint).Set(type: AudioManager.AudioType.LowFalloff, volume: volume));
            recipes.Add(Far(field + "Global", length + 0.8f, paint));
        }
    }

    /// <summary>The same, heard from the other end of the level.</summary>
    private static Recipe Far(string field, float length, Action<Sketch> paint) => Of(field, length, sketch =>
    {
        paint(sketch);
        sketch.LowPass(340f);
        sketch.Echo(0.23f, 0.4f);
    }).Set(type: AudioManager.AudioType.Global, rate: Recipe.HalfRate, volume: 0.25f);

    private static void Money(List<Recipe> recipes)
    {
        recipes.Add(Of("soundHaulIncrease", 0.4f, sketch => sketch.Notes(0f, 784f, 0.08f, Wave.Triangle, 1f, 0, 5)).Set(volume: 0.35f));
        recipes.Add(Of("soundHaulDecrease", 0.4f, sketch => sketch.Notes(0f, 784f, 0.08f, Wave.Triangle, 1f, 0, -5)).Set(volume: 0.35f));
        recipes.Add(Of("soundSuccess", 1f, sketch => sketch.Notes(0f, 523f, 0.12f, Wave.Triangle, 1f, 0, 7, 12)));
        recipes.Add(Jingle("jingleLocal", false, 0, 3, 7, 8, 7));
        recipes.Add(Jingle("jingleGlobal", true, 0, 3, 7, 8, 7));
        recipes.Add(Jingle("completeJingleLocal", false, 0, 4, 7, 12, 11, 12));
        recipes.Add(Jingle("completeJingleGlobal", true, 0, 4, 7, 12, 11, 12));
        recipes.Add(Of("surplusStateStart", 1.2f, sketch =>
        {
            foreach (float time in (ReadOnlySpan<float>)[0f, 0.16f, 0.32f, 0.4f])
                sketch.Thud(time, 1f, 130f);
        }));
        recipes.Add(Of("surplusStateIncreaseLoop", 0.4f, sketch =>
        {
            for (int i = 0; i < 8; i++)
                sketch.Tone(i * 0.05f, 0.015f, 1046f, Wave.Triangle, 1f, release: 0.02f);
        }).Set(overlap: 0.001f, volume: 0.35f));
        int[][] chords = [[0, 7], [0, 4, 7], [0, 4, 7, 12], [0, 4, 7, 11, 14]];
        for (int i = 0; i < chords.Length; i++)
        {
            int[] chord = chords[i];
            recipes.Add(Of($"surplusStateDoneLevel{i + 1}", 1.4f, sketch => sketch.Notes(0f, 523f, 0.09f, Wave.Bell, 1f, chord)));
        }

        recipes.Add(new Recipe("ValuableDiscoverGraphic/sound", 0.6f, sketch => sketch.Notes(0f, 988f, 0.09f, Wave.Triangle, 1f, 0, 7))
            .Set(volume: 0.3f));
        recipes.Add(new Recipe("SurplusValuable/spawnSound", 1.1f, sketch =>
        {
            for (int i = 0; i < 30; i++)
            {
                sketch.Strike(sketch.Choose(0f, 0.7f), Stuff.Metal with { Hz = 2400f, Decay = 0.1f }, sketch.Between(0.7f, 1.6f), 0.7f,
                    sketch.Between(0.2f, 1f));
            }
        }).Set(takes: 2));
    }

    private static Recipe Jingle(string field, bool isFar, params int[] notes)
    {
        Action<Sketch> play = sketch =>
        {
            sketch.Notes(0f, 440f, 0.17f, Wave.Bell, 1f, notes);
            sketch.Notes(0f, 220f, 0.17f, Wave.Triangle, 0.6f, notes);
        };
        float length = notes.Length * 0.17f + 0.6f;
        return isFar ? Far(field, length + 0.8f, play) : Of(field, length, play).Set(type: AudioManager.AudioType.LowFalloff);
    }

    private static void Cart(List<Recipe> recipes)
    {
        Add("soundHaulIncrease", 0.35f, sketch => sketch.Notes(0f, 880f, 0.07f, Wave.Triangle, 1f, 0, 5), 0.3f);
        Add("soundHaulDecrease", 0.8f, sketch => sketch.Notes(0f, 880f, 0.11f, Wave.Square, 1f, 0, -5, -9, -14), 0.75f);
        Add("soundLocked", 0.5f, sketch => sketch.Clunk(0f, Stuff.Metal with { Decay = 0.06f }, 2.5f, 1f), 0.45f);
        Add("soundDragged", 0.4f, sketch => sketch.Tone(0f, 0.14f, 294f, Wave.Triangle, 1f, release: 0.15f), 0.35f);
        Add("soundHandled", 0.5f, sketch =>
        {
            sketch.Tone(0f, 0.12f, 587f, Wave.Triangle, 1f, release: 0.15f);
            sketch.Clunk(0.02f, Stuff.Metal with { Decay = 0.05f }, 2f, 0.6f);
        }, 0.4f);

        void Add(string field, float length, Action<Sketch> paint, float volume) =>
            recipes.Add(new Recipe($"PhysGrabCart/{field}", length, paint).Set(volume: volume));
    }
}
