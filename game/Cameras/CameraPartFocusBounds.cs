using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>The garage's close view of one kind of part: from its best side, and moved clear of the menus.</summary>
public class CameraPartFocusBounds : CameraFocusBounds
{
    private const float OFFSET_AMOUNT = 0.3f;
    private const float CLOSE_DISTANCE_MODIFIER = 1.1f,
        CLOSE_SIZE_LIMIT = 3f,
        WIDE_DISTANCE_MODIFIER = 1.5f,
        WIDE_SIZE_LIMIT = 1.5f;
    private const float CLOSE_CLIP = 0.01f,
        FAR_CLIP = 0.2f,
        CLOSE_CLIP_LIMIT = 0.5f;
    private const float SmallestSize = 0.7f; // metres; any closer, and the camera stands inside the part's neighbours
    private const float LowestHeight = 0.3f; // metres above the garage's floor

    // From the part to the camera, in the truck's axes. The table of kinds says which part is seen from where.
    internal static readonly Vector3 FROM_SLIGHT_ANGLE = new(0.34f, 0f, 0.94f),
        FROM_DIAGONAL = new(0.64f, 0f, 0.77f);
    internal static readonly Vector3 FROM_SIDE = new(0.87f, 0f, 0.5f),
        FROM_PERPENDICULAR = Vector3.UnitX;
    internal static readonly Vector3 FROM_ANGLE_ABOVE = new(0.34f, 0.32f, 0.88f),
        FROM_DIAGONAL_ABOVE = new(0.64f, 0.26f, 0.72f);
    internal static readonly Vector3 FROM_DIAGONAL_HIGH = new(0.46f, 0.79f, 0.4f),
        FROM_SIDE_ABOVE = new(0.84f, 0.36f, 0.4f);

    private Collider? cameraRestrictor;

    /// <exception cref="InvalidOperationException">The vehicle has no such part.</exception>
    public CameraPartFocusBounds(
        string name,
        Vehicle vehicle,
        Type partType,
        SceneCamera camera,
        Collider? cameraRestrictor,
        bool paintMode,
        float radius,
        float xSpeed,
        float ySpeed,
        float minDistance,
        float maxDistance,
        float minAngle,
        float maxAngle,
        bool canZoom
    )
        : base(name) =>
        SetUpCamera(
            vehicle,
            partType,
            camera,
            cameraRestrictor,
            paintMode,
            radius,
            xSpeed,
            ySpeed,
            minDistance,
            maxDistance,
            minAngle,
            maxAngle,
            canZoom
        );

    /// <summary>Whether a part turns round with the engine when that is mounted in front.</summary>
    public static bool FlipIfFront(Type focusType) =>
        PartKinds.Find(focusType) is { Group: PartGroup.Engine, StaysInPlace: false };

    /// <summary>The direction of a part's best side, or zero if it has none. It is the same for painting.</summary>
    public static Vector3 PartTypeCamDirection(Type partType, bool paintMode) =>
        Vectors.Normalise(PartKinds.Find(partType)?.View ?? Vector3.Zero);

    /// <exception cref="InvalidOperationException">The vehicle has no such part.</exception>
    public void SetPart(
        Vehicle vehicle,
        Type focusType,
        SceneCamera camera,
        Collider? cameraRestrictor,
        bool paintMode
    ) =>
        SetUpCamera(
            vehicle,
            focusType,
            camera,
            cameraRestrictor,
            paintMode,
            radius,
            xSpeed,
            ySpeed,
            minDistance,
            maxDistance,
            minAngle,
            maxAngle,
            canZoom
        );

    // The garage passes every drag on to this camera, also while the player looks at something else.
    public override void OnSelect() => xVelocity = yVelocity = 0f;

    public override void Update(float timeDeltaTime)
    {
        if (Position.Y <= LowestHeight)
        {
            yVelocity = MathF.Max(yVelocity, 0f);
            if (ySpeed < 0f)
                yVelocity += 0.1f * timeDeltaTime * OrbitMotion.TicksPerSecond;
        }
        base.Update(timeDeltaTime);
    }

    protected override void ValidatePosition(ref Vector3 position, Vector3 target)
    {
        if (!cameraRestrictor.Exists())
            return;
        Vector3 wall = CameraRestrictors.WallOr(cameraRestrictor, target, position);
        if (Vector3.Dot(target - position, position - wall) < 0f)
            position = wall;
        CalculateNearClip(Vector3.Distance(target, position), Vector3.Distance(target, wall));
    }

    // Large parts may fill the picture; small ones need what is round them to be recognised.
    protected override float CalculateCameraDistanceModifier(float targetSize) =>
        Numbers.Lerp(
            CLOSE_DISTANCE_MODIFIER,
            WIDE_DISTANCE_MODIFIER,
            Numbers.InverseLerp(CLOSE_SIZE_LIMIT, WIDE_SIZE_LIMIT, targetSize)
        );

    private static Bounds BoundsOf(Vehicle vehicle, Type partType)
    {
        var entities = vehicle.GetPartEntities(partType, true).ToList();
        if (entities.Count == 0)
            throw new InvalidOperationException("No entities available for type " + partType);
        var fitted = entities.FindAll(static entity =>
            entity.GetComponent<EmptyPart>() == null && entity.ActiveAndEnabled
        );
        return fitted.Count > 0
            ? fitted
                .Select(entity => entity.Placement.Bounds(enabledOnly: true, includeZeroSize: false))
                .ToArray()
                .Encapsulate(includeZeroSize: false)
            : vehicle.GetDefaultPartBounds(partType);
    }

    private void SetUpCamera(
        Vehicle vehicle,
        Type partType,
        SceneCamera camera,
        Collider? cameraRestrictor,
        bool paintMode,
        float radius,
        float xSpeed,
        float ySpeed,
        float minDistance,
        float maxDistance,
        float minAngle,
        float maxAngle,
        bool canZoom
    )
    {
        this.cameraRestrictor = cameraRestrictor;
        NearClipPlane = CLOSE_CLIP;
        FieldOfView = camera.FieldOfView;
        var bounds = BoundsOf(vehicle, partType);
        bounds.Size = Vector3.Max(bounds.Size, new Vector3(SmallestSize));
        bool isFrontEngine = vehicle.GetEquippedPart<ChassisData>()?.ChassisOrientation == ChassisType.Front;
        bool isFlipped = isFrontEngine ? FlipIfFront(partType) : partType.Is<RadiatorData>(); // a rear engine has its radiator at the tail
        var rotation = vehicle.Placement.Rotation * Rotations.About(Vector3.UnitY, isFlipped ? 180f : 0f);
        Init(
            bounds,
            PartTypeCamDirection(partType, paintMode),
            rotation,
            camera,
            radius,
            xSpeed,
            ySpeed,
            minDistance,
            maxDistance,
            minAngle,
            maxAngle,
            canZoom
        );
        MenuScreenFocusOffset(paintMode);
    }

    private void CalculateNearClip(float distance, float maxDistance) =>
        NearClipPlane = Numbers.Lerp(
            CLOSE_CLIP,
            FAR_CLIP,
            Numbers.InverseLerp(CLOSE_CLIP_LIMIT, maxDistance, distance)
        );

    // The menus for painting stand at the left, the others along the bottom.
    private void MenuScreenFocusOffset(bool paintMode)
    {
        Vector3 lowerThird = ScreenToWorldPoint(new Vector3(0.5f, 0.33f, Vector3.Distance(Position, target)));
        UpdateTarget(
            target + (paintMode ? Left * (OFFSET_AMOUNT * 2.5f) : Down * Vector3.Distance(target, lowerThird))
        );
    }
}
