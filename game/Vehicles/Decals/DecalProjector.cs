using System;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Projects one decal onto a truck: live, onto all paint in its way while it is enabled, or once into the texture of
/// its <see cref="Targets"/>. It owns its scene object and material, but not the pictures.
/// </summary>
public class DecalProjector
{
    public const string RENDER_TO_TEXTURE_MODE = "RENDER_TEXTURE";
    private const float Reach = 100f; // metres: farther than any camera stands from a truck

    private static readonly int SHADER_PROP_BRIGHTNESS = Shader.IdOf("_Brightness"),
        SHADER_PROP_OUTLINE = Shader.IdOf("_Outline"),
        SHADER_PROP_GLOW = Shader.IdOf("_Glow"),
        SHADER_PROP_DECAL_MAP = Shader.IdOf("_DecalMap"),
        SHADER_PROP_FALLOFF = Shader.IdOf("_Falloff"),
        SHADER_PROP_UV_MASK = Shader.IdOf("_UVMask"),
        SHADER_PROP_NORMAL = Shader.IdOf("_Normal"),
        SHADER_PROP_DECAL_COLOR = Shader.IdOf("_DecalColor"),
        SHADER_PROP_SCALE = Shader.IdOf("_Scale"),
        SHADER_PROP_ASPECT = Shader.IdOf("_Aspect"),
        SHADER_PROP_FORWARD = Shader.IdOf("_Forward"),
        SHADER_PROP_CULL_MODE = Shader.IdOf("_CullMode");

    // In the order of the modes, starting with the second: plain colour needs no keyword.
    private static readonly string[] modeKeywords =
    [
        "MODE_GRAY",
        "MODE_SOLID",
        "MODE_OUTLINE",
        "MODE_OUTLINE_REVERSED",
        "MODE_GLOW",
        "MODE_PATTERN",
        "MODE_PATTERN_GRAY",
    ];

    private readonly Projector projector;
    private readonly Material material = new("Game/Projector/Decal");
    private readonly Placement transform;
    private readonly SceneObject projectorObject;
    private MeshTarget[] targets = [];
    private RenderTexture? destination;
    private DecalProjectorColorMode colorMode;
    private float scale = 1f,
        orthographicSize = 10f;

    public DecalProjector(string name)
        : this(new SceneObject(name)) { }

    public DecalProjector(SceneObject projectorObject)
    {
        this.projectorObject = projectorObject;
        transform = projectorObject.Placement;
        projector = projectorObject.GetOrAddComponent<Projector>();
        projector.Material = material;
        projector.Far = Reach;
        projector.OnlyOnPaint = true;
        Color = Color.White;
        Brightness = Glow = 1f;
        RefreshScale();
        RefreshForward();
    }

    [DisallowNull]
    public Texture? Decal
    {
        get => material.Values.GetTexture(SHADER_PROP_DECAL_MAP);
        set
        {
            material.Values.SetTexture(SHADER_PROP_DECAL_MAP, value);
            RefreshAspect(value);
        }
    }

    /// <summary>Smoother normals than the panels have, so that a decal doesn't break at every crease.</summary>
    public Texture? Normal
    {
        get => material.Values.GetTexture(SHADER_PROP_NORMAL);
        set
        {
            material.Values.SetTexture(SHADER_PROP_NORMAL, value);
            RefreshNormal();
        }
    }

    /// <summary>The baked decals that lie above this one.</summary>
    public Texture? UVMask
    {
        get => material.Values.GetTexture(SHADER_PROP_UV_MASK);
        set
        {
            material.Values.SetTexture(SHADER_PROP_UV_MASK, value);
            RefreshUVMask();
        }
    }

    public Texture? Falloff
    {
        get => material.Values.GetTexture(SHADER_PROP_FALLOFF);
        set => material.Values.SetTexture(SHADER_PROP_FALLOFF, value);
    }
    public Color Color
    {
        get => material.Values.GetColor(SHADER_PROP_DECAL_COLOR);
        set => material.Values.SetColor(SHADER_PROP_DECAL_COLOR, value);
    }
    public float Outline
    {
        get => material.Values.GetFloat(SHADER_PROP_OUTLINE);
        set => material.Values.SetFloat(SHADER_PROP_OUTLINE, value);
    }
    public float Brightness
    {
        get => material.Values.GetFloat(SHADER_PROP_BRIGHTNESS);
        set => material.Values.SetFloat(SHADER_PROP_BRIGHTNESS, value);
    }
    public float Glow
    {
        get => material.Values.GetFloat(SHADER_PROP_GLOW);
        set => material.Values.SetFloat(SHADER_PROP_GLOW, value);
    }

    public DecalProjectorColorMode ColorMode
    {
        get => colorMode;
        set
        {
            DisableColorModes();
            if (value != DecalProjectorColorMode.Color)
                material.Keywords.Set(modeKeywords[(int)value - 1], true);
            colorMode = value;
        }
    }

    /// <summary>Half the height of the picture, in metres.</summary>
    public float Scale
    {
        get => scale;
        set
        {
            scale = value;
            RefreshScale();
        }
    }

    /// <summary>Half the height of the box that the picture lies in.</summary>
    public float OrthographicSize
    {
        get => projector.HalfHeight;
        set
        {
            orthographicSize = value;
            RefreshScale();
        }
    }

    public Quaternion Rotation
    {
        get => transform.Rotation;
        set
        {
            transform.Rotation = value;
            RefreshForward();
        }
    }

