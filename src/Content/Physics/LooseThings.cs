namespace Morvane.Content;

/// <summary>The skeleton of everything that can be carried: loot, props, tools.</summary>
public static class LooseThings
{
    /// <summary>What props and loot lose of their spin on the floor, so that a bottle comes to rest.</summary>
    public const float RollingResistance = 4f;

    /// <summary>
    /// Gives an object a body that beams can hold. Whoever calls this adds what kind of thing it is
    /// (<see cref="NotValuableObject"/>, <see cref="ValuableObject"/>) and its solid parts.
    /// </summary>
    /// <param name="item">The root of the template.</param>
    /// <param name="size">Its real size. What is shorter than half a metre is held by its middle.</param>
    public static PhysGrabObject AddBody(SceneObject item, Vector3 size)
    {
        item.Add<Rigidbody>();
        item.Add<TransformSync>();
        var thing = item.Add<PhysGrabObject>();
        item.Add<PhysGrabObjectImpactDetector>();
        var rooms = item.Add<RoomVolumeCheck>();
        (rooms.CheckPosition, rooms.currentSize) = (Vector3.Zero, size);
        return thing;
    }

    /// <summary>A solid box whose middle lies at a place. The scale carries its size: debris is counted by it.</summary>
    public static SceneObject AddBox(SceneObject item, string name, Vector3 middle, Vector3 size, Vector3 angles = default) =>
        AddPart<BoxCollider>(item, name, middle, size, angles);

    public static SceneObject AddBall(SceneObject item, string name, Vector3 middle, float diameter) =>
        AddPart<SphereCollider>(item, name, middle, new Vector3(diameter));

    /// <summary>An upright capsule; the height includes its round ends.</summary>
    public static SceneObject AddCapsule(
        SceneObject item, string name, Vector3 middle, float diameter, float height, Vector3 angles = default)
    {
        SceneObject part = AddPart<CapsuleCollider>(item, name, middle, new Vector3(diameter, height, diameter), angles);
        part.Get<CapsuleCollider>().Height = 1f;
        return part;
    }

    /// <summary>An upright drum with many corners: it stands on its bottom and rolls on its side.</summary>
    public static SceneObject AddRound(SceneObject item, string name, Vector3 middle, Vector3 size, Vector3 angles = default)
    {
        var corners = new Vector3[20];
        for (int i = 0; i < 10; i++)
        {
            (float sin, float cos) = MathF.SinCos(MathF.Tau * i / 10f);
            corners[i] = new Vector3(cos, -1f, sin) / 2f;
            corners[i + 10] = new Vector3(cos, 1f, sin) / 2f;
        }

        SceneObject part = AddPart<HullCollider>(item, name, middle, size, angles);
        part.Get<HullCollider>().Points = corners;
        return part;
    }

    private static SceneObject AddPart<T>(
        SceneObject item, string name, Vector3 middle, Vector3 size, Vector3 angles = default) where T : Collider, new()
    {
        SceneObject part = item.Child(name);
        part.Transform.LocalPosition = middle;
        part.Transform.LocalScale = size;
        part.Transform.LocalAngles = angles;
        part.Add<T>();
        part.Add<PhysGrabObjectCollider>();
        return part;
    }
}
