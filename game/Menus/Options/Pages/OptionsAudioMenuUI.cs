using EngineLayer;
using JUXFramework;

namespace FOZ;

public class OptionsAudioMenuUI : UI
{
    public UiText title = null!;
    public OptionsMenuTrackSelection trackSelection = null!;
    public OptionsMenuRowSlider sound = null!, music = null!;
    public OptionsMenuRowToggle mute = null!;
}
