/*
 * Holds the picture and the two buttons that ImageConfirmDialog uses.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class ImageConfirmDialogUI : UI
{
    public UiButton noButton = null!,
        yesButton = null!;
    public UiImage picture = null!;
}
