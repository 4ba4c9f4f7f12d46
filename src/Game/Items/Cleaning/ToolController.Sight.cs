namespace Morvane;

/// <summary>What the player looks at, and the tool for it.</summary>
public sealed partial class ToolController
{
    public void ActivateTool()
    {
        Tool tool = Find(CurrentInteractionType)!;
        (ActiveInteractionType, ActiveInteraction, Active) = (CurrentInteractionType, CurrentInteraction, true);
        (ToolOffset.LocalPosition, ToolOffset.LocalAngles) = (tool.OffsetPosition, tool.OffsetRotation);
        ToolHeadbob.Active = tool.HeadBob;
        (CurrentHidePosition, CurrentHideRotation, CurrentHideSpeed) = (tool.HidePosition, tool.HideRotation, tool.HideSpeed);
        RangeCheck = true;
        ToolHide.Show();
    }

    public void DeactivateTool()
    {
        (Active, ActiveInteractionType, ActiveInteraction) = (false, default, null);
        ToolHide.Hide();
    }

    /// <summary>Makes the object of the tool in hand.</summary>
    public void ShowTool()
    {
        if (Active && CurrentObject is null)
            CurrentObject = Find(ActiveInteractionType)!.Object.Create(ToolTargetParent.Position, ToolTargetParent.Rotation, Object);
    }

    public void HideTool()
    {
        (ToolOffset.LocalPosition, ToolOffset.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        CurrentObject?.Destroy();
        CurrentObject = null;
        if (ownArm.IsAlive())
            ownArm.IsWaiting = false;
    }

    private Tool? Find(Interaction.InteractionType type) => Tools.Find(tool => tool.InteractionType == type);

    private void LookAround()
    {
        (CurrentInteraction, CurrentInteractionType) = (null, default);
        if (PlayerController.instance is not { CanInteract: true })
            return;

        using Borrowed<RayHit> hits = World.Borrow<RayHit>();
        World.Physics.BoxCastAll(Eyes.Position, thin, Eyes.Rotation, Eyes.Forward, InteractionRange, hits.List, Mask, triggers: true);
        if (hits.List.Count == 0)
            return;

        float free = World.Physics.Ray(Eyes.Position, Eyes.Forward, InteractionRange, out RayHit wall, VisibilityMask)
            ? wall.Distance
            : InteractionRange;
        float best = 360f;
        foreach (RayHit hit in hits.List)
        {
            if (hit.Distance > free || hit.Object.Find<Interaction>() is not { } mark || Find(mark.Type) is not { } tool
                || hit.Distance > tool.Range)
            {
                continue;
            }

            float angle = Easing.Angle(mark.Transform.Position - Eyes.Position, Eyes.Forward);
            if (angle < best)
                (best, CurrentInteraction, CurrentInteractionType, CurrentRange) = (angle, mark, mark.Type, tool.Range);
        }

        if (CurrentInteraction is not null && CurrentInteractionType == ActiveInteractionType)
            ActiveInteraction = CurrentInteraction;
    }

    private bool IsInReach()
    {
        if (!Every(0.2f, ref RangeCheckTimer))
            return RangeCheck;

        using Borrowed<RayHit> hits = World.Borrow<RayHit>();
        Vector3 way = CurrentInteraction!.Transform.Position - Eyes.Position;
        World.Physics.BoxCastAll(Eyes.Position, thin, Eyes.Rotation, way, InteractionRange, hits.List, Mask, triggers: true);
        RangeCheck = false;
        foreach (RayHit hit in hits.List)
            RangeCheck |= hit.Distance <= CurrentRange && hit.Object.Find<Interaction>() == ActiveInteraction;

        return RangeCheck;
    }
}
