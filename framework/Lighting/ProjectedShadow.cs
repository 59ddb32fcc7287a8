/*
 * Renders the casters near a target into a texture and projects it along the light's direction.
 * Create stores the settings on a new scene object; OnCreated builds the camera, projector and
 * material, and OnStarted takes up the light and calls ApplyChanges, which sizes the texture and
 * passes the settings on. Camera and projector sit on the same object, so one move in Align keeps
 * both in step with the target, and OnLateFrame repeats it.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A shadow for one moving thing without shadow maps: a camera draws its outline as the light sees it, and a projector
/// throws that onto the ground. Changed properties take effect at the next <see cref="ApplyChanges"/>.
/// </summary>
public class ProjectedShadow : Component
{
    private const float TEXTURE_PADDING = 0.02f,
        PROJECTOR_SHADOW_DISTANCE = 50f;
    /// <summary>
    /// The camera draws into the middle 0.96 of the texture and leaves an empty rim of 0.02 on each
    /// side. With clamped wrapping, lookups beyond the texture repeat this rim instead of smearing
    /// the shadow outwards.
    /// </summary>
    private const float Inside = 1f - 2f * TEXTURE_PADDING,
        NearClip = 0.3f;

    private Placement? lightTransform,
        targetTransform;
    private SceneCamera projectorCamera = null!;
    private Projector projector = null!;
    private Material projectorMaterial = null!;
    private RenderTexture? shadowTexture;
    private Vector3 lightOffset;

    /// <summary>The layers that cast the shadow.</summary>
    public int CullingMask { get; set; }

    /// <summary>The layers that it doesn't fall on.</summary>
    public int IgnoreMask { get; set; }
    public ProjectedShadowMode Mode { get; set; }
    public int Resolution { get; set; } = 2048;

    /// <summary>Half the side of the square that the shadow covers.</summary>
    public float Distance { get; set; } = 50f;

    /// <summary><see cref="Distance"/> without the empty border of the texture.</summary>
    public float AdjustedDistance => Distance * Inside;

    public static ProjectedShadow Create(
        SceneObject? target,
        Placement? lightTransform,
        int resolution,
        float distance,
        int ignoreMask,
        int cullingMask,
        ProjectedShadowMode mode,
        bool dontDestroyOnLoad
    )
    {
        var shadow = new SceneObject("ProjectedShadow").AddComponent<ProjectedShadow>();
        shadow.targetTransform = target.Exists() ? target.Placement : null;
        // Stored without SetLightTransform; OnStarted passes it through there to derive the offset
        // and the shader's direction.
        shadow.lightTransform = lightTransform;
        (shadow.IgnoreMask, shadow.CullingMask) = (ignoreMask, cullingMask);
        shadow.Resolution = resolution;
        shadow.Distance = distance;
        shadow.Mode = mode;
        if (dontDestroyOnLoad)
            SceneList.Keep(shadow.SceneObject);
        return shadow;
    }

    /// <summary>
    /// A missing light is ignored, and the earlier one stays in use.
    /// </summary>
    public void SetLightTransform(Placement? light)
    {
        if (!light.Exists())
            return;
        lightTransform = light;
        // A quarter of 50 puts the object 12.5 units from the target, against the light's
        // direction, so the far plane lies 37.5 units beyond the target. The offset is worked out
        // only here, whereas Align reads the rotation anew.
        lightOffset = -light.Forward * (PROJECTOR_SHADOW_DISTANCE / 4f);
        projectorMaterial.Values.SetVector("_ProjectorDir", new Vector4(light.Forward, 0f));
        Align();
    }

    /// <summary>
    /// Null is accepted: Align then leaves the object where it is.
    /// </summary>
    public void SetTarget(Placement? target)
    {
        targetTransform = target;
        Align();
    }

    public void ApplyChanges()
    {
        // The texture comes first, because RebuildShaderSettings hands it to the material.
        RebuildTexture();
        RebuildShaderSettings();
        Align();
    }

    protected override void OnCreated()
    {
        projectorCamera = SceneObject.AddComponent<SceneCamera>();
        projectorCamera.Clear = CameraClear.Color;
        projectorCamera.ClearColor = Color.Clear;
        projectorCamera.IsOrthographic = true;
        projectorCamera.Aspect = 1f;
        (projectorCamera.Near, projectorCamera.Far) = (NearClip, PROJECTOR_SHADOW_DISTANCE);
        projectorCamera.Viewport = new Rect(TEXTURE_PADDING, TEXTURE_PADDING, Inside, Inside);
        projectorCamera.Samples = 1;
        projectorCamera.Order = -1; // before the cameras that show the shadow
        projectorCamera.ReplacementShader = Shader.Find("Hidden/Game/Shadow/Projected/Render");
        projectorCamera.Enabled = false; // until it has its picture

        projectorMaterial = new Material("Hidden/Game/Shadow/Projected/Projector");
        projector = SceneObject.AddComponent<Projector>();
        (projector.Near, projector.Far) = (NearClip, PROJECTOR_SHADOW_DISTANCE);
        projector.Material = projectorMaterial;
    }

    protected override void OnStarted()
    {
        // Without a light, the object's own rotation gives the direction.
        SetLightTransform(lightTransform.Exists() ? lightTransform : Placement);
        ApplyChanges();
    }

    protected override void OnLateFrame() => Align();

    protected override void OnDestroyed()
    {
        Destroy(shadowTexture);
        Destroy(projectorMaterial);
    }

    private void RebuildTexture()
    {
        // Only a changed resolution needs a new texture; other settings keep the current one.
        if (shadowTexture.Exists() && shadowTexture.Width == Resolution)
            return;
        Destroy(shadowTexture);
        shadowTexture = new RenderTexture(Resolution, Resolution, RenderTextureFormat.SingleChannel)
        {
            Name = "ProjectorShadowTexture",
            Wrap = TextureWrap.Clamp,
        };
        shadowTexture.Clear(Color.Clear);
        projectorCamera.Target = shadowTexture;
        projectorCamera.Enabled = true;
    }

    private void RebuildShaderSettings()
    {
        projectorMaterial.Values.SetTexture("_ShadowTex", shadowTexture);
        projectorMaterial.Values.SetFloat("_BlurAmount", 0.002f / Distance);
        projectorMaterial.Keywords.Set("USE_BLUR", Mode == ProjectedShadowMode.DistanceSoft);
        projectorMaterial.Keywords.Set("USE_DISTANCE", Mode == ProjectedShadowMode.Distance);
        projectorMaterial.Keywords.Set("USE_SIMPLE", Mode == ProjectedShadowMode.Simple);
        // This keyword is global, so the shadow that applied its settings last decides it for
        // every shader that reads it.
        Shader.GlobalKeywords.Set("SIMPLE_ON", Mode == ProjectedShadowMode.Simple);
        projector.HalfHeight = Distance;
        projector.IgnoredLayers = IgnoreMask;
        // Keeps the drawn and projected sizes equal: at Distance 50 the camera fits 48 units into
        // 0.96 of the half texture, which is the projector's scale of 50 units to the whole half.
        projectorCamera.HalfHeight = AdjustedDistance;
        projectorCamera.LayerMask = CullingMask;
    }

    private void Align()
    {
        if (targetTransform.Exists() && lightTransform.Exists())
            Placement.SetPose(targetTransform.Position + lightOffset, lightTransform.Rotation);
    }
}
