namespace Morvane;

/// <summary>
/// Sees a blow as a change of speed from one step to the next, and judges it by what the body touches in that step.
/// </summary>
public sealed partial class PhysGrabObjectImpactDetector
{
    private const float CooldownTime = 0.5f;
    private const float LeastForce = 20f;

    // Velocities per step: the thresholds are meant for them.
    private Vector3 previousVelocity;
    private Vector3 previousAngularVelocity;

    // What a blow was dealt with: the body's velocity one and two steps ago.
    private Vector3 previousVelocityRaw;
    private Vector3 previousPreviousVelocityRaw;
    private Vector3 lastPosition;
    private Quaternion lastRotation = Quaternion.Identity;

    /// <summary>Until then a monster has felt its last blow. What the thing brushed before that is no excuse.</summary>
    private float monsterCooldown;

    /// <summary>How the body flew before the present blow.</summary>
    public Vector3 VelocityBeforeBlow => previousPreviousVelocityRaw;

    protected override void OnContact(in Contact contact)
    {
        if (contact.Phase == TouchPhase.End || !World.Room.IsMaster)
            return;

        NoticeHeap(contact);
        if (!collisionsActive || !isMoving)
            return;

        NoticeSliding(contact);
        contactPoint = contact.Point;
        if (impactHappened && !IsOwnLoad(contact) && !IsLifted(contact))
            Judge(contact);
    }

    private void NoticeBlow()
    {
        (impactHappened, breakForce, impactForce) = (false, 0f, 0f);
        bool isNoticed = CountDown(ref impactDisabledTimer);
        Vector3 velocity = rb.Velocity / Delta;
        Vector3 spin = rb.AngularVelocity / Delta;
        float change = MathF.Abs(previousVelocity.Length() - velocity.Length());
        impactHappened = isNoticed && (IsBlow(velocity, change) || IsTwist(spin));
        if (impactHappened)
            MeasureBlow(change);

        previousPreviousVelocityRaw = previousVelocityRaw;
        previousVelocityRaw = rb.Velocity;
        (previousVelocity, previousAngularVelocity) = (velocity, spin);
        isMoving |= Vector3.Distance(rb.Position, lastPosition) > 0.01f || Easing.Angle(rb.Rotation, lastRotation) > 0.1f;
        (lastPosition, lastRotation) = (rb.Position, rb.Rotation);
    }

    private bool IsBlow(Vector3 velocity, float change) =>
        previousVelocity.LengthSquared() > 1f
        && (change > 1f || Easing.Angle(velocity, previousVelocity) * 0.2f > 1f);

    private bool IsTwist(Vector3 spin) =>
        previousAngularVelocity.LengthSquared() > 1f
        && (MathF.Abs(spin.Length() - previousAngularVelocity.Length()) * rb.Mass * 0.4f > 1f
            || Easing.Angle(spin, previousAngularVelocity) * rb.Mass * 0.02f > 1f);

    private void MeasureBlow(float change)
    {
        // The corners of a thing touch down a step after one another. It is one blow all the same, and breaks it as a whole.
        float loss = MathF.Max(change, (previousPreviousVelocityRaw.Length() - rb.Velocity.Length()) / Delta);
        float unit = 2f * MathF.Max(rb.Mass, 1f);
        impactForce = change * unit * impactFragilityMultiplier;
        breakForce = inCart ? 0f : loss * unit * 8f * (fragility / 100f) * fragilityMultiplier;
        if (inCart || isCart)
            impactForce *= 0.3f;
    }

    /// <summary>A cart hears neither its load nor its wheels.</summary>
    private bool IsOwnLoad(in Contact contact) => isCart
        && (contact.OtherObject.Find<PhysGrabObjectImpactDetector>() is { inCart: true }
            || contactPoint.Y < Transform.Position.Y);

    /// <summary>The floor doesn't knock at what a hand jerks up from it.</summary>
    private bool IsLifted(in Contact contact)
    {
        const float Approach = 0.3f; // as after a fall of half a centimetre
        return physGrabObject.playerGrabbing.Count > 0 && contact.Normal.Y > 0.5f
            && Vector3.Dot(previousPreviousVelocityRaw, contact.Normal) > -Approach && rb.Velocity.Y > 0f;
    }

