/*
 * Holds the card's texts, images and buttons for TrackSelectorPopup. TrackSelectorTemplate fills
 * them in while it builds the screen, which must be done before the popup's constructor subscribes
 * to the buttons.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class TrackSelectorPopupUI : UI
{
    public UiText TrackText { get; internal set; } = null!;
    public UiText ArtistText { get; internal set; } = null!;
    public UiImage AlbumArt { get; internal set; } = null!;
    public ButtonExtended PausePlayButton { get; internal set; } = null!;
    public ButtonExtended NextTrackButton { get; internal set; } = null!;
    public ButtonExtended BackgroundButton { get; internal set; } = null!;
    public UiImage PlayButtonImage { get; internal set; } = null!;
    public UiImage StopButtonImage { get; internal set; } = null!;
}
