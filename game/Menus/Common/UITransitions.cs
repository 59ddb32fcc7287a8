using System;
using System.Collections;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Routines that fade, scale and move things, for the caller to start and stop. Each ends exactly at its target.
/// Pictures fade in real time, while everything else runs on game time.
/// </summary>
public static class UITransitions
{
    public static IEnumerator Fade(UiGroup group, float target, float time)
    {
        yield return Fade(group, group.Alpha, target, time);
    }

    public static IEnumerator Fade(UiGroup group, float start, float end, float time) =>
        Run(time, share => group.Alpha = float.Lerp(start, end, share));

    public static IEnumerator Fade(Graphic image, float targetAlpha, float fadeTime)
    {
        yield return Fade(image, image.Alpha, targetAlpha, fadeTime);
    }

    public static IEnumerator Fade(Graphic image, float startAlpha, float targetAlpha, float fadeTime)
    {
        Color color = image.Color;
        yield return Run(
            fadeTime,
            share => image.Color = color.WithAlpha(float.Lerp(startAlpha, targetAlpha, share)),
            inRealTime: true
        );
    }

    public static IEnumerator ScaleItem(Placement item, float scaleFactor, float transitionTime)
    {
        yield return ScaleItem(item, item.LocalScale * scaleFactor, transitionTime);
    }

    public static IEnumerator ScaleItem(Placement item, Vector3 targetScale, float transitionTime)
    {
        yield return ScaleItem(item, item.LocalScale, targetScale, transitionTime);
    }

    public static IEnumerator ScaleItem(
        Placement item,
        Vector3 initialScale,
        Vector3 targetScale,
        float transitionTime
    ) => Run(transitionTime, share => item.LocalScale = Vector3.Lerp(initialScale, targetScale, share));

    /// <summary>Moves each item to the target with the same index, and follows a target that moves.</summary>
    public static IEnumerator TransitionItems(
        RectPlacement[] transitionItems,
        RectPlacement[] transitionTargets,
        float transitionTime
    )
    {
        Vector3[] starts = Array.ConvertAll(transitionItems, static item => item.Position);
        yield return Run(transitionTime, share =>
        {
            for (int i = 0; i < starts.Length; i++)
                transitionItems[i].Position = Vector3.Lerp(starts[i], transitionTargets[i].Position, share);
        });
    }

    /// <param name="circuits">Has no effect.</param>
    public static IEnumerator ScaleDisplayPanel(
        GameObjectDisplayPanel item,
        float startScale,
        float endScale,
        int circuits,
        float time
    ) => Run(time, share => item.InnerPadding = float.Lerp(startScale, endScale, share));

    /// <summary>Calls a method once a frame with the share of the time that has passed, up to exactly 1.</summary>
    public static IEnumerator Run(float seconds, Action<float> show, bool inRealTime = false)
    {
        for (float began = Now(); Now() - began < seconds; )
        {
            show((Now() - began) / seconds);
            yield return null;
        }

        show(1f);

        float Now() => inRealTime ? Clock.UnscaledTime : Clock.Time;
    }
}
