using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>Lets a truck be heard alone, without the music and the volumes of a player's game.</summary>
internal sealed class SourcesOnlyAudio : NoAudio
{
    public override SoundSource CreateAudio(SoundData audio, MixerGroup Group, Placement parent)
    {
        SoundSource source = base.CreateAudio(audio, Group, parent);
        source.Clip = audio;
        return source;
    }
}
