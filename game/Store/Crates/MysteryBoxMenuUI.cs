/*
 * Holds the parts of the box screen that MysteryBoxMenuTemplate.Build assigns; the boxes aren't
 * among them, because MysteryBoxMenu adds them to the board afterwards and keeps them itself.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class MysteryBoxMenuUI : UI
{
    public RectPlacement board = null!;
    public Sunburst sunburst = null!;
    public UiGroup prizeTexts = null!;
    public UiText title = null!,
        note = null!,
        tier = null!,
        prizeName = null!,
        bottomText = null!;
    public BackButton backButton = null!;
    public ButtonExtended nextCrateButton = null!,
        actionButton = null!;

    /// <summary>Goes back, where there is nothing else to do.</summary>
    public ButtonExtended continueButton = null!;
}
