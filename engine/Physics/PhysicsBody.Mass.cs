using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace EngineLayer;

// The colliders of a body, and the mass that follows from them.
public sealed partial class PhysicsBody
{
    private const float LightestMass = 0.01f;

    private readonly List<Collider> colliders = [];
    private bool isMassStale;

    /// <summary>The mass in kilograms, at least 0.01.</summary>
    public float Mass
    {
        get => mass;
        set
        {
            mass = MathF.Max(value, LightestMass);
            isMassStale = true;
        }
    }

    /// <summary>
    /// The inertia about the body's axes through the centre of mass, in kg m². Follows from the colliders, unless it is
    /// set.
    /// </summary>
    public Vector3 Inertia
    {
        get
        {
            RefreshMass();
            return inertia;
        }
        set
        {
            inertia = Vector3.Max(value, new Vector3(1e-6f));
            hasOwnInertia = isMassStale = true;
        }
    }

    /// <summary>
    /// The centre of mass in the object's space, without its scale. Follows from the colliders, unless it is set.
    /// </summary>
    public Vector3 CentreOfMass
    {
        get
        {
            RefreshMass();
            return centre;
        }
        set
        {
            RefreshMass();
            hasOwnCentre = isMassStale = true;
            MoveCentre(value);
        }
    }

    public Vector3 WorldCentreOfMass =>
        IsInWorld ? Current.Position.ToVector() : Placement.Position + Placement.Direction(CentreOfMass);

    internal RigidBody TakeShape(Collider collider)
    {
        colliders.Add(collider);
        SetShapePose(collider);
        rigid!.AddShape(collider.Shape!, MassInertiaUpdateMode.Preserve);
        isMassStale = true;
        WakeUp();
        return rigid;
    }

    internal void TakeZone(Collider collider) => colliders.Add(collider);

    internal void Release(Collider collider)
    {
        colliders.Remove(collider);
        if (collider.Shape is null || !PhysicsWorld.IsRunning)
            return;
        PhysicsWorld.WakeNeighbours(rigid!);
        rigid!.RemoveShape(collider.Shape, MassInertiaUpdateMode.Preserve);
        isMassStale = true;
    }

    /// <summary>Updates a collider that has moved within the body.</summary>
    internal void PlaceShape(Collider collider)
    {
        SetShapePose(collider);
        PhysicsWorld.World.DynamicTree.Update(collider.Shape!);
        WakeUp();
    }

    /// <summary>Works out the mass again after a change of colliders or settings.</summary>
    internal void RefreshMass()
    {
        if (!isMassStale || !IsInWorld)
            return;
        isMassStale = false;

        // The volume and centre of all shapes together, in the object's space.
        float volume = 0f;
        Vector3 sum = Vector3.Zero;
        foreach (var collider in colliders)
            if (collider.Shape is { } shape)
            {
                volume += shape.Mass.Volume;
                sum += PointOfShape(collider, shape.Mass.Centre) * shape.Mass.Volume;
            }
        Vector3 newCentre =
            hasOwnCentre ? centre
            : volume > 0f ? sum / volume
            : Vector3.Zero;
        MoveCentre(newCentre);

        if (hasOwnInertia)
        {
            rigid!.SetMassInertia(JSymmetricMatrix.CreateScale(inertia.X, inertia.Y, inertia.Z), mass, false);
            return;
        }
        var total = volume > 0f ? JSymmetricMatrix.Zero : JSymmetricMatrix.Identity;
        foreach (var collider in colliders)
            if (collider.Shape is { } shape)
            {
                JVector offset = (PointOfShape(collider, shape.Mass.Centre) - centre).ToJitter();
                float square = offset.LengthSquared();
                var turn = JMatrix.CreateFromQuaternion(collider.PoseOn(this).Rotation.ToJitter());
                total +=
                    JSymmetricMatrix.Transform(shape.Mass.Inertia, turn)
                    + (JSymmetricMatrix.CreateScale(square, square, square) - JSymmetricMatrix.Outer(offset))
                        * shape.Mass.Volume;
            }
        total *= volume > 0f ? mass / volume : mass;
        inertia = new Vector3(total.M11, total.M22, total.M33);
        rigid!.SetMassInertia(total, mass, false);
    }

    // Colliders that woke before this body have entered the world on their own.
    private void TakeOver()
    {
        foreach (var collider in GetComponentsInChildren<Collider>())
            collider.Rebuild();
        foreach (var body in GetComponentsInChildren<PhysicsBody>())
            body.RefreshOrder();
    }

    private Vector3 PointOfShape(Collider collider, Vector3 point)
    {
        var (position, rotation) = collider.PoseOn(this);
        return position + rotation.Rotate(point);
    }

    // The library's body sits at the centre of mass; all shapes and links are placed from there.
    private void MoveCentre(Vector3 newCentre)
    {
        if (newCentre == centre)
            return;
        centre = newCentre;
        if (!IsInWorld)
            return;
        PlaceRigid();
        foreach (var collider in colliders)
            if (collider.Shape is not null)
                PlaceShape(collider);
        foreach (var link in Links)
            link.PlaceAnchors();
    }

    private void SetShapePose(Collider collider)
    {
        var (position, rotation) = collider.PoseOn(this);
        collider.Shape!.SetPose(position - centre, rotation);
    }
}
