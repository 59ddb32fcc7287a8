/*
 * Carries the parts of the gallery screen from PhotoGalleryTemplate, which assigns them in Build,
 * to PhotoGallery, which fills and wires them.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class PhotoGalleryUI : UI
{
    public RectPlacement icons = null!,
        viewer = null!,
        selectHint = null!;
    public UiText note = null!;
    public UiPicture picture = null!;
    public ButtonExtended[] frameButtons = [];
    public ButtonExtended uploadButton = null!;
    public BackButton backButton = null!;
}
