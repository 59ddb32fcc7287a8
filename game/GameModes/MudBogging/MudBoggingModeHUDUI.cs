using EngineLayer;
using JUXFramework;

namespace FOZ;

public class MudBoggingModeHUDUI : ScoreRankedEventHUDUI
{
    public TrickColorSwatch defaultColors = new()
    {
        backgroundColor = ThemeColors.Accent,
        textColor = ThemeColors.TextOnAccent,
    };
    public TrickColorSwatch penaltyColors = new() { backgroundColor = ThemeColors.Bad, textColor = ThemeColors.Text };
    public Graphic statusSplash = null!;
    public SceneObject penaltySplash = null!;
    public UVTimer penaltyTime = null!;

    public struct TrickColorSwatch
    {
        public Color backgroundColor,
            textColor;
    }
}
