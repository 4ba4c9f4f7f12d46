namespace Morvane;

/// <summary>
/// Damped springs, solved exactly: a step of any length gives the same motion. The caller owns the spring and moves it
/// once a frame.
/// </summary>
public static partial class VexoFunc
{
    private const float ShortestAxis = 1e-5f;

    /// <summary>Moves a spring toward its target. Without a time it takes the frame's.</summary>
    public static float SpringFloatGet(SpringFloat _attributes, float _targetFloat, float _deltaTime = -1f)
    {
        DampedSpringGeneralSolution(
            out float away, out float velocity, _attributes.lastPosition - _targetFloat, _attributes.springVelocity,
            TimeOf(_deltaTime), _attributes.damping, _attributes.speed);
        float free = _targetFloat + away;
        float result = !_attributes.clamp ? free
            : free < _attributes.min ? _attributes.min
            : free > _attributes.max ? _attributes.max : free;
        _attributes.lastPosition = result;
        _attributes.springVelocity = result == free ? velocity : -velocity; // it bounces off its limit
        return result;
    }

    /// <inheritdoc cref="SpringFloatGet"/>
    public static Vector3 SpringVector3Get(SpringVector3 _attributes, Vector3 _targetPosition, float _deltaTime = -1f)
    {
        float time = TimeOf(_deltaTime);
        Vector3 from = _attributes.lastPosition - _targetPosition;
        Vector3 away = default;
        for (int axis = 0; axis < 3; axis++)
        {
            DampedSpringGeneralSolution(
                out float part, out float velocity, from[axis], _attributes.springVelocity[axis], time,
                _attributes.damping, _attributes.speed);
            away[axis] = part;
            _attributes.springVelocity[axis] = velocity;
        }

        _attributes.lastPosition = _targetPosition + away;
        if (_attributes.clamp && away.Length() > _attributes.maxDistance)
            _attributes.lastPosition = _targetPosition + Rotations.Direction(away) * _attributes.maxDistance;

        return _targetPosition + away; // the limit acts from the next step on
    }

    /// <inheritdoc cref="SpringFloatGet"/>
    public static Quaternion SpringQuaternionGet(
        SpringQuaternion _attributes, Quaternion _targetRotation, float _deltaTime = -1f)
    {
        const float MostTurn = MathF.PI;
        if (!_attributes.setup || float.IsNaN(_attributes.springVelocity.X))
        {
            (_attributes.lastRotation, _attributes.setup) = (_targetRotation, true);
            if (float.IsNaN(_attributes.springVelocity.X))
                _attributes.springVelocity = Vector3.Zero;
        }

        Quaternion last = _attributes.lastRotation;
        Quaternion target = Quaternion.Dot(last, _targetRotation) < 0f ? -_targetRotation : _targetRotation;
        DampedSpringGeneralSolution(
            out Quaternion away, out Vector3 velocity, last * Conjugate(target), _attributes.springVelocity,
            TimeOf(_deltaTime), _attributes.damping, _attributes.speed);
        if (velocity.Length() * World.Current.Delta > MostTurn)
            velocity = Vector3.Normalize(velocity) * MostTurn;

        Quaternion result = away * target;
        if (_attributes.clamp)
            result = Easing.Toward(target, result, _attributes.maxAngle);

        (_attributes.springVelocity, _attributes.lastRotation) = (velocity, result);
        return result;
    }

    /// <summary>Where a spring and its velocity are after some time. A criticality of 1 settles without a swing.</summary>
    public static void DampedSpringGeneralSolution(
        out float _newX, out float _newV, float _currentX, float _currentV, float _time, float _criticality,
        float _naturalFrequency)
    {
        var spring = new Spring(_criticality, _naturalFrequency);
        float frequency = spring.Frequency;
        if (spring.Damping == 1f)
        {
            float left = MathF.Exp(-frequency * _time);
            float push = frequency * _currentX + _currentV;
            _newX = left * (push * _time + _currentX);
            _newV = left * (push * (1f - frequency * _time) - frequency * _currentX);
        }
        else if (spring.Damping < 1f)
        {
            float decay = spring.Damping * frequency;
            float left = MathF.Exp(-decay * _time);
            float swing = spring.Swing;
            (float sin, float cos) = MathF.SinCos(swing * _time);
            float side = (decay * _currentX + _currentV) / swing;
            _newX = left * (cos * _currentX + sin * side);
            _newV = left * (cos * (swing * side - decay * _currentX) - sin * (swing * _currentX + decay * side));
        }
        else
        {
            (float slow, float fast) = spring.Decays;
            float fastPart = (slow * _currentX - _currentV) / (slow - fast);
            float slowPart = _currentX - fastPart;
            (float slowLeft, float fastLeft) = (MathF.Exp(slow * _time), MathF.Exp(fast * _time));
            _newX = fastLeft * fastPart + slowLeft * slowPart;
            _newV = fast * fastLeft * fastPart + slow * slowLeft * slowPart;
        }
    }

