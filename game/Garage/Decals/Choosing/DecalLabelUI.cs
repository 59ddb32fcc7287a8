using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DecalLabelUI : UI
{
    /// <summary>The first is also where a folder has its name.</summary>
    public UiText ownedText = null!, priceText = null!;

    public UiPicture decalTexture = null!;
    public AspectFitter aspectFitter = null!;
    public ButtonExtended button = null!;
}
