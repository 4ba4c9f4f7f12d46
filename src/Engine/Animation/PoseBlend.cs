namespace Morvane.Engine;

/// <summary>
/// Carries joints softly from where one clip left them to where the next one wants them. Joints that the new clip doesn't
/// set are left to the code that moves them.
/// </summary>
internal sealed class PoseBlend
{
    private readonly List<JointPose> left = [];
    private readonly List<JointPose> noted = [];
    private float length;
    private float passed;

    public bool IsOver => passed >= length;

    public void Begin(Transform root, float seconds)
    {
        (length, passed) = (seconds, 0f);
        left.Clear();
        if (seconds > 0f)
            Add(root);
    }

    /// <summary>Call this before the clip sets its pose.</summary>
    public void NotePose()
    {
        noted.Clear();
        if (IsOver)
            return;

        for (int i = 0; i < left.Count; i++)
            noted.Add(JointPose.Of(left[i].Joint));
    }

    /// <summary>Call this after the clip has set its pose.</summary>
    public void SoftenPose(float seconds)
    {
        if (IsOver)
            return;

        passed += seconds;
        float share = Easing.Smooth(passed / length);
        for (int i = 0; i < left.Count; i++)
        {
            JointPose wanted = JointPose.Of(left[i].Joint);
            if (wanted != noted[i])
                left[i].SetBetween(wanted, share);
        }
    }

    private void Add(Transform joint)
    {
        left.Add(JointPose.Of(joint));
        for (int i = 0; i < joint.Object.Children.Count; i++)
            Add(joint.Object.Children[i].Transform);
    }

    private readonly record struct JointPose(Transform Joint, Vector3 Position, Quaternion Rotation, Vector3 Scale)
    {
        public static JointPose Of(Transform joint) =>
            new(joint, joint.LocalPosition, joint.LocalRotation, joint.LocalScale);

        /// <summary>Sets the joint between this pose and another.</summary>
        public void SetBetween(JointPose other, float share)
        {
            Joint.LocalPosition = Vector3.Lerp(Position, other.Position, share);
            Joint.LocalRotation = Quaternion.Slerp(Rotation, other.Rotation, share);
            Joint.LocalScale = Vector3.Lerp(Scale, other.Scale, share);
        }
    }
}
