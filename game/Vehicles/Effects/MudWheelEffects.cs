/*
 * Holds the chunks, spray and dust of one wheel and writes its mud and wetness into the materials
 * of tyre and rim. Create makes the effects from a template and ties them to the visual wheel.
 * UpdateMudCoverage only stores values, and OnFrame writes them a few times a second, while
 * ForceUpdateMaterials writes them at once. After the visual wheel is exchanged, UpdateVisualWheel
 * must be called to collect its renderers anew.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Holds what one wheel throws up, and shows its mud and wetness on tyre and rim.</summary>
public class MudWheelEffects : Entity
{
    /// <summary>
    /// Gives a gap of at least 1/6 of a second, about 0.17, between two writes.
    /// </summary>
    public const int MATERIAL_UPDATES_PER_SECOND = 6;

    private static readonly int SHADER_PROP_WETNESS = Shader.IdOf("_Wetness"),
        SHADER_PROP_MUD_COVERAGE = Shader.IdOf("_MudCoverage");

    public float Wetness,
        MudCoverage;

    [Stored]
    internal ParticleEntity mudParticleChunk = null!,
        mudSpray = null!,
        dust = null!;

    private MeshRenderer[] tyreWheelRenderers = [];
    /// <summary>
    /// Values waiting for the next write, and the time of the last one.
    /// </summary>
    private float nextMudCoverage,
        nextWetness,
        lastWriteTime;
    /// <summary>
    /// When set, OnFrame writes nothing and the look changes only through ForceUpdateMaterials.
    /// </summary>
    private bool isKinematic;

    public ParticleEntity MudParticleChunk => mudParticleChunk;
    public ParticleEntity MudSpray => mudSpray;
    public ParticleEntity Dust => dust;
    public RendererValues PropertyBlock { get; set; } = new();

    /// <summary>
    /// Level 1, for example, gives WheelBase_LOD1.
    /// </summary>
    public static string TemplateAt(int particleLod) =>
        string.Create(CultureInfo.InvariantCulture, $"WheelBase_LOD{particleLod}");

    public static Template? LoadWheelBaseResource(int particleLod) => Assets.Load<Template>(TemplateAt(particleLod));

    public static MudWheelEffects Create(
        Placement visualWheel,
        Placement parent,
        int particleLod,
        int wheelIndex,
        bool isKinematic
    )
    {
        ArgumentNullException.ThrowIfNull(visualWheel);
        ArgumentNullException.ThrowIfNull(parent);
        // A level without a template is reported as a wrong argument, before anything is made.
        var template = LoadWheelBaseResource(particleLod)
            ?? throw new ArgumentOutOfRangeException(
                nameof(particleLod),
                particleLod,
                "There are no wheel effects for this level of detail."
            );
        var effects = template.Make(parent).GetComponent<MudWheelEffects>()!;
        effects.mudParticleChunk.Setup();
        effects.mudSpray.Setup();
        effects.dust.Setup();
        effects.Placement.LocalPosition = Vector3.Zero;
        // Wheels 0 and 3 are turned half round, the other two not at all.
        effects.Placement.LocalRotation = Rotations.Euler(0f, wheelIndex is 0 or 3 ? -180f : 0f, 0f);
        effects.isKinematic = isKinematic;
        effects.UpdateVisualWheel(visualWheel);
        return effects;
    }

    public void UpdateVisualWheel(Placement? visualWheel)
    {
        // Without a visual wheel the effects are switched off and the list of renderers is
        // emptied.
        Enabled = visualWheel != null;
        // Inactive renderers are included, so that they carry the mud when they are shown later;
        // those on the shadow layer are left out.
        tyreWheelRenderers =
            visualWheel == null
                ? []
                :
                [
                    .. visualWheel
                        .SceneObject.GetComponentsInChildren<MeshRenderer>(includeInactive: true)
                        .Where(renderer => renderer.SceneObject.Layer != GameLayers.ShadowLayer),
                ];
    }

    /// <summary>Sets mud and wetness, which show when the materials are written next.</summary>
    public void UpdateMudCoverage(float mudCoverage, float wetness) =>
        (nextMudCoverage, nextWetness) = (mudCoverage, wetness);

    public void ForceUpdateMaterials()
    {
        foreach (var renderer in tyreWheelRenderers)
        {
            if (renderer == null)
                return;
            // Reading the renderer's values first keeps its other properties when the block is
            // written back.
            renderer.GetValues(PropertyBlock);
            PropertyBlock.SetFloat(SHADER_PROP_WETNESS, nextWetness);
            PropertyBlock.SetFloat(SHADER_PROP_MUD_COVERAGE, nextMudCoverage);
            renderer.SetValues(PropertyBlock);
        }
    }

    public void Disable() => Enabled = false;

    protected override void OnFrame()
    {
        // The time is noted only when a write happens, so skipped frames do not push the next
        // write back.
        if (isKinematic || Clock.Time - lastWriteTime < 1f / MATERIAL_UPDATES_PER_SECOND)
            return;
        lastWriteTime = Clock.Time;
        ForceUpdateMaterials();
    }

    protected override void OnDisabled()
    {
        // A wheel that is switched off must not go on throwing up dirt, so all three emissions go
        // to zero.
        foreach (var particles in (ReadOnlySpan<ParticleEntity>)[mudParticleChunk, mudSpray, dust])
            if (particles != null)
                particles.SetEmission(0f);
    }
}