    public Vector3 Position
    {
        get => transform.Position;
        set => transform.Position = value;
    }
    public Vector3 Forward => transform.Forward;
    public bool Flip
    {
        get => projector.Aspect == -1f;
        set => projector.Aspect = value ? -1f : 1f;
    }
    public int Layer
    {
        get => projectorObject.Layer;
        set => projectorObject.Layer = value;
    }
    public bool Enabled
    {
        get => projectorObject.Active;
        set => projectorObject.SetActive(value);
    }
    public int ProjectorIgnoreLayerMask
    {
        get => projector.IgnoredLayers;
        set => projector.IgnoredLayers = value;
    }

    /// <summary>The meshes that a bake draws on.</summary>
    [AllowNull]
    public MeshHolder[] Targets
    {
        get => Array.ConvertAll(targets, target => target.MeshFilter);
        set => ReplaceTargets(value);
    }

    /// <summary>
    /// Whether the truck lies under the middle of the picture, or under a point halfway to one of its corners.
    /// </summary>
    /// <param name="shell">A collider around the truck, without gaps.</param>
    public bool IsBefore(Collider shell)
    {
        Vector2 toCorner = 0.5f * scale * new Vector2(material.Values.GetFloat(SHADER_PROP_ASPECT), 1f);
        foreach (
            Vector2 place in (ReadOnlySpan<Vector2>)
                [new(0f, 0f), new(-1f, -1f), new(-1f, 1f), new(1f, -1f), new(1f, 1f)]
        )
            if (shell.Raycast(new Ray(transform.Point(new Vector3(place * toCorner, 0f)), Forward), Reach, out _))
                return true;
        return false;
    }

    public void RefreshScale()
    {
        projector.HalfHeight = orthographicSize;
        material.Values.SetFloat(SHADER_PROP_SCALE, scale / orthographicSize);
    }

    public void RefreshForward() => material.Values.SetVector(SHADER_PROP_FORWARD, new Vector4(Forward, 0f));

    public void RefreshNormal() => material.Keywords.Set("USE_NORMAL_TEXTURE", Normal != null);

    public void RefreshUVMask() => material.Keywords.Set("USE_UV_MASK", UVMask != null);

    public void RefreshAspect(Texture texture) =>
        material.Values.SetFloat(SHADER_PROP_ASPECT, (float)texture.Width / texture.Height);

    public void DisableColorModes()
    {
        foreach (string keyword in modeKeywords)
            material.Keywords.Set(keyword, false);
    }

    public void ReplaceTargets(MeshHolder[]? meshes) =>
        targets = Array.ConvertAll(meshes ?? [], mesh => new MeshTarget(mesh));

    /// <summary>Lays the decal over what the texture holds already.</summary>
    public void Blit(RenderTexture destination)
    {
        BeforeRenderToBuffer(destination);
        try
        {
            RenderToBuffer();
        }
        finally
        {
            AfterRenderToBuffer();
        }
    }

    public void BeforeRenderToBuffer(RenderTexture destination)
    {
        this.destination = destination;
        material.Keywords.Set(RENDER_TO_TEXTURE_MODE, true);
        material.Values.SetFloat(SHADER_PROP_CULL_MODE, 0f); // in a texture, triangles lie either way round
    }

    /// <summary>Draws on the targets one by one, without a camera, so they may be inactive and on any layer.</summary>
    public void RenderToBuffer()
    {
        var halfPicture = new Vector2(scale * material.Values.GetFloat(SHADER_PROP_ASPECT), scale);
        using (Drawing.Into(destination!))
            foreach (MeshTarget target in targets)
                if (target.IsUnder(transform, halfPicture))
                    projector.Bake(target.MeshFilter);
    }

    public void AfterRenderToBuffer()
    {
        destination = null;
        material.Values.SetFloat(SHADER_PROP_CULL_MODE, 2f);
        material.Keywords.Set(RENDER_TO_TEXTURE_MODE, false);
    }

    public void DuplicateValuesFromTarget(DecalProjector other)
    {
        Scale = other.scale;
        Position = other.Position;
        Rotation = other.Rotation;
        if (other.Decal is { } picture)
            Decal = picture;
        Targets = other.Targets;
        ProjectorIgnoreLayerMask = other.ProjectorIgnoreLayerMask;
        Flip = other.Flip;
        Normal = other.Normal;
        Color = other.Color;
        Outline = other.Outline;
        Brightness = other.Brightness;
        ColorMode = other.ColorMode;
        UVMask = other.UVMask;
    }

    public void Destroy()
    {
        EngineObject.Destroy(projectorObject);
        EngineObject.Destroy(material);
    }

    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"[DecalProjector] | Scale: {Scale} | Flip: {Flip} | Position: {Position} | Rotation: {Rotation} | Color: {Color} | ColorMode: {ColorMode}"
                + $" | Outline: {Outline} | Brightness: {Brightness}"
        );

    /// <summary>A mesh as it was when the projector took it.</summary>
    public class MeshTarget(MeshHolder meshFilter)
    {
        public MeshHolder MeshFilter { get; } = meshFilter;
        public Mesh? Mesh { get; } = meshFilter.SharedMesh;
        public Bounds Bounds { get; } = meshFilter.SharedMesh?.Bounds ?? default;
        public SceneObject GameObject { get; } = meshFilter.SceneObject;
        public int Layer { get; } = meshFilter.SceneObject.Layer;

        /// <summary>Whether the picture may reach this mesh. Most decals are small, and miss most panels.</summary>
        internal bool IsUnder(Placement projector, Vector2 halfPicture)
        {
            if (Mesh == null || GameObject == null)
                return false;
            Bounds seen = Bounds.Transformed(GameObject.Placement.ToWorld * projector.ToLocal);
            return MathF.Abs(seen.Center.X) <= seen.Size.X / 2f + halfPicture.X
                && MathF.Abs(seen.Center.Y) <= seen.Size.Y / 2f + halfPicture.Y;
        }
    }
}
