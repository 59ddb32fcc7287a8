/*
 * Keeps a decal both as data and as a placement, whichever of the two it was made from. The
 * textures come from the placement, so both kinds of entry draw their pictures the same way.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A decal to be bought, or one that is on the truck.</summary>
public class DecalListItemSettings : ListItemSettings
{
    public DecalListItemSettings(
        DecalData decal,
        LanguageKey? displayKey,
        DisplayState displayState,
        ICompatibilityRestriction? restriction,
        object? payload
    )
        : base(displayKey, displayState, restriction, decal.Info, payload) =>
        (Decal, DecalPlacement) = (decal, decal.Create());

    /// <summary>
    /// Keeps the given placement itself, not a new one. The data is rebuilt from its info, with a
    /// text placement giving DecalTextData so that the kind isn't lost.
    /// </summary>
    public DecalListItemSettings(
        DecalPlacement decal,
        LanguageKey? displayKey,
        DisplayState displayState,
        ICompatibilityRestriction? restriction,
        object? payload
    )
        : base(displayKey, displayState, restriction, decal.Info, payload) =>
        (Decal, DecalPlacement) = (
            decal is DecalTextPlacement ? new DecalTextData(decal.Info) : new DecalData(decal.Info),
            decal
        );

    public DecalData Decal { get; }

    public DecalPlacement DecalPlacement { get; }

    public Texture? GetDecalTexture() => DecalPlacement.GetDecalTexture();

    public Texture? GetIconTexture() => DecalPlacement.GetIconTexture();
}
