using System.Collections;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Keeps track of the current subtitle. A new one replaces the old one at once; in between, the listener is told that
/// there is none.
/// </summary>
public sealed class SubtitleManager(bool dontDestroyOnLoad, SubtitleManager.IListener listener)
{
    private readonly Coroutiner host = new("SubtitleManager", destroyOnLoad: !dontDestroyOnLoad);
    private Routine? activeRoutine;

    /// <summary>Shows a subtitle until it is replaced or cleared.</summary>
    public void ShowSubtitle(ISubtitle subtitle)
    {
        Clear();
        listener.OnActiveSubtitleChanged(subtitle);
    }

    public void ShowSubtitle(ISubtitle subtitle, float duration, bool unscaledTime) =>
        ShowSubtitles(unscaledTime, (subtitle, duration));

    public void ShowSubtitles(bool unscaledTime, params (ISubtitle Subtitle, float Seconds)[] subtitleDurations)
    {
        Clear();
        if (subtitleDurations.Length > 0)
            activeRoutine = host.StartCoroutine(Show(subtitleDurations, unscaledTime));
    }

    public void Clear()
    {
        activeRoutine?.Stop();
        activeRoutine = null;
        listener.OnActiveSubtitleChanged(Subtitle.None);
    }

    public void Destroy()
    {
        Clear();
        host.Destroy();
    }

    private IEnumerator Show((ISubtitle Subtitle, float Seconds)[] lines, bool unscaledTime)
    {
        foreach (var (subtitle, seconds) in lines)
        {
            listener.OnActiveSubtitleChanged(subtitle);
            yield return unscaledTime ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds);
            listener.OnActiveSubtitleChanged(Subtitle.None);
        }
    }

    public interface IListener
    {
        void OnActiveSubtitleChanged(ISubtitle subtitle);
    }
}
