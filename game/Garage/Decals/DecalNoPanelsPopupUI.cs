/*
 * Holds the parts that DecalNoPanelsTemplate builds and DecalNoPanelsPopup fills.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DecalNoPanelsPopupUI : UI
{
    public UiText message = null!;
    public BackButton back = null!;
}
