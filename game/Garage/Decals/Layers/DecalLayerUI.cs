/*
 * Holds the parts of the layer screen that DecalLayerTemplate builds and DecalLayerMenu uses; the
 * two buttons that move a layer are inherited from DecalUI.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DecalLayerUI : DecalUI
{
    public BackButton backButton = null!;
    public ButtonExtended removeButton = null!,
        removeAllButton = null!,
        editButton = null!,
        leftButton = null!,
        rightButton = null!;
    public ScrollRectSnapTransition scroll = null!;
    public RectPlacement itemGroup = null!;

    /// <summary>Shows which of how many layers is selected.</summary>
    public UiText layer = null!;
}
