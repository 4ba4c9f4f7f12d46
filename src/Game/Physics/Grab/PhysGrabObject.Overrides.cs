namespace Morvane;

/// <summary>What others ask of the body. Each request lapses by itself; whoever wants it to last repeats it.</summary>
public sealed partial class PhysGrabObject
{
    public float timerZeroGravity;
    public float timerAlterDrag;
    public float alterDragValue;
    public float timerAlterAngularDrag;
    public float alterAngularDragValue;
    public float timerAlterMass;
    public float alterMassValue;
    public float timerAlterMaterial;
    public float timerAlterDeactivate = -123f;
    public float timerAlterIndestructible;
    public float overrideFragilityTimer;
    public float overrideDisableBreakEffectsTimer;
    public PhysicsMaterial? alterMaterialPrevious;
    public PhysicsMaterial? alterMaterialCurrent;
    public float overrideDragGoDownTimer;
    public float overrideAngularDragGoDownTimer;
    public float overrideMassGoDownTimer;
    public float overrideTorqueStrength = 1f;
    public float overrideTorqueStrengthTimer;
    public float overrideTorqueStrengthX = 1f;
    public float overrideTorqueStrengthXTimer;
    public float overrideTorqueStrengthY = 1f;
    public float overrideTorqueStrengthYTimer;
    public float overrideTorqueStrengthZ = 1f;
    public float overrideTorqueStrengthZTimer;
    public float overrideGrabStrength = 1f;
    public float overrideGrabStrengthTimer;
    public float overrideGrabRelativeVerticalPosition;
    public float overrideGrabRelativeVerticalPositionTimer;
    public float overrideGrabRelativeHorizontalPosition;
    public float overrideGrabRelativeHorizontalPositionTimer;

    public void OverrideMass(float value, float time = 0.1f) { }

    public void OverrideDrag(float value, float time = 0.1f) { }

    public void OverrideAngularDrag(float value, float time = 0.1f) { }

    public void OverrideZeroGravity(float time = 0.1f) { }

    public void OverrideIndestructible(float time = 0.1f) { }

    public void ResetIndestructible() { }

    public void ResetMass() { }

    public void OverrideMaterial(PhysicsMaterial material, float time = 0.1f) { }

    public void OverrideFragility(float multiplier) { }

    public void OverrideBreakEffects(float time) => overrideDisableBreakEffectsTimer = time;

    /// <summary>Puts the object away: it is nowhere and touches nothing. Acts on every client.</summary>
    public void OverrideDeactivate(float time = 0.1f) { }

    public void OverrideDeactivateReset() { }

    public void OverrideGrabStrength(float value, float time = 0.1f) { }

    public void OverrideTorqueStrength(float value, float time = 0.1f) { }

    public void OverrideTorqueStrengthX(float value, float time = 0.1f) { }

    public void OverrideTorqueStrengthY(float value, float time = 0.1f) { }

    public void OverrideTorqueStrengthZ(float value, float time = 0.1f) { }

    /// <summary>Holds it higher before the eyes of whoever holds it.</summary>
    public void OverrideGrabVerticalPosition(float pos) { }

    public void OverrideGrabHorizontalPosition(float pos) { }
}
