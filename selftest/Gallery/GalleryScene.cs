using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.SelfTest;

/// <summary>A small scene that shows one thing by itself, for the eye and for picture tests.</summary>
public abstract class GalleryScene : GameModeBase
{
    protected SceneCamera Camera { get; private set; } = null!;
    protected SceneLight Sun { get; private set; } = null!;

    /// <summary>Builds the scene with a camera and a late sun, ready for its own things.</summary>
    public sealed override void Open()
    {
        base.Open();
        Surroundings.Reset();
        Camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        Camera.FieldOfView = 40f;
        Sun = Studio.AddSun(30f, 60f);
        Build();
    }

    protected abstract void Build();

    protected void LookFrom(Vector3 position, Vector3 at)
    {
        Camera.Placement.Position = position;
        Camera.Placement.LookAt(at);
    }

    /// <summary>The effects that belong to every good picture, made anew each time.</summary>
    protected static EffectSettings[] Usual =>
        [new AmbientOcclusion(), new ScreenReflections(), new Bloom(), new ColorGrading()];

    protected void UseEffects()
    {
        Camera.SceneObject.AddComponent<PostLayer>();
        var profile = new EffectProfile();
        foreach (var effect in Usual)
        {
            effect.Enabled.Override(true);
            profile.Set(effect);
        }
        new SceneObject("Effects").AddComponent<PostVolume>().SharedProfile = profile;
    }

    protected static Material Paint(Color color, Color? pearl = null)
    {
        var paint = new Material("Game/Car/CarShader");
        paint.Values.SetColor("_Color", color);
        paint.Values.SetColor("_PearlColor", pearl ?? color);
        paint.Values.SetFloat("_Glossiness", 1f);
        return paint;
    }

    protected static MeshRenderer Show(Mesh mesh, Material material, Vector3 position, Vector3? scale = null)
    {
        var thing = new SceneObject(mesh.Name);
        thing.Placement.Position = position;
        thing.Placement.LocalScale = scale ?? Vector3.One;
        thing.AddComponent<MeshHolder>().SharedMesh = mesh;
        var renderer = thing.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = material;
        return renderer;
    }
}
