using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A push collider that also makes waves: a small mesh below it is drawn into the heights of the water.
/// </summary>
public class PushWaterCollider : PushCollider
{
    private const float FullPushSpeed = 10f; // metres a second

    private static readonly int lowId = Shader.IdOf("_Low"),
        highId = Shader.IdOf("_High");

    private Material material = null!;
    private Collider collider = null!;
    private int stepsOfRest;

    public float GetPushForce(float maxDepth) => GetVelocityForce() * maxDepth;

    /// <summary>How hard it pushes, 0 to 1.</summary>
    public virtual float GetVelocityForce() => Numbers.Clamp01(rigidbody.Velocity.Length() / FullPushSpeed);

    /// <summary>
    /// Leaves the water, and disables the collider for a step. Otherwise it would not be told of entering if it is put
    /// back into the same water.
    /// </summary>
    public void OnRespawn()
    {
        LeaveWater();
        collider.Enabled = false;
        stepsOfRest = 2;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        collider = GetComponent<Collider>()!;
        collider.IsTrigger = true;
    }

    protected override void OnStarted() => material = GetComponentInChildren<MeshRenderer>()!.Material!; // destroyed with its renderer

    protected override void OnStep()
    {
        if (stepsOfRest > 0 && --stepsOfRest == 0)
            collider.Enabled = true;
    }

    protected override void OnFrame()
    {
        float push = 0f;
        if (water.Exists())
        {
            Bounds box = collider.Bounds;
            push = water.GetDepthAtPosition(box.Center + Vector3.UnitY * box.Size.Y) * GetVelocityForce();
        }
        material.Values.SetFloat(lowId, push > 0f ? 0f : push);
        material.Values.SetFloat(highId, push > 0f ? push : 0f);
    }
}
