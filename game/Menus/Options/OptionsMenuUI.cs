using EngineLayer;
using JUXFramework;

namespace FOZ;

public class OptionsMenuUI : UI
{
    public UiButton backButton = null!;
    public ButtonToggle generalButton = null!,
        controlsButton = null!,
        graphicsButton = null!,
        audioButton = null!;
    public BackButton doneButton = null!;

    /// <summary>
    /// The group of the tabs. Its object is the row that holds them and the two buttons that turn them.
    /// </summary>
    public ButtonToggleGroup controllerGroup = null!;
    public UiButton previousTab = null!,
        nextTab = null!;
}
