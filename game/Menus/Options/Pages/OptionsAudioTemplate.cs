/*
 * Lays out the audio page: the setting rows above, and a music player in a panel at the bottom.
 * Build makes the rows from AudioSettings.Options, and Player adds an OptionsMenuTrackSelection to
 * the panel and fills its fields. That component later switches between the parts made here.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class OptionsAudioTemplate() : ScreenTemplate<OptionsAudioMenuUI>(OptionsAudioMenu.AssetPath)
{
    private const float PlayerHeight = 340f,
        Gap = 24f;

    protected override int Order => OptionsLayout.PageOrder;

    public override IMenu Sample()
    {
        var menu = new OptionsAudioMenu(
            new AudioSettings(new AudioSettingsData()),
            Nobody<OptionsAudioMenu.IListener>()
        );
        // Gives the sample a song, so that its texts and art are filled. This also puts the button
        // in its playing state.
        menu.SetTrack(new AudioTrack("", "Seven Foot Tyres", "The Lugnut Prophets", "Mud Hymns", "Art_MudHymns"));
        return menu;
    }

    protected override void Build(RectPlacement screen, OptionsAudioMenuUI ui)
    {
        // Keeps 340 + 24 = 364 units free below the list, so that the rows end above the player.
        ui.options = AudioSettings.Options.Build(screen.Page(out ui.title, reservedBelow: PlayerHeight + Gap).content);
        ui.trackSelection = Player(
            screen.Panel("Player").At(TextAlign.Bottom, 0f, OptionsLayout.RowsBottom, OptionsLayout.Width, PlayerHeight)
        );
    }

    private static OptionsMenuTrackSelection Player(RectPlacement panel)
    {
        var player = panel.SceneObject.AddComponent<OptionsMenuTrackSelection>();
        // The art is 280 high in a panel of 340, which leaves 30 above and below, the same as its
        // margin on the left.
        player.albumArt = panel.Image("Art").At(TextAlign.Left, 30f, 0f, 280f, 280f);
        player.trackText = panel.Heading("", 84f).At(TextAlign.TopLeft, 360f, 56f, 760f, 100f);
        player.artistText = panel.Label("", 48f).At(TextAlign.TopLeft, 356f, 166f, 760f, 60f);
        player.albumText = panel.Label("", 42f, color: ThemeColors.Quiet).At(TextAlign.TopLeft, 356f, 224f, 760f, 56f);

        var buttons = panel
            .Row("Buttons")
            .At(TextAlign.Right, 50f, 0f, 420f, Theme.ButtonHeight)
            .Aligned(TextAlign.Right);
        player.prevTrackButton = buttons.IconButton(Icon.Left).Changes(PressEffect.Value);
        player.pausePlayButton = buttons
            .Pressable<ButtonExtended>("Play", out var look, ThemeColors.Key, hasStripes: false)
            .Sized(140f, Theme.ButtonHeight)
            .Changes(PressEffect.Value);
        // Both icons lie on the same button. SetPausePlayState shows one and hides the other.
        player.playButtonImage = look.AddContent(player.pausePlayButton.Rect.Icon(Icon.Play));
        player.stopButtonImage = look.AddContent(player.pausePlayButton.Rect.Icon(Icon.Pause));
        player.nextTrackButton = buttons.IconButton(Icon.Right).Changes(PressEffect.Value);
        return player;
    }
}
