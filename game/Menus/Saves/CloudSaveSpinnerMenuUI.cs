/*
 * Adds a text to the spinner's screen, which CloudSaveSpinnerTemplate.Build assigns.
 */
using EngineLayer;

namespace FOZ;

public class CloudSaveSpinnerMenuUI : SpinnerMenuUI
{
    public UiText SpinnerText = null!;
}
