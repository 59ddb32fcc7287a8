/*
 * Tells IAudio.CreateAudio whether a new sound source belongs to effects or music.
 */
namespace JUXFramework;

public enum MixerGroup
{
    SFX = 0,
    Music = 1,
}
