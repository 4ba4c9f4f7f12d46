namespace Morvane.Tests;

public sealed class AnimatorTests
{
    private readonly TestWorlds worlds = new(world => world.Templates.Add("Doll", doll => doll.Add<Animator>()));
    private readonly Animator animator;
    private readonly List<string> trace = [];

    public AnimatorTests() => animator = worlds[0].Create("Doll").Get<Animator>();

    /// <summary>What is set before, and the state to which that leads from "Idle".</summary>
    public static TheoryData<string, Action<Animator>, string> Conditions => new()
    {
        { "nothing", _ => { }, "Idle" },
        { "a bool", a => a.SetBool("move", true), "Walk" },
        { "a bool that forbids", a => { a.SetBool("move", true); a.SetBool("held", true); }, "Idle" },
        { "a number", a => a.SetInt("Index", 2), "Second" },
        { "another number", a => a.SetInt("Index", 3), "Idle" },
        { "a trigger", a => a.SetTrigger("Stun Impulse"), "Stun" },
        { "a trigger that is taken back", a => { a.SetTrigger("Stun Impulse"); a.ResetTriggers(); }, "Idle" },
        { "two: the earlier link wins", a => { a.SetInt("Index", 2); a.SetBool("move", true); }, "Walk" },
        { "two from any state", a => { a.SetBool("despawn", true); a.SetBool("stunned", true); }, "Despawn" },
    };

    [Theory]
    [MemberData(nameof(Conditions))]
    public void LinkOpensWhenAllConditionsHold(string set, Action<Animator> prepare, string expected)
    {
        foreach (string state in (string[])["Idle", "Walk", "Second", "Stun", "Despawn"])
            animator.Add(state, new Clip(10f));

        animator
            .Link("*", "Despawn", "despawn")
            .Link("*", "Stun", "stunned")
            .Link("Idle", "Walk", "move, !held")
            .Link("Idle", "Second", "Index=2")
            .Link("Idle", "Stun", "Stun Impulse");
        prepare(animator);

        worlds.Run(0.1f);

        Assert.True(expected == animator.State, $"{set}: {animator.State}");
    }

    [Fact]
    public void TriggerWaitsForALinkAndOpensItOnce()
    {
        animator.Add("Idle", new Clip(1f)).Add("Bite", new Clip(0.2f)).Add("Rest", new Clip(0.2f));
        animator.Link("Idle", "Bite", "bite").Link("Bite", "Rest", "end").Link("Rest", "Idle", "end");
        animator.Play("Rest");
        animator.SetTrigger("bite");

        worlds.Run(0.3f);
        Assert.Equal("Bite", animator.State);

        worlds.Run(1f);
        Assert.Equal("Idle", animator.State);
    }

    [Theory]
    [InlineData(0.01f)]
    [InlineData(0.2f)]
    [InlineData(0.7f)]
    public void EventsFireOncePerPassInOrder(float frame)
    {
        animator.Add("Gallop", new Clip(0.5f, loops: true)
            .At(0.3f, Note("b"))
            .At(0.3f, Note("c"))
            .At(0.5f, Note("d"))
            .At(0f, Note("a")));

        for (int i = 0; i < MathF.Round(1.4f / frame); i++)
            animator.Advance(frame);

        Assert.Equal("abcdabcdabc", string.Concat(trace));
    }

    [Fact]
    public void LongFrameGoesThroughShortStates()
    {
        animator.Add("Crouch", new Clip(0.1f).At(0.1f, Note("up"))).Add("Jump", new Clip(0.1f).At(0.05f, Note("fly")));
        animator.Add("Land", new Clip(1f).At(0f, Note("thud")));
        animator.Link("Crouch", "Jump", "end").Link("Jump", "Land", "end");

        animator.Advance(0.5f);

        Assert.Equal(["up", "fly", "thud"], trace);
        Assert.Equal(0.3f, animator.Time, 0.001f);
    }

