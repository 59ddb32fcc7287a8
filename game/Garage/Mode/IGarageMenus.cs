namespace FOZ;

public interface IGarageMenus
{
    /// <param name="hideDisabled">
    /// Whether menus that are not asked for disappear at once. Otherwise they are dimmed, or slide out.
    /// </param>
    /// <param name="storeState">Whether <see cref="ResetPreviousMenuState"/> goes back to these menus.</param>
    void ShowMenuButtons(GarageMenu menus, bool hideDisabled, bool storeState);

    void ResetPreviousMenuState();
}
