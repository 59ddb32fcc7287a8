using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// The screen beside the stands: it shows the truck as the nearest television camera sees it. Machines that can't draw a second view all the time
/// keep its first picture.
/// </summary>
public sealed class BigScreen : Component
{
    private const int Width = 320, Height = 180;
    private const int EveryFrames = 4, LookFrames = 45;
    private const int LeastShaders = 750; // of the quality settings
    private const float Shown = 15f;      // metres from edge to edge of the picture

    private RenderTexture picture = null!;
    private SceneCamera lens = null!;
    private Level? level;
    private VehicleTruck? truck;
    private int frame;
    private bool isSeen;

    protected override void OnCreated()
    {
        picture = new RenderTexture(Width, Height, depthBits: 24);
        GetComponent<MeshRenderer>()!.Material!.Values.SetTexture("_EmissionMap", picture);
        lens = new SceneObject("Television").AddComponent<SceneCamera>();
        lens.Placement.SetParent(Placement);
        (lens.Enabled, lens.Target, lens.Near, lens.Far, lens.Samples) = (false, picture, 1f, 500f, 1);
    }

    protected override void OnLateFrame()
    {
        frame++;
        if (!truck.Exists())
        {
            if (frame % LookFrames == 1) truck = SceneObject.FindFirst<VehicleTruck>();
            if (!truck.Exists()) return;
            frame = 0;
        }
        if (frame > EveryFrames && (Quality.ShaderLevel < LeastShaders || !isSeen)) return;
        if (frame % EveryFrames != EveryFrames - 1) return;
        Aim(truck.Placement.Position + Vector3.UnitY);
        lens.RenderNow();
    }

    protected override void OnSeen() => isSeen = true;
    protected override void OnUnseen() => isSeen = false;

    protected override void OnDestroyed() => Destroy(picture);

    private void Aim(Vector3 at)
    {
        if (!level.Exists()) level = SceneObject.FindFirst<Level>();
        if (!level.Exists()) return;
        Vector3 from = at + new Vector3(12f, 5f, 12f);
        float nearest = float.PositiveInfinity;
        foreach (var view in level.TVCameras)
        {
            float distance = Vector3.DistanceSquared(view.Position, at);
            if (distance < nearest) (nearest, from) = (distance, view.Position);
        }
        lens.FieldOfView = Math.Clamp(2f * MathF.Atan(Shown * Height / Width / 2f / Vector3.Distance(from, at)) / Numbers.DegreesToRadians, 6f, 70f);
        lens.Placement.SetPose(from, Rotations.Look(at - from));
    }
}
