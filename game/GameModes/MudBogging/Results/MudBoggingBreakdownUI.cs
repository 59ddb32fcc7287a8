/*
 * Holds the parts of the breakdown screen that MudBoggingBreakdownTemplate builds. The null! only
 * quiets the compiler: a field is null until Build has assigned it.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class MudBoggingBreakdownUI : UI
{
    public UiText titleText = null!;
    public UiImage levelLogo = null!,
        levelBackdrop = null!;

    /// <summary>Each lies in a group with its caption.</summary>
    public UiText gatesPassed = null!,
        polesSmashed = null!,
        timeTaken = null!,
        penaltyTime = null!,
        timeBonus = null!,
        totalScore = null!;
    public ButtonExtended skipButton = null!,
        nextButton = null!;
}
