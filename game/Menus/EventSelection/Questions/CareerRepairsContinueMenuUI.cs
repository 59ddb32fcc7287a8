/*
 * Holds the three buttons, filled in by CareerRepairsMenuTemplate before the menu wires them.
 */
using JUXFramework;

namespace FOZ;

public sealed class CareerRepairsContinueMenuUI : UI
{
    public BackButton leaveButton = null!;
    public ButtonExtended repairsButton = null!,
        continueButton = null!;

    public BackButton LeaveButton => leaveButton;
    public ButtonExtended RepairsButton => repairsButton;
    public ButtonExtended ContinueButton => continueButton;
}
