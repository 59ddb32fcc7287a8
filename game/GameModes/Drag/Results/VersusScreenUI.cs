/*
 * Holds the widgets that VersusTemplate builds and VersusScreen fills; the null placeholders rely
 * on the template assigning each.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class VersusScreenUI : UI
{
    public UiText qualifierTitle = null!,
        winnerText = null!,
        loserText = null!,
        vsText = null!;
    public DragSplitsInfoUI winner = null!,
        loser = null!;
    public UiImage stageIcon = null!;
    public ButtonExtended nextButton = null!;
}
