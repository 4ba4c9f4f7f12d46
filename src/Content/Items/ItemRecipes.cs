namespace Morvane.Content;

/// <summary>What bought things sound like in use. Each family has a method of its own.</summary>
internal static partial class ItemRecipes
{
    private static readonly Stuff lid = Stuff.Metal with { Hz = 1500f, Decay = 0.05f };

    public static void Write(List<Recipe> recipes)
    {
        Drones(recipes);
        Guns(recipes);
        Melees(recipes);
        Grenades(recipes);
        Mines(recipes);
        Urn(recipes);
        Helpers(recipes);
    }

    /// <summary>A lid, a fly, and a chain with a clip. The hum is on c; each flavour plays it at its own pitch.</summary>
    private static void Drones(List<Recipe> recipes)
    {
        Add("start", 0.45f, static sketch =>
        {
            sketch.Clunk(0f, lid, 0.6f, 1f);
            sketch.Tone(0.06f, 0.2f, 180f, Wave.Saw, 0.35f, 262f, attack: 0.04f, release: 0.1f);
        });
        Add("end", 0.3f, static sketch =>
        {
            sketch.Strike(0f, lid, 0.5f, 0.6f, 0.8f);
            sketch.Strike(0.11f, lid, 0.9f, 0.7f, 1f);
        });
        Add("deploy", 0.55f, static sketch =>
        {
            Chain(sketch, 0f, 0.32f, isFaster: true);
            sketch.Clunk(0.34f, lid, 0.8f, 1.3f);
        });
        Add("retract", 0.5f, static sketch =>
        {
            Chain(sketch, 0f, 0.22f, isFaster: false);
            sketch.Whoosh(0.05f, 0.25f, 700f, 3600f, 1f);
            sketch.Strike(0.3f, lid, 0.6f, 1f, 1f);
        });
        recipes.Add(new Recipe("ItemDrone/hum", 2f, static sketch =>
        {
            sketch.Tone(0f, 2.4f, 131f, Wave.Saw, 0.5f);
            sketch.Tone(0f, 2.4f, 132.5f, Wave.Saw, 0.4f);
            sketch.Tone(0f, 2.4f, 262f, Wave.Triangle, 0.6f);
            sketch.LowPass(1400f);
            sketch.Shape(static (sample, time) => sample * (0.75f + 0.25f * MathF.Sin(time * MathF.Tau * 23f))); // wings
        }).Set(overlap: 0.2f, volume: 0.22f));

        void Add(string name, float length, Action<Sketch> paint) =>
            recipes.Add(new Recipe("ItemDrone/" + name, length, paint).Set(takes: 2, volume: 0.4f));
    }

    private static void Chain(Sketch sketch, float at, float length, bool isFaster)
    {
        for (int link = 0; link < 14; link++)
        {
            float share = link / 14f;
            float when = isFaster ? MathF.Sqrt(share) : share * share;
            sketch.Strike(at + when * length, lid with { Hz = sketch.Between(2200f, 3600f) }, 0.2f, 0.8f, sketch.Between(0.3f, 0.7f));
        }
    }

