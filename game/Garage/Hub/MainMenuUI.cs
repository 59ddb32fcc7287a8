/*
 * Carries the home screen's buttons from the template that builds them to MainMenu. Each is null
 * until Build has assigned it.
 */
using JUXFramework;

namespace FOZ;

public class MainMenuUI : UI
{
    public ButtonExtended UpgradesButton { get; internal set; } = null!;
    public ButtonExtended BuyTruckButton { get; internal set; } = null!;
    public ButtonExtended CareerButton { get; internal set; } = null!;
    public ButtonExtended SingleEventButton { get; internal set; } = null!;
    public ButtonExtended GalleryButton { get; internal set; } = null!;
    public BackButton ExitButton { get; internal set; } = null!;
}