    /// <summary>
    /// The same for a rotation and its angular velocity: sums become products, and multiples become powers.
    /// </summary>
    public static void DampedSpringGeneralSolution(
        out Quaternion _newX, out Vector3 _newV, Quaternion _currentX, Vector3 _currentV, float _time,
        float _criticality, float _naturalFrequency)
    {
        var spring = new Spring(_criticality, _naturalFrequency);
        float frequency = spring.Frequency;
        if (spring.Damping == 1f)
        {
            float left = MathF.Exp(-frequency * _time);
            Vector3 back = ToAngularVelocity(_currentX, 1f / frequency);
            Vector3 push = _currentV + back;
            _newX = QuaternionScale(ToQuaternionFromAngularVelocityAndTime(push, _time) * _currentX, left);
            _newV = left * (push * (1f - frequency * _time) - back);
        }
        else if (spring.Damping < 1f)
        {
            float decay = spring.Damping * frequency;
            float left = MathF.Exp(-decay * _time);
            float swing = spring.Swing;
            (float sin, float cos) = MathF.SinCos(swing * _time);
            Vector3 back = Turn(_currentX) * decay;
            Vector3 side = (_currentV + back) / swing;
            _newX = QuaternionScale(
                ToQuaternionFromAngularVelocityAndTime(side, sin) * QuaternionScale(_currentX, cos), left);
            _newV = left * (cos * (swing * side - back) - sin * (decay * side + Turn(_currentX) * swing));
        }
        else
        {
            (float slow, float fast) = spring.Decays;
            Vector3 fastPart = (Turn(_currentX) * slow - _currentV) / (slow - fast);
            Quaternion slowPart = _currentX * Conjugate(ToQuaternionFromAngularVelocityAndTime(fastPart, 1f));
            (float slowLeft, float fastLeft) = (MathF.Exp(slow * _time), MathF.Exp(fast * _time));
            _newX = ToQuaternionFromAngularVelocityAndTime(fastPart, fastLeft) * QuaternionScale(slowPart, slowLeft);
            _newV = slow * slowLeft * Turn(slowPart) + fast * fastLeft * fastPart;
        }
    }

    /// <summary>The angle of a rotation in radians, and its axis.</summary>
    public static void ToAngleAndAxis(out float _angleRadians, out Vector3 _axis, Quaternion _Q)
    {
        float length = _Q.Length();
        _axis = new Vector3(_Q.X, _Q.Y, _Q.Z) / length;
        float sin = _axis.Length();
        if (sin == 0f)
        {
            (_angleRadians, _axis) = (0f, Vector3.UnitX);
            return;
        }

        // Near its ends the arc cosine is too coarse.
        float cos = _Q.W / length;
        _angleRadians = MathF.Abs(cos) > 0.99f ? 2f * MathF.Asin(MathF.Min(sin, 1f)) : 2f * MathF.Acos(cos);
        _axis /= sin;
    }

    public static Quaternion ToQuaternion(float _angleRadians, Vector3 _axis)
    {
        (float sin, float cos) = MathF.SinCos(_angleRadians / 2f);
        return new Quaternion(Rotations.Direction(_axis) * sin, cos);
    }

    /// <summary>The angular velocity that turns through a rotation within a time.</summary>
    public static Vector3 ToAngularVelocity(Quaternion _dQ, float _dT) => Turn(_dQ) / _dT;

    public static Quaternion ToQuaternionFromAngularVelocityAndTime(Vector3 _omega, float _time)
    {
        float speed = _omega.Length();
        return speed <= ShortestAxis ? Quaternion.Identity : ToQuaternion(speed * _time, _omega);
    }

    /// <summary>A rotation with the same axis and a multiple of the angle.</summary>
    public static Quaternion QuaternionScale(Quaternion _Q, float _power)
    {
        ToAngleAndAxis(out float angle, out Vector3 axis, _Q);
        return ToQuaternion(angle * _power, axis);
    }

    public static Quaternion Conjugate(Quaternion q) => Quaternion.Conjugate(q);

    /// <summary>The axis of a rotation, as long as its angle in radians.</summary>
    private static Vector3 Turn(Quaternion rotation)
    {
        ToAngleAndAxis(out float angle, out Vector3 axis, rotation);
        return axis * angle;
    }

    private static float TimeOf(float deltaTime) => deltaTime == -1f ? World.Current.Delta : deltaTime;

    private readonly struct Spring(float damping, float frequency)
    {
        public float Damping { get; } = MathF.Max(damping, 0f);

        public float Frequency { get; } = frequency <= 0f ? 1f : frequency;

        /// <summary>How fast a spring swings that doesn't settle at once.</summary>
        public float Swing => Frequency * MathF.Sqrt(1f - Damping * Damping);

        /// <summary>How fast the two parts of a sluggish spring fade.</summary>
        public (float Slow, float Fast) Decays
        {
            get
            {
                float root = MathF.Sqrt(Damping * Damping - 1f);
                return (Frequency * (root - Damping), -Frequency * (Damping + root));
            }
        }
    }
}
