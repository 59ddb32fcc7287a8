/*
 * Holds the title, the texts of three steps and the two buttons, which VideoReportHowToTemplate
 * assigns and VideoReportHowToMenu fills.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class VideoReportHowToMenuUI : UI
{
    public UiText menuTitle = null!;
    public UiText step1Title = null!,
        step2Title = null!,
        step3Title = null!;
    public UiText step1TipText = null!,
        step2TipText = null!,
        step3TipText = null!;
    public UiButton accept = null!,
        cancel = null!;
}
