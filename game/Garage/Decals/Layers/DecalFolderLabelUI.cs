/*
 * Holds the label, text and picture of a folder, with the picture's fitter.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DecalFolderLabelUI : UI
{
    public RectPlacement label = null!;
    public UiText labelText = null!;
    public UiPicture image = null!;
    public AspectFitter aspectFitter = null!;
}
