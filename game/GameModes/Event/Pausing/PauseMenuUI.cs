/*
 * Holds the pause screen's widgets, which are null until PauseMenuTemplate.Build assigns them and
 * PauseMenu uses them.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class PauseMenuUI : UI
{
    public UiText title = null!;
    public ButtonExtended resumeRun = null!,
        retryRun = null!,
        endRun = null!,
        options = null!,
        mainMenu = null!;
    public ButtonExtended provideFeedback = null!,
        openGallery = null!;
}
