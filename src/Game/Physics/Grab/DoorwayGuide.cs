namespace Morvane;

/// <summary>Who runs aims at the doorway, and not at its frame. What he carries ahead of him moves aside into the opening.</summary>
public sealed class DoorwayGuide(PhysGrabObject thing)
{
    /// <summary>Metres a second. Who goes slower sees to it himself.</summary>
    private const float HurriedSpeed = 1.5f;

    /// <summary>Seconds ahead of the player.</summary>
    private const float Foresight = 0.4f;

    /// <summary>Metres: beside the present way, between two ways that are tried; and how far one leads past the edge.</summary>
    private const float EdgeStep = 0.15f, PastEdge = 0.5f;
    private const int MostSteps = 5;

    /// <summary>How far aside its holder shall pull it.</summary>
    public Vector3 WayRoundEdges(PhysGrabber holder)
    {
        Vector3 speed = holder.playerAvatar.Speed with { Y = 0f };
        if (!thing.IsLoad || speed.Length() < HurriedSpeed || Vector3.Dot(speed, thing.midPoint - holder.Eyes.Position) < 0f)
            return default;

        Vector3 ahead = Rotations.Direction(speed);
        Vector3 middle = thing.midPoint;
        float radius = Math.Clamp(MathF.Max(thing.boundingBox.X, thing.boundingBox.Z) / 2f, 0.1f, 0.4f);
        if (!Meets(middle, ahead, speed.Length() * Foresight, radius, out float edge))
            return default;

        thing.OverrideMaterial(AssetManager.instance.physicMaterialSlipperyPlus);
        Vector3 right = new Vector3(ahead.Z, 0f, -ahead.X) * EdgeStep;
        for (int step = 1; step <= MostSteps; step++)
        {
            foreach (float side in (ReadOnlySpan<float>)[step, -step])
            {
                Vector3 way = right * side;
                if (Meets(middle, way, way.Length(), radius, out _) || Meets(middle + way, ahead, edge + PastEdge, radius, out _))
                    continue;

                thing.OverrideBreakEffects(PhysGrabObject.HoldTime); // he could not have seen it
                return way + right * MathF.Sign(side);
            }
        }

        return default;
    }

    private static bool Meets(Vector3 from, Vector3 direction, float length, float radius, out float distance)
    {
        bool meets = World.Current.Physics.SphereCast(from, radius, direction, length, out RayHit hit, 1 << Layers.Default);
        distance = hit.Distance;
        return meets;
    }
}
