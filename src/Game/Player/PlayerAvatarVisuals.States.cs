namespace Morvane;

/// <summary>What the body shows of the player's movement. Jumps and falls last until the feet are down again.</summary>
public sealed partial class PlayerAvatarVisuals
{
    public bool animSprinting;
    public bool animSliding;

    /// <summary>The first frame of a slide.</summary>
    public bool animSlidingImpulse;
    public bool animJumping;

    /// <summary>The avatar jumps off.</summary>
    public bool animJumpingImpulse;
    public bool animFalling;
    public bool animInCrawl;
    public bool animTumbling;
    public float animJumpTimer;

    /// <summary>No fall begins right after a landing.</summary>
    public float animJumpedTimer;
    public float animFallingTimer;

    private bool wasCrouching;
    private bool wasCrawling;

    /// <summary>A foot of the body comes down. Who turns on the spot or is carried only shuffles: nobody hears that.</summary>
    public void Footstep()
    {
        if (!isMenuAvatar && playerAvatar.isMoving)
        {
            playerAvatar.Footstep(
                playerAvatar.isSprinting ? Materials.SoundType.Heavy
                : playerAvatar.isCrouching ? Materials.SoundType.Light
                : Materials.SoundType.Medium);
        }
    }

    /// <summary>Stands the body up, crawling.</summary>
    public void Revive()
    {
        bodySpringTarget = bodySpring.lastRotation = playerAvatar.clientRotationCurrent;
        turnPrevious = Rotations.ToAngles(bodySpringTarget).Y;
        playerAvatar.isCrouching = playerAvatar.isCrawling = animInCrawl = true;
        playerAvatar.isSprinting = playerAvatar.isMoving = playerAvatar.isTumbling = false;
        animSprinting = animSliding = animJumping = animFalling = animTumbling = false;
        visualFollowLerp = 1f;
    }

    private void UpdateStates()
    {
        animTumbling = playerAvatar.isTumbling;
        animInCrawl = playerAvatar.isCrawling || playerAvatar.isTumbling || playerAvatar.isSliding;
        animSprinting = playerAvatar.isSprinting && !animJumping && !animTumbling;
        bool isSliding = playerAvatar.isSliding && !animJumping && !animTumbling;
        animSlidingImpulse = isSliding && !animSliding;
        animSliding = isSliding;
        UpdateJump();
        if (!isMenuAvatar && !IsLocal)
            RustleAtChange();

        if (animTumbling)
            RollAloud(playerAvatar.tumble);
    }

    private void RustleAtChange()
    {
        if (animTumbling)
            return;

        if (playerAvatar.isCrouching != wasCrouching)
        {
            wasCrouching = playerAvatar.isCrouching;
            if (wasCrouching)
                playerAvatar.StandToCrouch();
            else
                playerAvatar.CrouchToStand();
        }

        if (playerAvatar.isCrawling != wasCrawling)
        {
            wasCrawling = playerAvatar.isCrawling;
            if (wasCrawling)
                playerAvatar.CrouchToCrawl();
            else if (wasCrouching)
                playerAvatar.CrawlToCrouch();
        }
    }

    private void UpdateJump()
    {
        if (animJumpingImpulse)
            (animJumpingImpulse, animFalling, animJumpTimer) = (false, false, 0.2f);

        animFallingTimer = playerAvatar.isGrounded ? 0f : animFallingTimer + deltaTime;
        if (animJumping)
        {
            animFalling |= playerAvatar.rbVelocityRaw.Y < -0.5f && animJumpTimer <= 0f;
            if (playerAvatar.isGrounded && animJumpTimer <= 0f)
                (animJumping, animFalling, animJumpedTimer) = (false, false, 0.5f);
        }
        else if (!animInCrawl && animFallingTimer > 0.25f && animJumpedTimer <= 0f)
        {
            (animJumping, animFalling, animJumpTimer) = (true, true, 0.2f);
        }

        animJumpTimer -= deltaTime;
        animJumpedTimer -= deltaTime;
    }

    private void RollAloud(PlayerTumble tumble)
    {
        if (!tumble.IsAlive())
            return;

        float speed = MathF.Max(tumble.physGrabObject.rbVelocity.Length(), tumble.physGrabObject.rbAngularVelocity.Length());
        if (speed > 1f)
            tumble.TumbleMoveSoundSet(true, Math.Clamp(speed / 2f, 0.5f, 1.25f));
    }
}
