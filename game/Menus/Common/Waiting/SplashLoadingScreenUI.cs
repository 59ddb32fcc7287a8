/*
 * Holds the parts whose text and alpha SplashLoadingScreen changes.
 */
using EngineLayer;

namespace FOZ;

public class SplashLoadingScreenUI : LoadingScreenBaseUI
{
    public UiText percentage = null!;
    public UiImage wheel = null!,
        logo = null!;
}
