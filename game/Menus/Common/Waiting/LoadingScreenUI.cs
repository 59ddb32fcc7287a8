using EngineLayer;
using JUXFramework;

namespace FOZ;

public class LoadingScreenUI : LoadingScreenBaseUI
{
    /// <summary>The heading, and the tip itself.</summary>
    public UiText tipText = null!,
        tip = null!;
    public UiPicture backgroundImage = null!;
    public ProgressBarMasked loadingBar = null!;
}
