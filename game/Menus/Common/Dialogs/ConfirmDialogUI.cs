/*
 * Holds the parts of a confirm dialog that its code changes.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class ConfirmDialogUI : UI
{
    public UiButton noButton = null!;
    public ButtonExtended yesButton = null!;
    public RectPlacement bubble = null!;
    public UiText message = null!;
}
