namespace Morvane.Content;

/// <summary>Voices and feet of the monsters.</summary>
internal static class MonsterRecipes
{
    public static void Write(List<Recipe> recipes)
    {
        Animal(recipes);
        Robe(recipes);
    }

    /// <summary>Furniture that gallops: wooden legs, a seam of nails, and a bellows for a lung.</summary>
    private static void Animal(List<Recipe> recipes)
    {
        Add("stepSound", 0.35f, static sketch => Legs(sketch, 0f, 0.5f, 0.8f), takes: 5, volume: 0.45f);
        Add("stompSound", 0.6f, static sketch =>
        {
            Legs(sketch, 0f, 1f, 1f);
            sketch.Thud(0.01f, 1f, 90f);
        }, takes: 3, volume: 0.55f);
        Add("jumpSound", 0.5f, static sketch => sketch.Creak(0f, 0.4f, Stuff.Wood, sketch.Choose(1.6f, 2.6f), 1f), takes: 3);
        Add("landSound", 0.6f, static sketch =>
        {
            Legs(sketch, 0f, 1f, 1f);
            sketch.Strike(0.02f, Stuff.Wood, 5f, 0.9f, 1f);
            sketch.Thud(0f, 0.7f);
        }, takes: 3);
        Add("noticeSound", 0.9f, static sketch =>
        {
            sketch.Throat(0.05f, sketch.Choose(0.55f, 0.75f), sketch.Choose(150f, 210f), sketch.Choose(340f, 460f), 0.8f, 0.8f, 1f);
            Nails(sketch, 0f, 0.35f);
        }, takes: 3, volume: 0.65f);
        Add("attackStartSound", 1.3f, static sketch =>
        {
            sketch.Throat(0.05f, sketch.Choose(0.9f, 1.1f), sketch.Choose(150f, 210f), sketch.Choose(360f, 480f), 0.8f, 1f, 1f);
            Nails(sketch, 0f, 0.6f);
        }, takes: 3, volume: 0.7f, type: AudioManager.AudioType.Attack);
        recipes.Add(new Recipe("EnemyAnimalAnim/attackLoop", 2f, static sketch =>
        {
            const float Stride = 0.25f;
            for (float time = 0f; time < sketch.Length; time += Stride)
                Legs(sketch, time, 0.8f, time % (2f * Stride) < 0.1f ? 1f : 0.7f);

            for (float time = 0f; time < sketch.Length; time += 1f)
            {
                Wheeze(sketch, time, 0.5f, 196f, 208f, 0.5f);
                Wheeze(sketch, time + 0.5f, 0.5f, 165f, 156f, 0.35f);
            }
        }).Set(overlap: 0.3f, volume: 0.6f));
        recipes.Add(new Recipe("EnemyAnimalAnim/sniffLoop", 3f, static sketch =>
        {
            foreach (float time in (ReadOnlySpan<float>)[0.1f, 0.28f, 0.46f, 1.6f, 1.76f, 1.92f, 2.08f])
                sketch.Whoosh(time, 0.14f, 1200f, sketch.Between(2400f, 3200f), sketch.Between(0.6f, 1f));

            Wheeze(sketch, 0.7f, 0.6f, 131f, 104f, 0.45f);
            Wheeze(sketch, 2.3f, 0.5f, 123f, 98f, 0.4f);
        }).Set(overlap: 0.1f, volume: 0.4f));
        recipes.Add(new Recipe("EnemyAnimalAnim/growlLoop", 3f, static sketch =>
        {
            sketch.Throat(0f, 1.7f, 58f, 72f, 1.2f, 1f, 1f);
            sketch.Throat(1.4f, 1.6f, 70f, 54f, 1.2f, 1f, 0.85f);
            Nails(sketch, 1.1f, 0.5f);
        }).Set(overlap: 0.3f, volume: 0.45f));
        Add("attackStopSound", 1f, static sketch => Wheeze(sketch, 0f, 0.9f, sketch.Choose(175f, 220f), sketch.Choose(88f, 110f), 1f), takes: 3);
        Add("hurtSound", 0.6f, static sketch =>
        {
            sketch.Throat(0f, 0.45f, 500f, 250f, 0.7f, 0.9f, 1f);
            sketch.Strike(0f, Stuff.Wood, 3f, 1f, 0.7f);
        }, takes: 2, volume: 0.6f);
        Add("deathSound", 1.6f, static sketch =>
        {
            sketch.Throat(0f, 1.2f, 300f, 60f, 0.9f, 0.9f, 1f);
            sketch.Shatter(0.05f, Stuff.Wood, 18, 0.5f, 0.9f);
            sketch.Cloth(0.1f, 0.5f, 0.5f, rises: false);
        }, volume: 0.7f);
        Add("despawnSound", 1.4f, static sketch =>
        {
            sketch.Creak(0f, 1.1f, Stuff.Wood, 4f, 0.7f);
            Gravel(sketch);
        });

        void Add(string field, float length, Action<Sketch> paint, int takes = 1, float volume = 0.5f, AudioManager.AudioType type = default) =>
            recipes.Add(new Recipe($"EnemyAnimalAnim/{field}", length, paint).Set(takes: takes, volume: volume, type: type));
    }

