/*
 * Carries three buttons and a text, null until something assigns them.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class BenchmarkResultsUI : UI
{
    public UiButton applyButton = null!,
        changeButton = null!,
        discardButton = null!;
    public UiText reportText = null!;
}
