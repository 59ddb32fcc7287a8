namespace FOZ;

public interface IGarageMenus
{
    /// <param name="hideDisabled">Takes away at once what is not asked for; else it is dimmed, or slides out.</param>
    /// <param name="storeState">Makes this what <see cref="ResetPreviousMenuState"/> goes back to.</param>
    void ShowMenuButtons(GarageMenu menus, bool hideDisabled, bool storeState);

    void ResetPreviousMenuState();
}
