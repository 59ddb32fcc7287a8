using System;
using System.Collections;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Fades, scalings and moves as routines, for their caller to start and stop. Each ends exactly on its goal. Pictures fade in real
/// time, all else goes by game time.
/// </summary>
public static class UITransitions
{
    public static IEnumerator Fade(UiGroup group, float target, float time)
    {
        yield return Fade(group, group.Alpha, target, time);
    }

    public static IEnumerator Fade(UiGroup group, float start, float end, float time) => Run(time, share => group.Alpha = float.Lerp(start, end, share));

    public static IEnumerator Fade(Graphic image, float targetAlpha, float fadeTime)
    {
        yield return Fade(image, image.Alpha, targetAlpha, fadeTime);
    }

    public static IEnumerator Fade(Graphic image, float startAlpha, float targetAlpha, float fadeTime)
    {
        Color color = image.Color;
        yield return Run(fadeTime, share => image.Color = color.WithAlpha(float.Lerp(startAlpha, targetAlpha, share)), inRealTime: true);
    }

    public static IEnumerator ScaleItem(Placement item, float scaleFactor, float transitionTime)
    {
        yield return ScaleItem(item, item.LocalScale * scaleFactor, transitionTime);
    }

    public static IEnumerator ScaleItem(Placement item, Vector3 targetScale, float transitionTime)
    {
        yield return ScaleItem(item, item.LocalScale, targetScale, transitionTime);
    }

    public static IEnumerator ScaleItem(Placement item, Vector3 initialScale, Vector3 targetScale, float transitionTime) =>
        Run(transitionTime, share => item.LocalScale = Vector3.Lerp(initialScale, targetScale, share));

    /// <summary>Moves each item onto the target of the same number, and follows a target that moves.</summary>
    public static IEnumerator TransitionItems(RectPlacement[] transitionItems, RectPlacement[] transitionTargets, float transitionTime)
    {
        Vector3[] starts = Array.ConvertAll(transitionItems, static item => item.Position);
        yield return Run(transitionTime, share =>
        {
            for (int i = 0; i < starts.Length; i++) transitionItems[i].Position = Vector3.Lerp(starts[i], transitionTargets[i].Position, share);
        });
    }

    /// <param name="circuits">Without effect.</param>
    public static IEnumerator ScaleDisplayPanel(GameObjectDisplayPanel item, float startScale, float endScale, int circuits, float time) =>
        Run(time, share => item.InnerPadding = float.Lerp(startScale, endScale, share));

    /// <summary>Hands on how much of the time has passed, from 0 to exactly 1, once a frame.</summary>
    public static IEnumerator Run(float seconds, Action<float> show, bool inRealTime = false)
    {
        for (float began = Now(); Now() - began < seconds;)
        {
            show((Now() - began) / seconds);
            yield return null;
        }

        show(1f);

        float Now() => inRealTime ? Clock.UnscaledTime : Clock.Time;
    }
}
