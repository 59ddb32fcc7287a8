/*
 * Adds the music player to the rows of an options page.
 */
namespace FOZ;

public class OptionsAudioMenuUI : OptionsPageUI
{
    public OptionsMenuTrackSelection trackSelection = null!;
}
