namespace Morvane;

/// <summary>What the clips of the truck call when something is to be heard.</summary>
public sealed partial class TruckMenuAnimated
{
    [Authored] public Particles particleSkeletonBitsFirst = null!;
    [Authored] public Particles particleSkeletonSmokeFirst = null!;
    [Authored] public Particles particleSkeletonBitsLast = null!;
    [Authored] public Particles particleSkeletonSmokeLast = null!;

    public Sound soundLoop = new();
    public Sound soundSwerve = new();
    public Sound soundSpeedUp = new();
    public Sound soundSlowDown = new();
    public Sound soundBodyRustleLong01 = new();
    public Sound soundBodyRustleLong02 = new();
    public Sound soundBodyRustleLong03 = new();
    public Sound soundBodyRustleShort01 = new();
    public Sound soundBodyRustleShort02 = new();
    public Sound soundBodyRustleShort03 = new();
    public Sound soundSkeletonHit = new();
    public Sound soundSkeletonHitSkull = new();
    public Sound soundSwerveFast01 = new();
    public Sound soundSwerveFast02 = new();
    public Sound soundFirePass = new();
    public Sound soundFirePassSwerve01 = new();
    public Sound soundFirePassSwerve02 = new();

    public void SkeletonHitFirstImpulse()
    {
        Play(soundSkeletonHit);
        particleSkeletonBitsFirst.Play();
        particleSkeletonSmokeFirst.Play();
        GameDirector.instance.CameraShake.Shake(1f, 0.3f);
        GameDirector.instance.CameraImpact.Shake(0.5f, 0.1f);
    }

    public void SkeletonHitLastImpulse()
    {
        Play(soundSkeletonHitSkull);
        particleSkeletonBitsLast.Play();
        particleSkeletonSmokeLast.Play();
    }

    public void PlaySwerve() => Play(soundSwerve);

    public void PlaySpeedUp() => Play(soundSpeedUp);

    public void PlaySlowDown() => Play(soundSlowDown);

    public void PlayBodyRustleLong01() => Play(soundBodyRustleLong01);

    public void PlayBodyRustleLong02() => Play(soundBodyRustleLong02);

    public void PlayBodyRustleLong03() => Play(soundBodyRustleLong03);

    public void PlayBodyRustleShort01() => Play(soundBodyRustleShort01);

    public void PlayBodyRustleShort02() => Play(soundBodyRustleShort02);

    public void PlayBodyRustleShort03() => Play(soundBodyRustleShort03);

    public void PlaySwerveFast01() => Play(soundSwerveFast01);

    public void PlaySwerveFast02() => Play(soundSwerveFast02);

    public void PlayFirePass() => Play(soundFirePass);

    public void PlayFirePassSwerve01() => Play(soundFirePassSwerve01);

    public void PlayFirePassSwerve02() => Play(soundFirePassSwerve02);

    private void Play(Sound sound) => sound.Play((soundLoop.Source ?? (Component)this).Transform.Position);
}
