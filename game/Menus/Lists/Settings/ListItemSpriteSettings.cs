using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// An entry whose picture is a sprite. Names are looked up among the packaged assets, never joined to a folder.
/// </summary>
public class ListItemSpriteSettings(
    string iconName,
    LanguageKey displayKey,
    DisplayState displayState,
    ICompatibilityRestriction? restriction,
    IStoreViewable viewable,
    object? payload
) : ListItemSettings(displayKey, displayState, restriction, viewable, payload)
{
    protected string IconName => iconName;

    public virtual Sprite? LoadSprite() => Assets.Load<Sprite>(iconName);
}
