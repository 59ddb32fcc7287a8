/*
 * Pins both anchors together with a ball socket and locks relative rotation with a fixed angle.
 */
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace EngineLayer;

/// <summary>Holds two bodies together as they are.</summary>
public sealed class FixedLink : BodyLink
{
    private BallSocket socket = null!;
    private FixedAngle angle = null!;

    private protected override (JVector Pull, JVector Twist) Impulses => (socket.Impulse, angle.Impulse);

    private protected override void Make()
    {
        socket = Add<BallSocket>(Own, Other);
        socket.Initialize(OwnPoint.ToJitter());
        (socket.Softness, socket.Bias) = (0f, Bias);
        angle = Add<FixedAngle>(Own, Other);
        // Captures the bodies' present relative rotation, so making the parts again accepts a new
        // one.
        angle.Initialize();
        (angle.Softness, angle.Bias) = (0f, Bias);
    }

    /// <summary>
    /// Also runs right after Make, where OtherPoint replaces the shared starting point; the held
    /// angle stays.
    /// </summary>
    private protected override void Place() =>
        (socket.Anchor1, socket.Anchor2) = (OwnPoint.ToJitter(), OtherPoint.ToJitter());
}