    /// <summary>Two turned legs on a floor, never quite together.</summary>
    private static void Legs(Sketch sketch, float at, float force, float level)
    {
        sketch.Strike(at, Stuff.Wood, 2.4f, force, level);
        sketch.Strike(at + sketch.Choose(0.03f, 0.06f), Stuff.Wood, 1.8f, force * 0.8f, level * 0.7f);
    }

    /// <summary>Upholstery nails that spring out of a seam.</summary>
    private static void Nails(Sketch sketch, float at, float length)
    {
        for (int i = 0; i < 9; i++)
            sketch.Strike(at + (i * length / 9f), Stuff.Metal, 0.12f, 0.7f, sketch.Between(0.1f, 0.3f));
    }

    /// <summary>An accordion that somebody sits on: reeds that are not in tune, and the air beside them.</summary>
    private static void Wheeze(Sketch sketch, float at, float length, float hz, float endHz, float level)
    {
        foreach (float reed in (ReadOnlySpan<float>)[1f, 1.013f, 1.414f])
            sketch.Tone(at, length * 0.9f, hz * reed, Wave.Saw, level * 0.09f, endHz * reed, attack: length * 0.3f, release: length * 0.1f);

        sketch.Whoosh(at, length, 600f, 1400f, level * 0.5f);
    }

    private static void Gravel(Sketch sketch)
    {
        for (int i = 0; i < 50; i++)
            sketch.Burst(sketch.Choose(0f, 1.2f), sketch.Between(500f, 2200f), 0.7f, 0.002f, 0.008f, sketch.Between(0.2f, 0.7f));
    }

