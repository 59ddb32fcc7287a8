using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The truck as the television crew films it: from the nearest of the course's cameras that sees it, with a lens that
/// closes in on it from afar.
/// </summary>
public sealed class TelevisionCamera(string name, VehicleTruck truck, Placement[] places)
    : CameraLookAtGroup(name, CameraFocus.Of(truck), 4f, places)
{
    private const float Shown = 11f; // metres from the lower to the upper edge of the picture
    private const float Narrowest = 16f,
        Widest = 62f; // degrees
    private const float ZoomDamping = 3f;

    // Metres from which on a camera rises before a truck that drives at it, and how much with each further one.
    private const float TooNear = 9f,
        Rise = 0.75f;

    private const float Patience = 0.7f; // seconds: a truck that only passes behind something is no reason for a cut

    private const float NextDoor = 10f; // metres: a cut to a camera so near only makes the picture jump

    private static readonly int solidLayers = LayerTable.Mask(LayerTable.T4m, LayerTable.Default, LayerTable.Trees);

    private Vector3 stand = places[0].Position;
    private float hiddenFor; // seconds

    public override void Update(float timeDeltaTime)
    {
        Vector3 before = Position = stand;
        hiddenFor = !target.Exists() || Sees(stand) ? 0f : hiddenFor + timeDeltaTime;
        base.Update(timeDeltaTime);
        if (!target.Exists())
            return;
        stand = Position;
        Position += Vector3.UnitY * (MathF.Max(0f, TooNear - (target.Position - stand).RemoveY().Length()) * Rise);
        LookAt(target);
        float wanted = Numbers.Clamp(
            2f * MathF.Atan(Shown / 2f / Vector3.Distance(Position, target.Position)) * Numbers.RadiansToDegrees,
            Narrowest,
            Widest
        );
        FieldOfView = stand == before ? Numbers.Lerp(FieldOfView, wanted, ZoomDamping * timeDeltaTime) : wanted; // nobody sees a lens turn during a cut
    }

    protected override bool MayFilm(Placement place, bool isFilming)
    {
        bool isPatient = hiddenFor < Patience;
        if (isFilming)
            return isPatient;
        if (isPatient && Vector3.Distance(stand, place.Position) <= NextDoor)
            return false;
        return Sees(place.Position);
    }

    private bool Sees(Vector3 place) => !PhysicsWorld.Linecast(place, target!.Position, out _, solidLayers);
}
