using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DecalBuyUI : DecalUI
{
    public BackButton cancelButton = null!;
    public ButtonExtended buyButton = null!,
        colourButton = null!;
    public UiText price = null!;
    public RectPlacement priceHolder = null!,
        menuLayout = null!;

    /// <summary>
    /// The tools that decide what a drag does. The two for rotating share one place, and one of their holders is shown.
    /// </summary>
    public ButtonToggle cameraButton = null!,
        moveButton = null!,
        rotateButton = null!,
        rotateSteppedButton = null!,
        scaleButton = null!;

    public SceneObject rotateHolder = null!,
        rotateSteppedHolder = null!;
    public DirectionalImageButton cameraAlignButton = null!;
    public ButtonToggle flipButton = null!,
        mirrorButton = null!;

    /// <summary>How the chosen tool is used, and where among the others the decal lies.</summary>
    public UiText hint = null!,
        layer = null!;
}
