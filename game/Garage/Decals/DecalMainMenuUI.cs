/*
 * Holds the parts that DecalMainMenuTemplate builds and DecalMainMenu fills.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DecalMainMenuUI : UI
{
    public BackButton backButton = null!;
    public ButtonExtended editButton = null!,
        addButton = null!;
    public UiText count = null!;
}
