namespace JUXFramework;

/// <summary>
/// How one kind of ground treats a tyre. It has no effect here, where each <see cref="Surface"/> brings its own grip.
/// </summary>
public sealed class MyPhysicMaterial
{
    /// <summary>The name of the ground. Colliders carry their own friction, so there is no asset to refer to.</summary>
    public string? physicMaterial;

    public float grip = 1f,
        rollingFriction = 0.018f,
        staticFriction = 1f;
    public bool isSkidSmoke = true,
        isSkidMark = true,
        isDirty;
}