    private void Judge(in Contact contact)
    {
        bool sounded = impulseTimerDeactivateImpacts <= 0f && SoundBlow();
        int level = indestructibleSpawnTimer <= 0f && !inCart ? BreakLevel() : 0;
        bool meetsMonster = contact.OtherObject.Tag == Tags.Enemy;
        bool isFelt = sounded || (meetsMonster && impactForce > LeastForce && monsterCooldown <= 0f);
        bool mayHarm = (level > 0 || isFelt) && (!isEnemy || enemyRigidbody!.enemy.IsStunned());
        bool harmed = mayHarm && Harm(contact, level);
        if (harmed)
            SendImpactEffectRPC(RpcTarget.All, contactPoint);
        else if (isFelt && IsVain(contact))
            BounceOff(contact);

        if (meetsMonster && (harmed || isFelt))
            monsterCooldown = CooldownTime;

        if (level == 0 || physGrabObject.overrideDisableBreakEffectsTimer > 0f || IsGentle(contact))
            return;

        bool canLoseValue = isValuable && !destroyDisable && !isIndestructible;
        if (canLoseValue || indestructibleBreakEffects)
            BreakAt(level);
        else if (!sounded)
            ImpactAt(level);
    }

    /// <summary>
    /// What lies still is only pushed by a cart; hanging cloth gives way; and the platform of an extraction point is padded, for
    /// nobody sees how high a thing hangs over it.
    /// </summary>
    private bool IsGentle(in Contact contact)
    {
        const float Rest = 0.5f, PaddedFall = 5f;
        if (contact.Normal.Y > 0.5f && valuableObject is { roomVolumeCheck.inExtractionPoint: true })
            return previousPreviousVelocityRaw.Length() < PaddedFall;

        if (contact.OtherObject.Find<PhysGrabCart>() is not null)
            return previousPreviousVelocityRaw.Length() < Rest;

        return MathF.Abs(contact.Normal.Y) < 0.5f && contact.Other.Object.Find<MaterialSurface>() is { Type: Materials.Type.Rug };
    }

    /// <summary>Heavier blows silence lighter ones for a moment.</summary>
    private bool SoundBlow()
    {
        if (impactForce > 150f && impactHeavyCooldown <= 0f)
        {
            ImpactHeavy(impactForce, contactPoint);
            impactHeavyCooldown = impactMediumCooldown = impactLightCooldown = CooldownTime;
        }
        else if (impactForce > 80f && impactMediumCooldown <= 0f)
        {
            ImpactMedium(impactForce, contactPoint);
            impactMediumCooldown = impactLightCooldown = CooldownTime;
        }
        else if (impactForce > LeastForce && impactLightCooldown <= 0f)
        {
            ImpactLight(impactForce, contactPoint);
            impactLightCooldown = CooldownTime;
        }
        else
        {
            return false;
        }

        return true;
    }

    private int BreakLevel()
    {
        float unit = MathF.Max(rb.Mass, 1f);
        if (breakForce > impactLevel3 * unit && breakLevel3Cooldown <= 0f)
            return 3;

        if (breakForce > impactLevel2 * unit && breakLevel2Cooldown <= 0f)
            return 2;

        return breakForce > impactLevel1 * unit && breakLevel1Cooldown <= 0f ? 1 : 0;
    }

    private void BreakAt(int level)
    {
        switch (level)
        {
            case 3: BreakHeavy(contactPoint); break;
            case 2: BreakMedium(contactPoint); break;
            default: BreakLight(contactPoint); break;
        }
    }

    private void ImpactAt(int level)
    {
        switch (level)
        {
            case 3: ImpactHeavy(impactForce, contactPoint); break;
            case 2: ImpactMedium(impactForce, contactPoint); break;
            default: ImpactLight(impactForce, contactPoint); break;
        }
    }
}
