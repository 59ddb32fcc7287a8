/*
 * Turns the steering angle and pedal input into targets for a figure's limbs, spine and gaze, in
 * two stages. Update moves the targets and the stored spine angles; Pose applies them to the
 * figure when the driver raises its animator IK event. The constructor seats the driver, records
 * the rest poses that later movements are measured from, and subscribes Pose. Destroy undoes this,
 * and Update must not be called after it, since the right foot's target is gone.
 */
using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Animates the seated driver, who steers, works the pedals, looks into turns and sways with the truck. It owns the
/// figure.
/// </summary>
public partial class VehicleIKController
{
    private const float acceleratorAngle = 20f,
        brakeAngle = -20f,
        pedalSwitchTime = 0.4f;

    // The largest movements of the body, in degrees (metres for the head's target), and the angles of the wheel that
    // cause them.
    private const float swivelAngle = 10f,
        veerAngle = 5f,
        leanAngle = 10f,
        maxHeadTurn = 0.7f;
    /// <summary>
    /// The last of these is also the limit to which Update clamps the steering angle, so the head's
    /// target shifts by no more than 0.7 m to either side.
    /// </summary>
    private const float minSteerAngleToMaxSwivel = 60f,
        minSteerAngleToMaxVeer = 90f,
        minSteerAngleToMaxLean = 140f,
        minSteerAngleToMaxHeadTurn = 340f;

    private const float BeltSlack = 0.05f; // metres: keeps the driver in the seat on every landing

    private readonly PedalManager pedalManager = new PedalManagerDigital();
    private readonly SteeringWheelManager wheelManager;
    private readonly SeatEntity seat;
    private readonly CockpitEntity cockpit;
    private readonly StateAnimator animator;
    private readonly Figure figure;
    private readonly Hand leftHand,
        rightHand;
    /// <summary>
    /// Made by TwinOf and owned by this object. The first swings on a spring while the cockpit's
    /// own head target follows the steering, so neither movement overwrites the other.
    /// </summary>
    private readonly Placement headMover,
        rightFootTarget;
    private readonly Quaternion initialSpineRotation;
    private readonly Vector3 initialHeadPos;
    /// <summary>
    /// Null once Destroy has run, which makes a second call do nothing.
    /// </summary>
    private DriverEntity? driver;
    private float currentSpineRotation,
        currentSpineVeer,
        currentSpineLearn;

    public VehicleIKController(
        SteeringWheelEntity wheel,
        SeatEntity seat,
        CockpitEntity cockpit,
        DriverEntity driver,
        SteeringWheelManager wheelManager
    )
    {
        // Checked first, so that a failure leaves the driver neither moved nor subscribed to.
        animator = driver.GetComponent<StateAnimator>()
            ?? throw new InvalidOperationException("No Animator component was present on the IK driver entity!");
        figure = driver.GetComponent<Figure>()!;
        this.seat = seat;
        this.cockpit = cockpit;
        this.driver = driver;
        this.wheelManager = wheelManager;

        driver.ParentAndZero(seat.DriverMount);
        driver.OnAnimatorIKEvent += Pose;
        initialSpineRotation = driver.RootSpineBone.LocalRotation;
        initialHeadPos = cockpit.HeadTarget.LocalPosition;
        headMover = TwinOf(cockpit.HeadTarget);
        rightFootTarget = TwinOf(cockpit.AcceleratorTarget);
        leftHand = new Hand(
            -1f,
            wheel.leftIkTarget,
            [wheel.leftIkTarget2Bezier1, wheel.leftIkTarget2Bezier2, wheel.leftIkTarget2Bezier3],
            wheel.leftIkTarget3,
            wheel.leftIkTarget4,
            wheel.leftIkTarget5
        );
        rightHand = new Hand(
            1f,
            wheel.rightIkTarget,
            [wheel.rightIkTarget2Bezier1, wheel.rightIkTarget2Bezier2, wheel.rightIkTarget2Bezier3],
            wheel.rightIkTarget3,
            wheel.rightIkTarget4,
            wheel.rightIkTarget5
        );

        // Without a physics body at the root there are no springs, and Pose finds no sway.
        // Anything needed in both cases must be set up above this line.
        if (cockpit.transform.Root.GetComponent<PhysicsBody>() is not { } body)
            return;
        // These four get the same spring, so that seat, elbows and gaze sway alike. The foot
        // targets get none and stay with the pedals.
        foreach (
            Placement swaying in (Placement[])[seat.DriverMount, seat.ElbowHintLeft, seat.ElbowHintRight, headMover]
        )
        {
            var spring = swaying.SceneObject.GetOrAddComponent<FauxSpring>(); // the seat may have had a driver before
            spring.anchor = body;
            spring.reach = BeltSlack;
            spring.damping = 100f;
            spring.springWeight = 1000f;
            spring.stiffness = 600000f;
        }
    }

    /// <summary>
    /// Blends neighbouring points, then the two results: at t = 0.5 the points weigh 0.25, 0.5 and
    /// 0.25. The curve starts at point1 and ends at point3, but is only drawn towards point2.
    /// </summary>
    public static Vector3 BezierPoint(Vector3 point1, Vector3 point2, Vector3 point3, float t) =>
        Vectors.Lerp(Vectors.Lerp(point1, point2, t), Vectors.Lerp(point2, point3, t), t);

    public static Vector3 GetBezierPoint(Vector3 p0, Vector3 p1, Vector3 p2, float t) => BezierPoint(p0, p1, p2, t);

    public static Quaternion BezierRotation(Quaternion rot1, Quaternion rot2, Quaternion rot3, float t) =>
        Rotations.Nlerp(Rotations.Nlerp(rot1, rot2, t), Rotations.Nlerp(rot2, rot3, t), t);

