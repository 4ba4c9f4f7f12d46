namespace Morvane.Content;

public abstract partial class Figure
{
    /// <summary>
    /// Puts the end of a limb of two bones at a point in the world. The middle joint bends towards a direction.
    /// </summary>
    /// <param name="upper">The first bone.</param>
    /// <param name="lower">The second bone.</param>
    /// <param name="end">The foot or hand.</param>
    /// <param name="target">Where it shall be; out of reach, the limb is stretched.</param>
    /// <param name="bend">Where the knee or elbow points.</param>
    /// <param name="endRotation">How the end is turned in the world; left out, it goes on straight.</param>
    protected void Limb(
        string upper, string lower, string end, Vector3 target, Vector3 bend, Quaternion? endRotation = null)
    {
        (Joint first, Joint second, Joint last) = (this[upper], this[lower], this[end]);
        Vector3 from = first.Place;
        float upperLength = second.Offset.Length() * Scale;
        float lowerLength = last.Offset.Length() * Scale;
        Vector3 way = target - from;
        float slack = 0.001f * Scale;
        float distance = Math.Clamp(way.Length(), MathF.Abs(upperLength - lowerLength) + slack, upperLength + lowerLength - slack);
        Vector3 along = Rotations.Direction(way);
        Vector3 side = Rotations.Direction(bend - (along * Vector3.Dot(bend, along)));
        float kneeAlong = ((upperLength * upperLength) - (lowerLength * lowerLength) + (distance * distance)) / (2f * distance);
        float kneeAside = MathF.Sqrt(MathF.Max((upperLength * upperLength) - (kneeAlong * kneeAlong), 0f));
        Vector3 knee = from + (along * kneeAlong) + (side * kneeAside);
        Vector3 foot = from + (along * distance);

        Quaternion turned = Aim(first, second.Offset, from, knee, first.Parent?.Rotation ?? Facing);
        turned = Aim(second, last.Offset, knee, foot, turned);
        last.Held = Hold(foot, endRotation ?? turned);
    }

    /// <summary>Points a leg without a knee at a place in the world. It stretches or shrinks a little to end there.</summary>
    /// <param name="leg">Its bone.</param>
    /// <param name="rest">From there to the foot in the rest pose, straight down.</param>
    /// <param name="foot">Where it shall end.</param>
    protected void Strut(Joint leg, Vector3 rest, Vector3 foot)
    {
        float stretch = Math.Clamp(Vector3.Distance(leg.Place, foot) / (rest.Length() * Scale), 0.7f, 1.25f);
        Aim(leg, rest, leg.Place, foot, leg.Parent?.Rotation ?? Facing);
        leg.Held = Matrix4x4.CreateScale(1f, stretch, 1f) * leg.Held;
    }

    /// <summary>Holds a joint at a place, turned the shortest way so that its rest direction points at another.</summary>
    internal Quaternion Aim(Joint joint, Vector3 rest, Vector3 at, Vector3 to, Quaternion before)
    {
        Vector3 present = Vector3.Normalize(Vector3.Transform(rest, before));
        Vector3 wanted = Rotations.Direction(to - at);
        float same = Vector3.Dot(present, wanted);
        Quaternion turn = same < -0.9999f
            ? Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI)
            : Quaternion.Normalize(new Quaternion(Vector3.Cross(present, wanted), 1f + same));
        turn *= before;
        joint.Held = Hold(at, turn);
        return turn;
    }

    private Matrix4x4 Hold(Vector3 place, Quaternion rotation) =>
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(place);
}
