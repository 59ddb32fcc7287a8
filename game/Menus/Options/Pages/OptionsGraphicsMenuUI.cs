/*
 * Adds the scroll list and two buttons to the setting rows.
 */
using JUXFramework;

namespace FOZ;

public class OptionsGraphicsMenuUI : OptionsPageUI
{
    public ScrollRectSnap scroll = null!;
    public OptionsMenuRowButton restoreDefaults = null!,
        benchmark = null!;
}
