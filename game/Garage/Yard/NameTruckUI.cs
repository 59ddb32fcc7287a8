/*
 * Holds the controls of the naming dialog, which NameTruckTemplate assigns and NameTruck uses.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class NameTruckUI : UI
{
    public UiText message = null!;
    public UiText defaultMessage = null!;
    public AdvancedTextField inputField = null!;
    public RectPlacement redBackground = null!;
    public ButtonExtended doneButton = null!;
}
