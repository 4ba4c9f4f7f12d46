namespace Morvane.Tests;

public sealed class LaserTests
{
    /// <summary>Whoever stops calling lets it go out; it hurts only while it is at its full strength.</summary>
    [Fact]
    public void ABeamBurnsAsLongAsItIsFedAndHurtsWhatLiesAlongIt()
    {
        using var game = new TestGame().Begin();
        PlayerAvatar player = PlayerAvatar.instance;
        Vector3 eyes = player.PlayerVisionTarget.VisionTransform.Position;
        SceneObject carrier = game.World.Templates.Add("Beam", static item => LaserBeams.Add(item, Color.White)).Create(eyes);
        VexoLaser laser = carrier.FindBelow<VexoLaser>()!;
        HurtCollider damage = laser.Object.FindBelow<HurtCollider>(alsoInactive: true)!;
        (damage.playerDamage, damage.playerDamageCooldown) = (10, 5f);
        Feed(0.1f);
        Assert.True(laser.enableLaser.IsActive);
        Assert.False(damage.Object.IsActive);
        Assert.Equal(100, player.playerHealth.health);

        Feed(1f);
        Assert.Equal(90, player.playerHealth.health);
        Assert.True(laser.hitTransform.Object.IsActive);

        game.Run(0.16f);
        Assert.False(damage.Object.IsActive);
        Assert.True(laser.enableLaser.IsActive, "It fades.");
        game.Run(1f);
        Assert.False(laser.enableLaser.IsActive);

        Feed(0.5f);
        carrier.IsActive = false;
        game.Run(5f);
        Assert.Equal(0, Starts());
        carrier.IsActive = true;
        Feed(0.1f);
        Assert.True(Starts() > 0, "Whoever was cut off while he burnt is heard when he begins again.");

        int Starts() => game.World.FindAll<AudioSource>().Count(source => laser.soundLaserStart.Sounds.Contains(source.Clip));

        void Feed(float time)
        {
            for (float left = time; left > 0f; left -= 0.02f)
            {
                laser.LaserActive(eyes - (3f * Vector3.UnitX), eyes + (3f * Vector3.UnitX), isHitting: true);
                game.Run(0.02f);
            }
        }
    }

    [Fact]
    public void AnOffsetIsHeldWhileItIsAskedFor()
    {
        using var game = new TestGame().Begin();
        var offset = game.World.Templates.Add("Bust", static _ => { }).Create().Add<AnimatedOffset>();
        (offset.PositionOffset, offset.IntroSpeed, offset.OutroSpeed) = (Vector3.UnitY, 4f, 4f);
        for (int i = 0; i < 50; i++)
        {
            offset.Active(0.1f);
            game.Run(0.02f);
        }

        Assert.Equal(Vector3.UnitY, offset.Transform.LocalPosition);
        game.Run(0.06f);
        Assert.Equal(Vector3.UnitY, offset.Transform.LocalPosition);
        game.Run(0.5f);
        Assert.Equal(Vector3.Zero, offset.Transform.LocalPosition);
        Assert.False(offset.Animating);
    }
}