    /// <summary>Must be called once a frame.</summary>
    public void Update(float accel, float brake)
    {
        // Comes before UpdatePedals, which reads the current pedal, the swap time and both pedal
        // positions from it.
        pedalManager.Update(accel, brake);
        float angle = Numbers.Clamp(
            wheelManager.SteeringAngle,
            -minSteerAngleToMaxHeadTurn,
            minSteerAngleToMaxHeadTurn
        );
        UpdateBody(angle);
        rightHand.Follow(angle);
        leftHand.Follow(angle);
        animator.SetBool("rightOpen", rightHand.IsOpen);
        animator.SetBool("leftOpen", leftHand.IsOpen);
        UpdatePedals();
    }

    /// <summary>Removes the driver, and leaves the cab as it was for the next one.</summary>
    public void Destroy()
    {
        if (driver is null)
            return;
        // Must happen before the field is cleared, because Pose uses the driver without checking
        // for null.
        driver.OnAnimatorIKEvent -= Pose;
        driver.SafeDestroy();
        driver = null;
        leftHand.Rest();
        rightHand.Rest();
        if (cockpit == null)
            return;
        // The next controller records this position as its rest pose; left shifted by the
        // steering, it would put that driver's gaze off centre.
        cockpit.HeadTarget.LocalPosition = initialHeadPos;
        EngineObject.Destroy(headMover.SceneObject);
        EngineObject.Destroy(rightFootTarget.SceneObject);
    }

    private static Placement TwinOf(Placement point)
    {
        Placement twin = new SceneObject(point.Name).Placement;
        // The parent is set first, as this call doesn't keep the world placement; the pose set
        // afterwards puts the twin exactly on the point.
        twin.SetParent(point.Parent, keepWorldPlacement: false);
        twin.SetPose(point.Position, point.Rotation);
        return twin;
    }

    private void UpdateBody(float angle)
    {
        // Set from the rest position, so shifts don't add up: at 170 degrees it is 0.35 m.
        cockpit.HeadTarget.LocalPosition =
            initialHeadPos + Vector3.UnitX * (maxHeadTurn * angle / minSteerAngleToMaxHeadTurn);
        // Eases towards the target by a share of what is left. The target is 10 degrees with the
        // wheel at 60, 0 again at 120, where PingPong(180, 120) gives 60, and -10 at 180.
        currentSpineRotation = Numbers.Lerp(
            currentSpineRotation,
            swivelAngle * Swing(minSteerAngleToMaxSwivel),
            Clock.Delta * 10f
        );
        currentSpineVeer = Numbers.Lerp(currentSpineVeer, veerAngle * Swing(minSteerAngleToMaxVeer), Clock.Delta * 10f);
        // Unlike the other two, this doesn't change sign: it is 10 degrees at 140, 0 at 280 and
        // about 4.3 at the limit of 340.
        float lean = leanAngle * Numbers.PingPong(angle, minSteerAngleToMaxLean) / minSteerAngleToMaxLean;
        currentSpineLearn = Numbers.Lerp(currentSpineLearn, lean, Clock.Delta * 15f);

        // -1 to 1 with the wheel up to this angle, and back again beyond it, where the hands have changed their grip.
        float Swing(float widest) => (Numbers.PingPong(angle + widest, 2f * widest) - widest) / widest;
    }

    private void UpdatePedals()
    {
        Placement pedal =
            pedalManager.CurrentPedal == Pedal.Accelerator ? cockpit.AcceleratorTarget : cockpit.BrakeTarget;
        float t = Numbers.Clamp01(pedalManager.TimeSinceLastSwap / pedalSwitchTime);
        // Starts from where the foot is now, not from where the swap began, so a swap halfway
        // causes no jump. At t = 1 the foot is exactly on the pedal's target, and follows it from
        // then on.
        rightFootTarget.Position = GetBezierPoint(
            rightFootTarget.Position,
            cockpit.TransitionTarget.Position,
            pedal.Position,
            t
        );
        rightFootTarget.LocalRotation = Rotations.Nlerp(rightFootTarget.LocalRotation, pedal.LocalRotation, t);
        cockpit.AcceleratorPivot.LocalRotation = Rotations.Euler(
            0f,
            0f,
            pedalManager.CurrentThrottle * acceleratorAngle
        );
        cockpit.BrakePivot.LocalRotation = Rotations.Euler(0f, 0f, pedalManager.CurrentBrake * brakeAngle);
    }

    private void Pose(int layer)
    {
        Reach(figure.LeftArm, leftHand.Target, seat.ElbowHintLeft);
        Reach(figure.RightArm, rightHand.Target, seat.ElbowHintRight);
        Reach(figure.LeftLeg, cockpit.ClutchTarget, seat.KneeHintLeft);
        Reach(figure.RightLeg, rightFootTarget, seat.KneeHintRight);
        // Built on the recorded rotation, not the present one, or the angles would add up with
        // every call.
        driver!.RootSpineBone.LocalRotation =
            Rotations.Euler(currentSpineLearn, -currentSpineRotation, -currentSpineVeer) * initialSpineRotation;

        // How far the spring has carried the twin from its rest position, in world space. Added to
        // the steered target, it gives a gaze with both movements.
        Vector3 sway = headMover.Position - cockpit.HeadTarget.Parent!.Point(initialHeadPos);
        figure.LookPosition = cockpit.HeadTarget.Position + sway;
        figure.LookWeight = 1f;

        static void Reach(Limb? limb, Placement goal, Placement hint)
        {
            if (limb is null)
                return;
            limb.Reach(goal.Position, goal.Rotation);
            limb.HintPosition = hint.Position;
            limb.HintWeight = 1f;
        }
    }
}
