/*
 * Holds the subtitle text, which other classes read through the property.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class SubtitlesUI : UI
{
    public UiText subtitleText = null!;

    public UiText SubtitleText => subtitleText;
}
