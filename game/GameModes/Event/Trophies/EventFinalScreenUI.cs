/*
 * Adds the venue's logo and picture to the shared trophy screen.
 */
using EngineLayer;

namespace FOZ;

public class EventFinalScreenUI : FinalScreenUI
{
    public UiImage levelLogo = null!,
        levelImage = null!;

    public UiImage LevelLogo => levelLogo;
    public UiImage LevelImage => levelImage;
}
