/*
 * Adds one select button to a store list menu's UI.
 */
using EngineLayer;

namespace FOZ;

public class DecalCategoryUI : StoreListMenuUI
{
    public UiButton selectButton = null!;
}
