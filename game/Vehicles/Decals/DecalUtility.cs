using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Bakes decals into the texture of a truck's panels.</summary>
public static class DecalUtility
{
    /// <summary>A switch for all projectors: decals fade where a surface turns away from them.</summary>
    public const string AngleCutoffKeyword = "DECAL_ANGLE_CUTOFF_ON";

    private static readonly int decalIsBaked = Shader.IdOf("_DecalIsBaked");

    /// <summary>Draws all decals, the lowest first. One whose picture is missing is left out.</summary>
    public static void BuildTexture(
        Placement anchor,
        DecalCollectionData? decalCollection,
        string truckDecalNormalMap,
        MeshHolder[] meshes,
        RenderTexture destination
    )
    {
        DecalProjector projector = CreateProjector(meshes);
        projector.Enabled = false; // it must not show in this frame
        bool hadCutoff = Shader.GlobalKeywords.IsOn(AngleCutoffKeyword);
        try
        {
            using (Drawing.Into(destination))
                Drawing.Clear(new Color(1f, 1f, 1f, 0f));
            projector.Normal = GetTruckDecalNormalMap(truckDecalNormalMap);
            foreach (DecalPlacement decal in decalCollection?.Decals ?? [])
                Bake(projector, decal, anchor, destination);
            destination.RefreshMipmaps();
        }
        finally
        {
            Shader.GlobalKeywords.Set(AngleCutoffKeyword, hadCutoff);
            EngineLog.Note("Decal Collection released");
            decalCollection?.ReleaseResources();
            projector.Destroy();
        }
    }

    public static DecalProjector CreateProjector(MeshHolder[]? meshes) => new("Decal Projector") { Targets = meshes };

    public static void SetupProjectorForDecal(
        DecalProjector projector,
        DecalPlacement decal,
        Texture decalTexture,
        Placement anchor
    )
    {
        projector.Scale = decal.DecalScale;
        projector.Flip = decal.IsFlipped;
        projector.Position = decal.GetWorldProjectorPosition(anchor);
        projector.Rotation = decal.GetWorldProjectorRotation(anchor);
        projector.Color = decal.Color;
        projector.ColorMode = decal.ProjectorColorMode;
        projector.Outline = decal.DecalOutline;
        projector.Brightness = decal.DecalBrightness;
        projector.Decal = decalTexture;
    }

    /// <summary>Moves a projector that is set up for a decal to the other side of the truck, mirrored.</summary>
    public static void MirrorProjector(DecalProjector projector, DecalPlacement decal, Placement anchor)
    {
        projector.Position = decal.GetReflectedWorldProjectorPosition(anchor);
        projector.Rotation = decal.GetReflectedWorldProjectorRotation(anchor);
        if (!decal.Info.DontFlipOnMirror)
            projector.Flip = !projector.Flip;
    }

    public static Texture? GetTruckDecalNormalMap(string? name) =>
        string.IsNullOrEmpty(name) ? null : Assets.LoadAsset<Texture>(GameAssetBundles.Decals, name);

    /// <summary>An empty texture to bake into.</summary>
    public static RenderTexture CreateTexture(int resolution, string name) =>
        new(resolution, resolution, Platform.Current.AlphaRenderTextureFormat, mipmaps: true)
        {
            Name = name,
            Anisotropy = 4,
        };

    /// <summary>Shows a baked texture on a panel, in place of any livery that its material has.</summary>
    /// <param name="block">A buffer to work in.</param>
    public static void Apply(Texture baked, MeshRenderer renderer, RendererValues block)
    {
        renderer.GetValues(block);
        block.SetTexture(Vehicle.SHADER_PROP_DECAL, baked);
        block.SetFloat(decalIsBaked, 1f);
        renderer.SetValues(block);
    }

    private static void Bake(
        DecalProjector projector,
        DecalPlacement decal,
        Placement anchor,
        RenderTexture destination
    )
    {
        Texture? picture = decal.GetDecalTexture();
        if (picture == null)
        {
            EngineLog.Warning(
                $"The decal {decal.Info.Id} is left out: its picture \"{decal.Info.Source}\" is missing."
            );
            return;
        }

        // The cutoff that applied when the decal was placed, whichever view is open now.
        Shader.GlobalKeywords.Set(AngleCutoffKeyword, !decal.IsOrthographic);
        SetupProjectorForDecal(projector, decal, picture, anchor);
        projector.Blit(destination);
        if (!decal.IsMirrored)
            return;
        MirrorProjector(projector, decal, anchor);
        projector.Blit(destination);
    }
}
