using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>Lets an engine be heard, and leaves music and volumes as they are.</summary>
public sealed class SourcesOnlyAudio : NoAudio
{
    public override SoundSource CreateAudio(SoundData audio, MixerGroup Group, Placement parent)
    {
        SoundSource source = base.CreateAudio(audio, Group, parent);
        source.Clip = audio;
        return source;
    }
}
