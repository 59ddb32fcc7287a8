using EngineLayer;
using JUXFramework;

namespace FOZ;

public class OptionsMenuUI : UI
{
    public UiButton backButton = null!;
    public ButtonToggle generalButton = null!, controlsButton = null!, graphicsButton = null!, audioButton = null!;
    public BackButton doneButton = null!;

    /// <summary>On the row that holds the tabs and the two buttons that turn them.</summary>
    public ButtonToggleGroup controllerGroup = null!;
    public UiButton previousTab = null!, nextTab = null!;
}
