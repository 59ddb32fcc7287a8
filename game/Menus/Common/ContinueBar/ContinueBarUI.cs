/*
 * Holds the button and the text that a continue bar works with.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class ContinueBarUI : UI
{
    public ButtonExtended continueButton = null!;
    public UiText continueText = null!;
}
