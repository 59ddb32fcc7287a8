using EngineLayer;
using JUXFramework;

namespace FOZ;

public class TutorialInfoDialogUI : UI
{
    public UiText messageText = null!,
        continueText = null!;

    /// <summary>The area that is positioned, and the panel in it, which is only as tall as its text.</summary>
    public RectPlacement messageBox = null!,
        panel = null!;

    /// <summary>The panel's two layouts, only one of which is on.</summary>
    public LayoutColumn column = null!;
    public LayoutRow row = null!;
    public RectPlacement answers = null!;

    public UiButton continueButtonArea = null!,
        continueButton = null!;

    /// <summary>
    /// Puts the button beside the text. At the foot of the screen there is little room, but a wide one.
    /// </summary>
    public void LieFlat()
    {
        (column.Enabled, row.Enabled) = (false, true);
        panel.SetSizeAlong(0, 1660f);
        messageText.Rect.Sized(0f, 0f, grows: true);
        messageText.Align = TextAlign.Left;
        answers.Sized(340f, 0f);
    }
}
