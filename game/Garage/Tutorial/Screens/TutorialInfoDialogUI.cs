using EngineLayer;
using JUXFramework;

namespace FOZ;

public class TutorialInfoDialogUI : UI
{
    public UiText messageText = null!, continueText = null!;

    /// <summary>The room that is positioned, and the panel in it, which is only as tall as its text.</summary>
    public RectPlacement messageBox = null!, panel = null!;

    public UiButton continueButtonArea = null!, continueButton = null!;
}
