/*
 * Carries the parts of the achievements screen from AchievementsMenuTemplate to AchievementsMenu.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class AchievementsMenuUI : UI
{
    public BackButton backButton = null!;
    public UiText count = null!;
    public RectPlacement list = null!;
}
