/*
 * Adds a select button to StoreListMenuUI, null until it is assigned.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DecalCategoryUI : StoreListMenuUI
{
    public UiButton selectButton = null!;
}
