/*
 * Holds the layer buttons that DecalMenu<T> needs on its screens.
 */
using JUXFramework;

namespace FOZ;

public class DecalUI : UI
{
    public ButtonExtended layerDownButton = null!,
        layerUpButton = null!;
}
