/*
 * Computes a chase position from a followed point, a yaw, a distance and a height. OnSelect must
 * run before Update, as it sets the distance in use and the values remembered from the last frame.
 * Each Update eases the followed point, lets FollowDirection choose the wanted yaw, turns the
 * current yaw towards it, eases the height, and finally places the camera and aims it at the
 * target. The frozen, free and lerping modes differ in how the yaw and the point follow.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The chase camera: trails its target, and swings round to the front when it drives backwards for a while.
/// </summary>
public class CameraFollow : Cameras.Behaviour
{
    private const float FarAway = 2f; // metres from which a newly selected camera jumps to its place
    private const float ForwardSpeed = 2f,
        ReverseSpeed = -3.5f,
        SecondsToTurn = 1f;

    /// <summary>
    /// Null when the target has no body; its velocity decides between forwards and reverse.
    /// </summary>
    private readonly PhysicsBody? parentRigidbody;
    private readonly Placement target;
    private readonly float distance,
        height,
        heightDamping = 2f,
        lerpTargetDamping,
        rotationSnapTime = 0.3f;
    private readonly bool freeRotation;
    private bool reverse,
        frozen;
    private float reverseTime,
        usedDistance,
        wantedRotationAngle,
        currentRotationAngle,
        smoothDampTrackVelocityY;
    /// <summary>
    /// The first is the eased point that the camera trails, the second the target's true position
    /// in the last frame.
    /// </summary>
    private Vector3 usedTarget,
        lastTarget;

    /// <summary>Whether the followed point and yaw ease after the target's.</summary>
    public bool lerpToTarget;

    public CameraFollow(string name, Placement target, float distance, float height)
        : base(name)
    {
        this.target = target;
        this.distance = distance;
        this.height = height;
        parentRigidbody = target.GetComponent<PhysicsBody>();
    }

    public CameraFollow(
        string name,
        Placement target,
        float distance,
        float height,
        float rotationSnapTime,
        bool freeRotation
    )
        : this(name, target, distance, height) =>
        (this.rotationSnapTime, this.freeRotation) = (rotationSnapTime, freeRotation);

    /// <summary>
    /// As this turns lerping on, rotationSnapTime matters only once lerpToTarget is switched off.
    /// </summary>
    public CameraFollow(
        string name,
        Placement target,
        float distance,
        float height,
        float followDamping,
        float heightDamping,
        float rotationSnapTime,
        bool freeRotation
    )
        : this(name, target, distance, height, rotationSnapTime, freeRotation)
    {
        lerpTargetDamping = followDamping;
        this.heightDamping = heightDamping;
        lerpToTarget = true;
    }

    public CameraFollow(
        string name,
        PhysicsBody targetRigidbody,
        float distance,
        float height,
        float followDamping,
        float heightDamping,
        float rotationSnapTime,
        bool freeRotation
    )
        : this(
            name,
            targetRigidbody.Placement,
            distance,
            height,
            followDamping,
            heightDamping,
            rotationSnapTime,
            freeRotation
        ) => parentRigidbody = targetRigidbody;

    /// <summary>
    /// Whether the camera trails the target as if on a rope, however the target turns. On release it eases back behind
    /// it.
    /// </summary>
    public bool Frozen
    {
        get => frozen;
        set
        {
            // Without lerping the followed point would sit on the target at once. Lerping stays on
            // after the release.
            if (frozen && !value)
                lerpToTarget = true;
            frozen = value;
        }
    }

    public override void OnSelect()
    {
        // Both points start on the target, so the first Update sees no leap from an earlier
        // selection.
        usedTarget = lastTarget = target.Position;
        usedDistance = distance;
        wantedRotationAngle = currentRotationAngle = target.EulerAngles.Y;
        Vector3 wantedPosition = FollowMaths.Behind(usedTarget, usedTarget.Y + height, currentRotationAngle, distance);
        // A camera 1.5 m off keeps its position here. Unless it is frozen, Update then reads only
        // the height from it and derives the rest from the yaw.
        if (Vector3.Distance(Position, wantedPosition) > FarAway)
            Position = wantedPosition;
        LookAt(target);
    }

    public override void Update(float timeDeltaTime)
    {
        Vector3 lookPoint = target.Position,
            lastUsedTarget = usedTarget;
        // Kept before FollowDirection overwrites it, because FollowTurn needs to know how far the
        // wanted yaw has turned.
        float lastAngle = wantedRotationAngle;
        var trailing = new Trailing(lerpTargetDamping, timeDeltaTime);
        // The trailing gets the gap to the target and the target's movement since the last frame,
        // and its result is the gap that remains. So lastTarget may only be updated afterwards.
        usedTarget = lerpToTarget
            ? lookPoint + trailing.After(usedTarget - lookPoint, lookPoint - lastTarget)
            : lookPoint;
        lastTarget = lookPoint;
        FollowDirection();
        // The yaw comes from the line between camera and target, which places the camera on that
        // same line at its usual distance. This has to follow FollowDirection, which would
        // overwrite the wanted yaw. With free rotation neither branch runs and the yaw stays as it
        // was.
        if (frozen)
            currentRotationAngle = wantedRotationAngle = FollowMaths.YawOf(lookPoint - Position);
        else if (!freeRotation)
            FollowTurn(lastAngle, trailing);
        float goal = usedTarget.Y + height;
        float wantedHeight =
            goal + new Trailing(heightDamping, timeDeltaTime).After(Position.Y - goal, usedTarget.Y - lastUsedTarget.Y);

        Position = FollowMaths.AboveGround(
            FollowMaths.Behind(usedTarget, wantedHeight, currentRotationAngle, usedDistance),
            height
        );
        // Aims at the true target, not at the eased point, so the target stays centred while the
        // camera lags.
        LookAt(lookPoint);
    }

    /// <summary>The yaw that the camera should turn to, in degrees.</summary>
    protected virtual float WantedYaw(bool isReversing) =>
        isReversing ? FollowMaths.YawOf(-target.Forward) : target.EulerAngles.Y;

    private void FollowTurn(float lastWanted, Trailing trailing)
    {
        if (!lerpToTarget)
        {
            currentRotationAngle = Numbers.SmoothDampAngle(
                currentRotationAngle,
                wantedRotationAngle,
                ref smoothDampTrackVelocityY,
                rotationSnapTime,
                Clock.Delta
            );
            return;
        }
        // Signed differences take the short way round: with 10 wanted and 350 current, the camera
        // is -20 behind, not 340, and eases through zero.
        float behind = Numbers.DeltaAngle(wantedRotationAngle, currentRotationAngle),
            turned = Numbers.DeltaAngle(lastWanted, wantedRotationAngle);
        currentRotationAngle = wantedRotationAngle + trailing.After(behind, turned);
    }

    private void FollowDirection()
    {
        if (!parentRigidbody.Exists())
            return;
        // Speed along the target's own forward axis, so sliding sideways does not count as
        // reversing.
        float speed = parentRigidbody.Placement.InverseDirection(parentRigidbody.Velocity).Z;
        // Between -3.5 and 2 nothing changes, so the view does not flip at low speed. The time is
        // kept there too: 0.6 s in reverse, a slow spell and another 0.5 s make 1.1 s, and the
        // camera swings round.
        if (speed > ForwardSpeed)
            (reverse, reverseTime) = (false, 0f);
        else if (speed < ReverseSpeed)
        {
            reverse = true;
            reverseTime += Clock.Delta;
        }
        wantedRotationAngle = WantedYaw(reverse && reverseTime > SecondsToTurn);
    }
}
