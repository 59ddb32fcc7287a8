/*
 * Draws a small picture of the truck into a texture, which the screen's material shows in place of
 * the still. OnLateFrame drives it all while the screen is seen and the clock runs: it finds the
 * truck, sets up the camera once, aims it and has it render. Until a truck is found, the still
 * stays.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>
/// The screen beside the stands: it shows the truck as the nearest television camera sees it. Machines that are too
/// weak for a second view get a still.
/// </summary>
public sealed class BigScreen : Component
{
    private const int Width = 320,
        Height = 180;
    private const int EveryFrames = 4,
        LookFrames = 45;
    private const int LeastShaders = 750; // of the quality settings
    private const float Shown = 15f; // metres from edge to edge of the picture

    /// <summary>What it shows until there is a truck to be seen.</summary>
    public Texture Still = null!;

    private RenderTexture? picture;
    private SceneCamera? lens;
    private Level? level;
    private VehicleTruck? truck;
    private int frame;
    private bool isSeen;

    protected override void OnStarted() => Show(Still);

    protected override void OnLateFrame()
    {
        bool isPaused = Clock.Delta == 0f;
        // The count comes last in the condition, so frames that are unseen, paused or below the
        // quality limit don't advance it.
        if (Quality.ShaderLevel < LeastShaders || !isSeen || isPaused || ++frame % EveryFrames != 0)
            return;
        if (!truck.Exists())
        {
            // Only multiples of 4 get here, and just one falls in the first four of each 45
            // counted frames, so the scene is searched at 48, 92, 136 and so on.
            if (frame % LookFrames < EveryFrames)
                truck = SceneObject.FindFirst<VehicleTruck>();
            if (!truck.Exists())
                return;
        }
        if (lens == null)
            SetUp();
        Aim(lens!, truck.Placement.Position + Vector3.UnitY);
        lens!.RenderNow();
    }

    protected override void OnSeen() => isSeen = true;

    protected override void OnUnseen() => isSeen = false;

    protected override void OnDestroyed() => Destroy(picture);

    private void SetUp()
    {
        picture = new RenderTexture(Width, Height, depthBits: 24);
        lens = new SceneObject("Television").AddComponent<SceneCamera>();
        lens.Placement.SetParent(Placement);
        lens.Enabled = false;
        lens.Target = picture;
        lens.Near = 1f;
        lens.Far = 500f;
        lens.Samples = 1;
        Show(picture);
    }

    private void Show(Texture shown) =>
        GetComponent<MeshRenderer>()!.Material!.Values.SetTexture("_EmissionMap", shown);

    private void Aim(SceneCamera lens, Vector3 at)
    {
        if (!level.Exists())
            level = SceneObject.FindFirst<Level>();
        // Stands in where there is no level or it has no television cameras; otherwise the nearest
        // one replaces it.
        Vector3 from = at + new Vector3(12f, 5f, 12f);
        float nearest = float.PositiveInfinity;
        if (level.Exists())
            foreach (var view in level.TVCameras)
            {
                float distance = Vector3.DistanceSquared(view.Position, at);
                if (distance < nearest)
                    (nearest, from) = (distance, view.Position);
            }
        // The angle is vertical, so the 15 metres of width become about 8.4 of height. From 40
        // metres that takes some 12 degrees. Beyond about 80 metres the lower limit holds, and
        // more than 15 metres come into view.
        lens.FieldOfView = Math.Clamp(
            2f * MathF.Atan(Shown * Height / Width / 2f / Vector3.Distance(from, at)) / Numbers.DegreesToRadians,
            6f,
            70f
        );
        lens.Placement.SetPose(from, Rotations.Look(at - from));
    }
}
