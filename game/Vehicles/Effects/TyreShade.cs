using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The dark place where a tyre meets firm ground. Only the plainest pictures need it: in the others trucks shade the
/// ground below them.
/// </summary>
public sealed class TyreShade : Component
{
    internal const int PlainPictures = 250; // level of the shaders

    private Wheel wheel = null!;
    private SceneObject shade = null!;
    private MeshRenderer renderer = null!;
    private Mesh mesh = null!;
    private Material material = null!;

    protected override void OnCreated()
    {
        wheel = GetComponent<Wheel>()!;
        mesh = SoftSquare();
        material = new Material("Game/Effects/Tyre Shade");
        shade = new SceneObject("Tyre shade");
        shade.AddComponent<MeshHolder>().SharedMesh = mesh;
        renderer = shade.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = material;
        renderer.CastsShadows = false;
    }

    // The ground is that of the last physics step, while the wheel is shown between two steps: the shade stays right
    // below it.
    protected override void OnLateFrame()
    {
        SurfaceHit ground = wheel.CurrentSurface;
        renderer.Enabled =
            Quality.ShaderLevel == PlainPictures
            && wheel.onGroundDown
            && !wheel.broken
            && ground.surface is not { IsSoft: true };
        if (!renderer.Enabled)
            return;
        Vector3 hub = (wheel.modelTransform.Exists() ? wheel.modelTransform : Placement).Position,
            up = ground.rayCastHit.Normal;
        Vector3 foot = hub - Vectors.Project(hub - ground.rayCastHit.Point, up);
        shade.Placement.SetPose(foot, Rotations.Look(Vectors.ProjectOnPlane(wheel.hubForward, up), up));
        shade.Placement.LocalScale = new Vector3(wheel.width * 0.75f, 1f, wheel.wheelRadius * 0.7f);
    }

    protected override void OnDestroyed()
    {
        Destroy(shade);
        Destroy(mesh);
        Destroy(material);
    }

    /// <summary>
    /// Makes a square that reaches a metre from its middle to each side, and fades towards its edges.
    /// </summary>
    private static Mesh SoftSquare()
    {
        const int Side = 4;
        float[] places = [-1f, -0.5f, 0.5f, 1f];
        int[] corners = [.. Enumerable.Range(0, Side * Side)];
        var mesh = new Mesh("Tyre shade")
        {
            Positions = [.. corners.Select(i => new Vector3(places[i % Side], 0f, places[i / Side]))],
            Normals = [.. corners.Select(_ => Vector3.UnitY)],
            Colors =
            [
                .. corners.Select(i =>
                    (Color32)Color.Black.WithAlpha(i % Side is 1 or 2 && i / Side is 1 or 2 ? 0.75f : 0f)
                ),
            ],
            Triangles =
            [
                .. corners
                    .Where(i => i % Side < Side - 1 && i / Side < Side - 1)
                    .SelectMany(i => (int[])[i, i + Side, i + Side + 1, i, i + Side + 1, i + 1]),
            ],
        };
        mesh.RecalculateBounds();
        return mesh;
    }
}
