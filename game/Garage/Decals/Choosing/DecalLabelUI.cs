using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DecalLabelUI : UI
{
    /// <summary>The first also shows the name of a folder.</summary>
    public UiText ownedText = null!,
        priceText = null!;

    public UiPicture decalTexture = null!;
    public AspectFitter aspectFitter = null!;
    public ButtonExtended button = null!;
}
