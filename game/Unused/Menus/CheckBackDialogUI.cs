/*
 * Holds the message and the back button that CheckBackDialog uses.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class CheckBackDialogUI : UI
{
    public UiButton backButton = null!;
    public UiText message = null!;
}
