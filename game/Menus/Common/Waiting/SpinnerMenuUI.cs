/*
 * Holds the spinner that menus derived from SpinnerMenu show.
 */
using JUXFramework;

namespace FOZ;

public class SpinnerMenuUI : UI
{
    public UISpinner spinner = null!;
}
