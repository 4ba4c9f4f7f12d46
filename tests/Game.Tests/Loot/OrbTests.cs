/*
 * Drops orbs near the truck and tests their first seconds, their loss of value and their limit.
 * `Drop` makes each one, and the order of drops decides which must go.
 */
namespace Morvane.Tests;

/// <summary>What killed monsters leave.</summary>
public sealed class OrbTests
{
    private const string Orb = "Valuables/Enemy Valuable TeaCosy";

    [Fact]
    public void AnOrbIsSafeAtFirst_ThenItLosesValue_AndItDoesNotRollAway()
    {
        using TestGame game = new TestGame().Begin();
        var valuable = Drop(game, 0f).Get<ValuableObject>();
        PhysGrabObjectImpactDetector detector = valuable.Object.Get<PhysGrabObjectImpactDetector>();
        game.Run(1f);
        valuable.rb!.Velocity = new Vector3(0f, 0f, 1.5f);
        Vector3 pushed = valuable.Transform.Position;
        // A heavy blow after one second must cost nothing; the same blow after six seconds must
        // cost something, or all.
        detector.BreakHeavy(pushed);
        game.Run(2.5f);
        Assert.Equal(valuable.dollarValueOriginal, valuable.dollarValueCurrent);
        Assert.InRange(valuable.dollarValueOriginal, 2000f, 3000f);
        Assert.True(
            valuable.rb.Velocity.Length() < 0.05f, $"It still rolls, {Vector3.Distance(pushed, valuable.Transform.Position)} m off.");

        game.Run(2.5f);
        detector.BreakHeavy(valuable.Transform.Position);
        game.Run(0.2f);
        Assert.True(!valuable.IsAlive() || valuable.dollarValueCurrent < valuable.dollarValueOriginal);
    }

    [Fact]
    public void TheOldestOfTooManyBreaks()
    {
        using TestGame game = new TestGame().Begin();
        var orbs = new List<SceneObject>();
        for (int i = 0; i < 10; i++)
            orbs.Add(Drop(game, (i - 5) * 0.35f));

        // Long enough for the first protection to pass, and it shows that ten may lie there
        // together.
        game.Run(6f);
        Assert.All(orbs, static orb => Assert.True(orb.IsAlive()));
        // Fetched while the orb still exists; its splinters must outlive it.
        Particles splinters = orbs[0].Get<EnemyValuable>().particleSystems[0];
        Drop(game, 2f);
        game.Run(0.5f);
        Assert.True(splinters.IsAlive() && splinters.Count > 0, "It breaks without splinters.");
        // The eleventh costs exactly one orb, the first that was dropped.
        Assert.Equal([orbs[0]], orbs.Where(static orb => !orb.IsAlive()));
    }

    private static SceneObject Drop(TestGame game, float x) => game.World.Room.Create(Orb, new Vector3(x, 0.1f, -2f));
}
