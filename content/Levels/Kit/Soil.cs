using System;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>What the ground of a venue is made of.</summary>
/// <param name="Packed">The colour of the track, which must stand out from the rest at a glance.</param>
/// <param name="Slope">The colour of slopes that are too steep for dirt to lie on.</param>
public sealed record Soil(Color Packed, Color Loose, Color Slope, Color Mud)
{
    public Color Grass { get; init; } = Color.Hex(0x516136);
    public Color DryGrass { get; init; } = Color.Hex(0x7C7348);
    public Color Stain { get; init; } = Color.Hex(0x302A26);

    public Color DeepWater { get; init; } = Color.Hex(0x303F32);
    public Color ShallowWater { get; init; } = Color.Hex(0x6F5D48);

    /// <summary>
    /// The colour of foam: white with a tint of the water, but brown where the water is muddy down to its bottom.
    /// </summary>
    public Color Foam =>
        DeepWater.r > DeepWater.b
            ? Color.Lerp(ShallowWater, Color.White, 0.2f)
            : Color.Lerp(DeepWater, Color.White, 0.68f);

    /// <summary>Whether reeds grow round its ponds, with midges over them.</summary>
    public bool HasReeds { get; init; }

    /// <summary>The material, one of <see cref="GroundGrain.Kinds"/>; null for earth.</summary>
    public string? Grain { get; init; }

    /// <summary>The roughness: 1 for swept ground, 2 for ploughed.</summary>
    public float Relief { get; init; } = 1.7f;

    /// <summary>The wetness, from 0 for dust to 1 just after rain.</summary>
    public float Wetness { get; init; }

    /// <summary>The share of the hollows in which the last rain still stands, from 0 to 1.</summary>
    public float Puddles { get; init; }

    /// <summary>The share of the light that tyre marks swallow.</summary>
    public float Rubber { get; init; } = 0.6f;

    /// <summary>The depth of ruts, in metres.</summary>
    public float RutDepth { get; init; } = 0.06f;

    /// <summary>How much wheels tear it up: about 0 for a salt crust, 1 for a field.</summary>
    internal float Softness => MathF.Max(0f, (RutDepth - 0.022f) / 0.038f);

    /// <summary>
    /// How much of it flies off spinning wheels. On concrete the ruts are in the earth that lies on it, and wheels give
    /// only smoke and dust.
    /// </summary>
    internal float Crumbles => Grain == "Concrete" ? 0f : MathF.Min(Softness, 1f);

    /// <summary>A material for ground with this tint over it.</summary>
    public Material Under(Texture tint)
    {
        tint.Wrap = TextureWrap.Clamp;
        var material = new Material("Game/Terrain/Standard 8 Channel") { MainTexture = tint };
        material.Values.SetVector("_PackedColor", Packed.Linear * GroundPictures.TintRange);
        material.Values.SetVector("_LooseColor", Loose.Linear * GroundPictures.TintRange);
        material.Values.SetVector("_SlopeColor", Slope.Linear * GroundPictures.TintRange);
        material.Values.SetVector("_MudColor", Mud.Linear * 0.7f);
        material.Values.SetFloat("_LooseInPicture", 1f);
        material.Values.SetFloat("_Relief", Relief);
        material.Values.SetFloat("_Wetness", Wetness);
        if (Grain is not null)
            material.Values.SetTexture("_GrainTex", LevelMaterials.Picture(GroundGrain.PathOf(Grain), anisotropy: 16));
        return material;
    }

    public void Dye(Material water, float glitter)
    {
        water.Values.SetFloat("_Glitter", glitter);
        water.Values.SetVector("_Color", DeepWater.Linear);
        water.Values.SetVector("_ShallowColor", ShallowWater.Linear);
        water.Values.SetVector("_FoamColor", Foam.Linear);
    }
}
