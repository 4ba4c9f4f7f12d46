namespace Morvane;

/// <summary>What shows where the beam ends: two balls of light, and a cage in the shape of the thing being turned.</summary>
public sealed partial class PhysGrabber
{
    public SceneObject? physGrabPointVisual1;
    public SceneObject? physGrabPointVisual2;
    public Transform? physGrabPointVisualRotate;
    public Transform? physGrabPointVisualGrid;

    /// <summary>One bar box of the cage.</summary>
    public Template? physGrabPointVisualGridObject;
    public List<SceneObject> physGrabPointVisualGridObjects = [];

    private PhysGrabPointRotate? rotateMark;

    private void FindVisuals()
    {
        SceneObject point = physGrabPoint.Object;
        physGrabPointVisual1 = point.FindChild("Visual1");
        physGrabPointVisual2 = physGrabPointVisual1?.FindChild("Visual2");
        physGrabPointVisualRotate = point.FindChild("Rotate")?.Transform;
        rotateMark = physGrabPointVisualRotate?.Object.Find<PhysGrabPointRotate>();
        if (rotateMark is not null)
            rotateMark.physGrabber = this;

        physGrabPointVisualGrid = point.FindChild("Grid")?.Transform;
        physGrabBeamAlphaOriginal = physGrabBeamComponent.lineRenderer.Material.Color.A;
    }

    private void ActivateVisuals()
    {
        if (!grabbedObjectTransform.IsAlive())
            return;

        physGrabPoint.Object.IsActive = true;
        rotateMark?.Hide();
        grabbedPhysGrabObject = grabbedObjectTransform.Object.Find<PhysGrabObject>();
        if (physGrabPointVisualGrid is not { } grid)
            return;

        grid.Object.SetParent(null);
        grid.LocalScale = Vector3.One;
        if (grabbedPhysGrabObject is { } target)
        {
            grid.Rotation = target.rb.Rotation;
            BuildGrid(grid, target);
        }

        grid.Object.IsActive = false;
    }

    private void DeactivateVisuals()
    {
        rotateMark?.Hide();
        physGrabPointVisualGrid?.Object.SetParent(physGrabPoint.Object);
        ClearGrid();
        physGrabPoint.Object.IsActive = false;
    }

    private void ClearGrid()
    {
        foreach (SceneObject piece in physGrabPointVisualGridObjects)
            piece.Destroy();

        physGrabPointVisualGridObjects.Clear();
    }

    /// <summary>A box around each part, in the frame of the whole thing.</summary>
    private void BuildGrid(Transform grid, PhysGrabObject target)
    {
        ClearGrid();
        if (physGrabPointVisualGridObject is null || target.isCart)
            return;

        grid.Position = target.Transform.PointToWorld(target.midPointOffset);
        foreach (Collider part in target.Object.AllBelow<Collider>())
        {
            if (part.IsTrigger || part is MeshCollider)
                continue;

            SceneObject piece = physGrabPointVisualGridObject.Create(
                part.Transform.PointToWorld(part.OwnBounds.Center), part.Transform.Rotation, grid.Object);
            piece.Transform.LocalScale = part.OwnBounds.Size * part.Transform.WorldScale;
            physGrabPointVisualGridObjects.Add(piece);
        }
    }
}
