using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class OptionsAudioTemplate() : ScreenTemplate<OptionsAudioMenuUI>(OptionsAudioMenu.AssetPath)
{
    private const float PlayerTop = 790f;

    protected override int Order => OptionsLayout.PageOrder;

    protected override void Build(RectPlacement screen, OptionsAudioMenuUI ui)
    {
        ui.options = AudioSettings.Options.Build(screen.Page(out ui.title, reservedBelow: 480f).content);
        ui.trackSelection = Player(screen.Panel("Player").At(TextAlign.Top, 0f, PlayerTop, OptionsLayout.Width, 340f));
    }

    protected override void Fill(OptionsAudioMenuUI ui)
    {
        ui.trackSelection.trackText.Text = "Seven Foot Tyres";
        ui.trackSelection.artistText.Text = "The Lugnut Prophets";
        ui.trackSelection.albumText.Text = "Mud Hymns";
        ui.trackSelection.SetPausePlayState(playing: true);
    }

    private static OptionsMenuTrackSelection Player(RectPlacement panel)
    {
        var player = panel.SceneObject.AddComponent<OptionsMenuTrackSelection>();
        player.albumArt = panel.Image("Art").At(TextAlign.Left, 30f, 0f, 280f, 280f);
        player.trackText = panel.Heading("", 84f).At(TextAlign.TopLeft, 360f, 56f, 760f, 100f);
        player.artistText = panel.Label("", 48f).At(TextAlign.TopLeft, 356f, 166f, 760f, 60f);
        player.albumText = panel.Label("", 42f, color: ThemeColors.Quiet).At(TextAlign.TopLeft, 356f, 224f, 760f, 56f);

        var buttons = panel.Row("Buttons").At(TextAlign.Right, 50f, 0f, 420f, Theme.ButtonHeight).Aligned(TextAlign.Right);
        player.prevTrackButton = buttons.IconButton(Icon.Left);
        player.pausePlayButton = buttons.Pressable<ButtonExtended>("Play", out var look, ThemeColors.Key, hasStripes: false).Sized(140f, Theme.ButtonHeight);
        player.playButtonImage = look.AddContent(player.pausePlayButton.Rect.Icon(Icon.Play));
        player.stopButtonImage = look.AddContent(player.pausePlayButton.Rect.Icon(Icon.Pause));
        player.nextTrackButton = buttons.IconButton(Icon.Right);
        return player;
    }
}
