namespace Morvane;

/// <summary>Rejects some targets of the drone, orb or upgrade that it is on.</summary>
public interface ITargetingCondition
{
    bool CustomTargetingCondition(SceneObject target);
}