    /// <summary>Cloth, whispers and knuckles: nobody is in there to have a voice.</summary>
    private static void Robe(List<Recipe> recipes)
    {
        Loop("sfxTargetPlayerLoop", 5f, static sketch =>
        {
            sketch.Air(700f, 5f, 0.5f, 1f);
            sketch.Air(1500f, 7f, 0.7f, 1.2f);
            sketch.Air(3100f, 9f, 0.5f, 1.4f);
            for (float time = 0f; time < sketch.Length; time += sketch.Choose(0.09f, 0.3f)) // almost words
                sketch.Burst(time, sketch.Between(1800f, 4200f), 2f, 0.02f, 0.03f, sketch.Between(0.05f, 0.25f));
        }, 0.5f);
        Add("sfxIdleBreak", 2.4f, static sketch =>
        {
            sketch.Whoosh(0f, 2f, 350f, 1700f, 1f, peak: 0.7f);
            sketch.Throat(0.3f, 1.7f, 44f, 62f, 2.4f, 0.1f, 0.25f);
        }, takes: 3);
        Action<Sketch> attack = static sketch =>
        {
            sketch.Whoosh(0f, 0.5f, 250f, 2200f, 1f);
            Crack(sketch, 0.28f, 1f);
            sketch.Cloth(0.3f, 0.6f, 0.5f, rises: false);
        };
        Action<Sketch> attackUnder = static sketch =>
        {
            sketch.Creak(0f, 0.5f, Stuff.Wood, 6f, 0.7f);
            sketch.Whoosh(0.1f, 0.5f, 120f, 900f, 1f);
            Crack(sketch, 0.4f, 0.7f);
        };
        Add("sfxAttack", 1.2f, attack, 0.8f, type: AudioManager.AudioType.Attack);
        Add("sfxAttackGlobal", 2.4f, sketch => Far(sketch, attack), 0.3f, type: AudioManager.AudioType.Global);
        Add("sfxAttackUnder", 1.2f, attackUnder, 0.8f, type: AudioManager.AudioType.Attack);
        Add("sfxAttackUnderGlobal", 2.4f, sketch => Far(sketch, attackUnder), 0.3f, type: AudioManager.AudioType.Global);
        Add("sfxHurt", 0.8f, static sketch =>
        {
            for (float time = 0f; time < 0.5f; time += sketch.Choose(0.006f, 0.016f))
                sketch.Burst(time, 1200f + (time * 3200f), 1.2f, 0.001f, 0.006f, sketch.Between(0.5f, 1f));
        }, 0.6f, takes: 2);
        Loop("sfxHandIdle", 4f, static sketch => Knuckles(sketch, 2f, 0.4f), 0.35f);
        Loop("sfxHandAggressive", 2f, static sketch => Knuckles(sketch, 9f, 0.9f), 0.45f);
        Add("sfxStunStart", 1.2f, static sketch => sketch.Throat(0f, 1f, 700f, 200f, 1.4f, 0.6f, 1f), 0.6f);
        Loop("sfxStunLoop", 3f, static sketch =>
        {
            for (float time = 0f; time < sketch.Length; time += sketch.Choose(0.14f, 0.24f))
                sketch.Cloth(time, 0.2f, sketch.Between(0.5f, 1f), rises: false);
        }, 0.45f);

        void Add(string field, float length, Action<Sketch> paint, float volume = 0.5f, int takes = 1, AudioManager.AudioType type = default) =>
            recipes.Add(new Recipe($"EnemyRobeAnim/{field}", length, paint).Set(takes: takes, volume: volume, type: type));

        void Loop(string field, float length, Action<Sketch> paint, float volume) =>
            recipes.Add(new Recipe($"EnemyRobeAnim/{field}", length, paint).Set(overlap: 0.3f, volume: volume));
    }

    private static void Far(Sketch sketch, Action<Sketch> paint)
    {
        paint(sketch);
        sketch.LowPass(300f);
        sketch.Echo(0.22f, 0.45f);
    }

    /// <summary>A wet sheet that snaps.</summary>
    private static void Crack(Sketch sketch, float at, float level)
    {
        sketch.Burst(at, 2600f, 0.5f, 0.0005f, 0.018f, level * 1.6f);
        sketch.Burst(at, 500f, 0.5f, 0.001f, 0.05f, level);
    }

    /// <summary>Joints that find no rest. They come in small groups.</summary>
    private static void Knuckles(Sketch sketch, float perSecond, float force)
    {
        float gap = 1f / perSecond;
        for (float time = sketch.Choose(0f, gap); time < sketch.Length - 0.05f; time += gap * sketch.Choose(0.4f, 1.6f))
            sketch.Strike(time, Stuff.Plastic, sketch.Between(0.2f, 0.5f), force, sketch.Between(0.4f, 1f));
    }
}
