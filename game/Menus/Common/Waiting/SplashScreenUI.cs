/*
 * Holds the logo and the fitter that keeps its shape.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class SplashScreenUI : UI
{
    public AspectFitter logoAspectFilter = null!;
    public UiImage logoGraphic = null!;
}
