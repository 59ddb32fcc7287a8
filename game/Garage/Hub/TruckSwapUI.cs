/*
 * Holds the two arrow buttons, which are null until TruckSwapTemplate.Build assigns them.
 */
using JUXFramework;

namespace FOZ;

public class TruckSwapUI : UI
{
    public ButtonExtended leftButton = null!;
    public ButtonExtended rightButton = null!;
}
