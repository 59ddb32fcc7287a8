using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>Where an object is: position, rotation and scale within its parent, and its place in the tree.</summary>
public partial class Placement : Component
{
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;

    // Derived from the values above and the parents; worked out again when needed after a change.
    private Matrix4x4 toWorld,
        toLocal;
    private Quaternion worldRotation;
    private Vector3 worldSigns; // 1, or -1 along axes that the scales up to the root mirror
    private bool isStale = true,
        isInverseStale = true;

    /// <summary>Increases whenever the world pose may have changed.</summary>
    internal int Version { get; private set; }

    /// <summary>
    /// How often a value within the parent has been set. Anything that depends on several placements can compare their
    /// sum.
    /// </summary>
    internal int LocalVersion { get; private set; }

    /// <summary>
    /// How often a value within the parent has been set on any placement, and how often a scale has changed.
    /// </summary>
    internal static int Changes { get; set; }
    internal static int ScaleChanges { get; private set; }

    /// <summary>Called when the world pose goes stale: once, until somebody reads it again.</summary>
    internal Action? Moved { get; set; }

    internal SceneObject Owner { get; private set; } = null!;

    internal override bool IsForDisplay => true;

    internal Placement() { }

    private protected override void WhenAttached() => Owner = SceneObject;

    // Within the parent

    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            WhenSet();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            WhenSet();
        }
    }

    /// <summary>Degrees, 0..360 each.</summary>
    public Vector3 LocalEulerAngles
    {
        get => Rotations.ToEuler(localRotation);
        set => LocalRotation = Rotations.Euler(value);
    }

    /// <summary>May be uneven, and negative to mirror.</summary>
    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (value != localScale)
                ScaleChanges++;
            localScale = value;
            WhenSet();
        }
    }

    // In the world

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = ParentPlacement is { } parent ? parent.InversePoint(value) : value;
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return worldRotation;
        }
        set =>
            LocalRotation = ParentPlacement is { } parent
                ? parent.Unmirror(Quaternion.Normalize(Quaternion.Conjugate(parent.Rotation) * value))
                : value;
    }

    public Vector3 EulerAngles
    {
        get => Rotations.ToEuler(Rotation);
        set => Rotation = Rotations.Euler(value);
    }

    /// <summary>The product of all scales up to the root, ignoring any rotations between them.</summary>
    public Vector3 WorldScale
    {
        get
        {
            Vector3 scale = localScale;
            for (var place = ParentPlacement; place is not null; place = place.ParentPlacement)
                scale *= place.localScale;
            return scale;
        }
    }

    public void SetPose(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    public Vector3 Right => Rotation.Rotate(Vector3.UnitX);
    public Vector3 Up => Rotation.Rotate(Vector3.UnitY);
    public Vector3 Forward => Rotation.Rotate(Vector3.UnitZ);

    /// <summary>The matrix that takes row vectors from local to world space.</summary>
    public ref readonly Matrix4x4 ToWorld
    {
        get
        {
            Refresh();
            return ref toWorld;
        }
    }

    public ref readonly Matrix4x4 ToLocal
    {
        get
        {
            Refresh();
            if (isInverseStale)
            {
                if (!Matrix4x4.Invert(toWorld, out toLocal))
                    toLocal = Matrix4x4.Identity; // a scale of 0 has no way back
                isInverseStale = false;
            }
            return ref toLocal;
        }
    }

    public Vector3 Point(Vector3 local) => Vector3.Transform(local, ToWorld);

    public Vector3 InversePoint(Vector3 world) => Vector3.Transform(world, ToLocal);

    /// <summary>Turns and scales a vector, but doesn't move it.</summary>
    public Vector3 Vector(Vector3 local) => Vector3.TransformNormal(local, ToWorld);

    public Vector3 InverseVector(Vector3 world) => Vector3.TransformNormal(world, ToLocal);

    /// <summary>Only turns a vector, so that it keeps its length.</summary>
    public Vector3 Direction(Vector3 local) => Rotation.Rotate(local);

    public Vector3 InverseDirection(Vector3 world) => Quaternion.Conjugate(Rotation).Rotate(world);

    public void LookAt(Vector3 point) => LookAt(point, Vector3.UnitY);

    public void LookAt(Vector3 point, Vector3 up) => Rotation = Rotations.Look(point - Position, up);

    /// <summary>Moves and turns about an axis through a point of the world.</summary>
    public void RotateAround(Vector3 point, Vector3 axis, float degrees)
    {
        var turn = Rotations.About(axis, degrees);
        SetPose(point + turn.Rotate(Position - point), turn * Rotation);
    }

    /// <summary>Turns the object about its own axes.</summary>
    public void Rotate(float x, float y, float z) => LocalRotation *= Rotations.Euler(x, y, z);

    internal void CopyFrom(Placement other)
    {
        localPosition = other.localPosition;
        localRotation = other.localRotation;
        localScale = other.localScale;
        ScaleChanges++;
        WhenCopied(other);
        WhenSet();
    }

    private protected virtual void WhenCopied(Placement other) { }

    /// <summary>Sets the position a layout has worked out, without going through it again.</summary>
    private protected void PlaceLocally(Vector3 position)
    {
        localPosition = position;
        WhenSet();
    }

    private void WhenSet()
    {
        LocalVersion++;
        Changes++;
        Invalidate();
    }

    // A stale placement has only stale ones below it, so the walk can stop there.
    private void Invalidate()
    {
        if (isStale)
            return;
        isStale = true;
        Version++;
        Moved?.Invoke();
        foreach (var child in ChildList)
            child.Invalidate();
    }

    private void Refresh()
    {
        if (!isStale)
            return;
        var local = Matrix4x4.CreateFromQuaternion(localRotation);
        local.M11 *= localScale.X;
        local.M12 *= localScale.X;
        local.M13 *= localScale.X;
        local.M21 *= localScale.Y;
        local.M22 *= localScale.Y;
        local.M23 *= localScale.Y;
        local.M31 *= localScale.Z;
        local.M32 *= localScale.Z;
        local.M33 *= localScale.Z;
        local.Translation = localPosition;
        worldSigns = new Vector3(SignOf(localScale.X), SignOf(localScale.Y), SignOf(localScale.Z));
        if (ParentPlacement is { } parent)
        {
            toWorld = local * parent.ToWorld;
            worldRotation = Quaternion.Normalize(parent.worldRotation * parent.Unmirror(localRotation));
            worldSigns *= parent.worldSigns;
        }
        else
            (toWorld, worldRotation) = (local, localRotation);
        isStale = false;
        isInverseStale = true;

        static float SignOf(float scale) => scale < 0f ? -1f : 1f;
    }

    // Seen from outside a mirrored parent, a child turns the other way about some axes. The same step leads there and
    // back.
    private Quaternion Unmirror(Quaternion rotation)
    {
        Vector3 signs = worldSigns;
        return signs == Vector3.One
            ? rotation
            : new Quaternion(
                rotation.X * signs.Y * signs.Z,
                rotation.Y * signs.X * signs.Z,
                rotation.Z * signs.X * signs.Y,
                rotation.W
            );
    }
}