    [Fact]
    public void StateLeftEarlyDropsItsEventsAndSwitchesOff()
    {
        bool hurts = false;
        animator.Add("Strike", new Clip(1f).At(0.2f, Note("swing")).At(0.6f, Note("hit")).During(0.3f, 0.7f, on => hurts = on));
        animator.Add("Stun", new Clip(1f)).Link("*", "Stun", "stunned");

        worlds.Run(0.5f);
        Assert.True(hurts);

        animator.SetBool("stunned", true);
        worlds.Run(1f);

        Assert.False(hurts);
        Assert.Equal(["swing"], trace);
    }

    [Fact]
    public void ShortSpanIsNotSteppedOver()
    {
        List<bool> switches = [];
        animator.Add("Strike", new Clip(1f).During(0.35f, 0.4f, switches.Add));

        animator.Advance(0.5f);
        Assert.Equal([true], switches);

        animator.Advance(0.1f);
        Assert.Equal([true, false], switches);
    }

    [Fact]
    public void TimeStandsStillWhileFrozenOrSwitchedOff()
    {
        animator.Add("Fuse", new Clip(1f).At(0.5f, Note("bang")));
        worlds.Run(0.4f);

        animator.Speed = 0f;
        worlds.Run(1f);
        animator.Speed = 1f;
        animator.Object.IsActive = false;
        worlds.Run(1f);
        Assert.Empty(trace);

        animator.Object.IsActive = true;
        worlds.Run(0.2f);
        Assert.Equal(["bang"], trace);
    }

    [Fact]
    public void EventThatSendsTheEnemyAwayIsTheLastUntilItReturns()
    {
        animator.Add("Spawn", new Clip(0.2f).At(0f, Note("arrive"))).Add("Despawn", new Clip(0.2f)
            .At(0.1f, () => animator.Object.IsActive = false)
            .At(0.1f, Note("late")));
        animator.Link("Spawn", "Despawn", "end");

        animator.Advance(1f);
        Assert.Equal(["arrive"], trace);

        animator.Object.IsActive = true;
        animator.Play("Spawn");
        worlds.Run(0.1f);
        Assert.Equal(["arrive", "arrive"], trace);
    }

    [Fact]
    public void EventThatFailsDoesNotKeepTheOthersBack()
    {
        var world = new World(new WorldSetup());
        var errors = new List<string>();
        world.Logged += line => errors.Add(line.Text);
        world.Templates.Add("Doll", doll => doll.Add<Animator>().Add("Despawn", new Clip(0.1f)
            .At(0.1f, () => throw new InvalidOperationException("no sound"))
            .At(0.1f, Note("gone"))));
        world.Create("Doll");

        for (int i = 0; i < 10; i++)
            world.Tick(0.02f);

        Assert.Equal(["gone"], trace);
        Assert.Contains("no sound", Assert.Single(errors), StringComparison.Ordinal);
    }

    [Fact]
    public void JointsEaseIntoTheNextState_AndCodeKeepsItsOwn()
    {
        Transform lid = animator.Object.Child("Lid").Transform;
        Transform eye = animator.Object.Child("Eye").Transform;
        animator.Add("Shut", new Clip(1f).Pose(_ => lid.LocalPosition = Vector3.Zero));
        animator.Add("Open", new Clip(1f).Pose(_ => lid.LocalPosition = Vector3.UnitY));
        animator.Link("Shut", "Open", "open", blend: 0.2f);
        worlds.Run(0.1f);

        animator.SetBool("open", true);
        worlds.Run(0.04f);
        eye.LocalPosition = Vector3.UnitZ;
        worlds.Run(0.06f);

        Assert.Equal(("Open", true), (animator.State, animator.IsInTransition));
        Assert.Equal(0.5f, lid.LocalPosition.Y, 0.05f);
        Assert.Equal(Vector3.UnitZ, eye.LocalPosition);

        worlds.Run(0.12f);
        Assert.False(animator.IsInTransition);
        Assert.Equal(Vector3.UnitY, lid.LocalPosition);
    }

    private Action Note(string what) => () => trace.Add(what);
}
