/*
 * Holds the widgets of the leaderboard screen, which LeaderboardMenuTemplate assigns in Build and
 * LeaderboardMenu reads and changes.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class LeaderboardMenuUI : UI
{
    /// <summary>
    /// The null! only quiets the compiler; a field read before it is assigned is null.
    /// </summary>
    public BackButton backButton = null!;
    public ButtonExtended leftButton = null!,
        rightButton = null!,
        pageUpButton = null!,
        pageDownButton = null!;
    public ButtonExtended refreshButton = null!,
        friendsButton = null!;
    public UiText title = null!,
        note = null!,
        parkName = null!,
        message = null!,
        loadingTooltip = null!;
    public UiImage parkPicture = null!;
    public RectPlacement entries = null!,
        loading = null!;
    public Row[] rows = [];

    public sealed record Row(RectPlacement Rect, UiImage Trophy, UiText Rank, UiText Name, UiText Score);
}
