using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>An entry whose picture is one sprite of a sheet.</summary>
public class ListItemAtlasSpriteSettings(
    string iconName,
    string atlasPath,
    LanguageKey displayKey,
    DisplayState displayState,
    ICompatibilityRestriction? restriction,
    IStoreViewable viewable,
    object? payload
) : ListItemSpriteSettings(iconName, displayKey, displayState, restriction, viewable, payload)
{
    public override Sprite? LoadSprite() => SpriteAtlas.FromResource(atlasPath)[IconName];
}