    private static void Guns(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("ItemGun/click", 0.25f, static sketch => sketch.Clunk(0f, Stuff.Wood with { Decay = 0.04f }, 0.6f, 1f))
            .Set(takes: 2));
        AddShot("Handgun", 0.9f, static sketch =>
        {
            // A jaw that snaps shut, and a nut that leaves faster than it should.
            sketch.Strike(0f, Stuff.Wood with { Decay = 0.05f }, 1.2f, 1f, 1.4f);
            sketch.Boom(0f, 0.35f, 0.8f);
            sketch.Burst(0f, 2600f, 0.5f, 0.0005f, 0.02f, 3f);
            sketch.Drive(2f);
        }, static sketch =>
        {
            sketch.Strike(0f, Stuff.Wood, 0.5f, 1f, 1.2f);
            for (int i = 0; i < 5; i++) // the nut rolls away
                sketch.Strike(0.16f + i * 0.11f - i * i * 0.006f, Stuff.Wood with { Decay = 0.03f }, 0.25f, 0.4f, 0.5f - i * 0.08f);
        });
        AddShot("Shotgun", 1.6f, static sketch =>
        {
            // One turn of the crank, and then all the pepper at once.
            for (int i = 0; i < 6; i++)
                sketch.Burst(i * 0.018f, 1300f + i * 90f, 1.2f, 0.002f, 0.01f, 0.6f);

            sketch.Boom(0.11f, 1f, 1.6f);
            sketch.Hiss(0.13f, 0.4f, 3200f, 0.5f);
            sketch.Drive(2.5f);
            sketch.Throat(0.6f, 0.3f, 190f, 330f, 0.8f, 0.1f, 0.1f, Voice.Human); // somebody sneezes
            sketch.Throat(0.97f, 0.18f, 420f, 190f, 0.8f, 0.9f, 0.3f, Voice.Human);
            sketch.Hiss(0.99f, 0.22f, 4200f, 0.3f);
        }, static sketch =>
        {
            sketch.Shatter(0f, Stuff.Stone, 12, 0.25f, 0.8f);
            sketch.Hiss(0f, 0.3f, 4000f, 0.3f);
        });
        AddShot("Tranq", 1.1f, static sketch =>
        {
            sketch.Whoosh(0f, 0.16f, 900f, 2600f, 1.4f, peak: 0.3f);
            sketch.Hiss(0.05f, 0.3f, 5200f, 0.5f);
            sketch.Notes(0.28f, 659f, 0.26f, Wave.Bell, 0.35f, 0, -4); // it lulls
        }, static sketch =>
        {
            sketch.Hiss(0f, 0.5f, 3000f, 0.6f);
            sketch.Notes(0.1f, 523f, 0.24f, Wave.Bell, 0.3f, 0, -3);
        });

        void AddShot(string gun, float length, Action<Sketch> shot, Action<Sketch> hit)
        {
            recipes.Add(
                new Recipe($"ItemGun/{gun} shoot", length, shot).Set(takes: 3, volume: 0.7f, type: AudioManager.AudioType.LowFalloff));
            recipes.Add(new Recipe($"ItemGun/{gun} far", length + 0.8f, sketch =>
            {
                shot(sketch);
                sketch.LowPass(600f);
                sketch.Echo(0.17f, 0.4f);
            }).Set(volume: 0.2f, type: AudioManager.AudioType.Global));
            recipes.Add(new Recipe($"ItemGun/{gun} hit", 0.9f, hit).Set(takes: 3));
        }
    }

    /// <summary>Sugar that rattles in a drum while the kettle below it sings.</summary>
    private static void Urn(List<Recipe> recipes)
    {
        recipes.Add(new Recipe("ChargingStation/soundStart", 0.8f, static sketch =>
        {
            sketch.Clunk(0f, Stuff.Metal, 1.5f, 1f);
            sketch.Hiss(0.08f, 0.6f, 2400f, 1f);
        }).Set(takes: 2));
        recipes.Add(new Recipe("ChargingStation/soundStop", 1.65f, static sketch =>
        {
            sketch.Hiss(0f, 0.4f, 1800f, 1f);
            sketch.Clunk(0.2f, Stuff.Metal, 1.5f, 0.8f);
        }).Set(takes: 2));
        recipes.Add(new Recipe("ChargingStation/soundLoop", 2f, static sketch =>
        {
            sketch.Air(700f, 1.5f, 0.4f, 0.8f);
            sketch.Tone(0f, 2.4f, 523f, Wave.Triangle, 0.12f);
            for (float time = 0f; time < 2.2f; time += sketch.Choose(0.03f, 0.07f))
                sketch.Strike(time, Stuff.Glass with { Decay = 0.05f }, sketch.Between(0.2f, 0.5f), 0.5f, sketch.Between(0.1f, 0.3f));
        }).Set(overlap: 0.2f, volume: 0.35f));
        recipes.Add(new Recipe("ChargingStation/soundPowerCrystalBreak", 1.1f, static sketch =>
        {
            sketch.Strike(0f, Stuff.Glass, 0.6f, 1f, 1.2f);
            sketch.Shatter(0.01f, Stuff.Glass, 26, 0.5f, 1f);
            sketch.Notes(0.02f, 1047f, 0.06f, Wave.Bell, 0.6f, 0, 4, 7);
        }).Set(takes: 2));
    }
}
