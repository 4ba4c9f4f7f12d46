namespace Morvane;

/// <summary>What its own code asks of an enemy's other parts.</summary>
public sealed partial class Enemy
{
    /// <summary>The director wants it to leave: true once.</summary>
    public bool TakeForceLeave()
    {
        bool leaves = EnemyParent.forceLeave;
        EnemyParent.forceLeave = false;
        return leaves;
    }

    /// <summary>Lets it jump over a cart in its way for a moment; 0 ends that. Repeat it while it chases.</summary>
    public void JumpCarts(float time)
    {
        if (HasJump)
            Jump.CartJump(time);
    }
}
