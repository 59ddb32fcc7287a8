using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>
/// Plays knocks and bangs, which come all through a run and must make no garbage. Nobody else holds these plays, so one
/// that has ended is used again for the next sound, whatever that is.
/// </summary>
internal static class UnheldPlays
{
    private const int UsuallyAtOnce = 32;

    private static readonly List<(SoundPlay Play, SoundGroup? Group)> plays = [];

    public static void Start()
    {
        for (int i = 0; i < UsuallyAtOnce; i++)
            plays.Add((SoundPlay.Spare(new SoundSettings(), follows: null), null));
    }

    public static void Stop() => plays.Clear();

    public static void Stop(SoundGroup group)
    {
        foreach (var (play, owner) in plays)
            if (ReferenceEquals(owner, group))
                play.Stop();
    }

    public static SoundPlay Play(SoundGroup group, SoundClip clip, Vector3 place)
    {
        for (int i = 0; i < plays.Count; i++)
        {
            var play = plays[i].Play;
            if (!play.IsFree)
                continue;
            play.Settings.CopyFrom(group.Settings);
            play.Reuse(clip, place);
            plays[i] = (play, group);
            return play;
        }
        var another = SoundMixer.PlayAt(clip, group.Settings.Copy(), place);
        plays.Add((another, group));
        return another;
    }
}
