using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.SelfTest;

/// <summary>A studio for photographing a single model: late sun, plain ground and a lens that fits it.</summary>
public static class Studio
{
    private const float Margin = 1.12f;

    /// <summary>Sets up sun, ground and camera in the running engine.</summary>
    public static SceneCamera Prepare()
    {
        Surroundings.Reset();
        AddSun(32f, 140f);
        var ground = new SceneObject("Ground");
        ground.Placement.LocalScale = new Vector3(40f, 1f, 40f);
        ground.AddComponent<MeshHolder>().SharedMesh = MeshShapes.Plane;
        var earth = new Material("Standard") { Color = Color.Hex(0x6A6E76) };
        earth.Values.SetFloat("_Glossiness", 0.1f);
        ground.AddComponent<MeshRenderer>().SharedMaterial = earth;
        var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        camera.FieldOfView = 35f;
        return camera;
    }

    /// <summary>Adds the late sun of all test scenes.</summary>
    public static SceneLight AddSun(float height, float heading)
    {
        var sun = new SceneObject("Sun").AddComponent<SceneLight>();
        sun.Kind = LightKind.Sun;
        sun.CastsShadows = true;
        sun.Color = Color.Hex(0xFFD9A8);
        sun.Intensity = 3.2f;
        sun.Placement.Rotation = Rotations.Euler(height, heading, 0f);
        return sun;
    }

    /// <summary>Puts the model on the ground and aims the camera so that all of it is in the picture.</summary>
    public static void Aim(SceneCamera camera, SceneObject model, float angle, float pitch)
    {
        var renderers = model.GetComponentsInChildren<MeshRenderer>();
        if (renderers.Length == 0)
            throw new ArgumentException($"\"{model.Name}\" has nothing visible.", nameof(model));
        var box = renderers[0].Bounds;
        foreach (var renderer in renderers)
            box.Encapsulate(renderer.Bounds);
        model.Placement.Position -= new Vector3(box.Center.X, box.Min.Y, box.Center.Z);

        var centre = new Vector3(0f, box.Size.Y * 0.5f, 0f);
        Quaternion view = model.Placement.Rotation * Rotations.Euler(pitch, angle + 180f, 0f);
        // As near as possible with every part in the picture.
        float slope = MathF.Tan(camera.FieldOfView * 0.5f * Numbers.DegreesToRadians),
            distance = 0f;
        foreach (var renderer in renderers)
        foreach (Vector3 vertex in renderer.GetComponent<MeshHolder>()!.SharedMesh!.Positions)
        {
            Vector3 seen = Quaternion.Conjugate(view).Rotate(renderer.Placement.Point(vertex) - centre);
            distance = MathF.Max(
                distance,
                MathF.Max(MathF.Abs(seen.X) / camera.Aspect, MathF.Abs(seen.Y)) * Margin / slope - seen.Z
            );
        }
        camera.Near = distance * 0.05f;
        camera.Placement.SetPose(centre - view.Rotate(Vector3.UnitZ) * distance, view);
    }
}
