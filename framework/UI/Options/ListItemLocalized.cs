using EngineLayer;

namespace JUXFramework;

/// <summary>A value whose name follows the player's language.</summary>
public class ListItemLocalized(LanguageKey itemName, int listIndex, ILocalizer localizer) : ListItem("", listIndex)
{
    public override void Set(UiText field) => localizer.Set(field, itemName);
}
