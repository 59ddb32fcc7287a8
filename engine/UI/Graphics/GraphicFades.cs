/*
 * Keeps a list with at most one running fade for each graphic; Start adds to it and Advance writes
 * the interpolated tints and drops what is over.
 */
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// Tints on their way to another value. They run on real time, so that menus stay alive while the game is paused.
/// </summary>
internal static class GraphicFades
{
    private static readonly List<Fade> fades = [];

    private record struct Fade(Graphic Graphic, Color From, Color To, float Seconds, float Spent);

    public static void Start(Graphic graphic, Color to, float seconds)
    {
        // An older fade of the graphic would go on writing its tint, so the new one replaces it
        // and begins at the present tint.
        for (int i = fades.Count - 1; i >= 0; i--)
            if (ReferenceEquals(fades[i].Graphic, graphic))
                fades.RemoveAt(i);
        if (seconds <= 0f || !graphic.ActiveAndEnabled)
            graphic.Tint = to;
        else if (graphic.Tint != to)
            fades.Add(new Fade(graphic, graphic.Tint, to, seconds, 0f));
    }

    public static void Advance(float seconds)
    {
        // Runs backwards so that RemoveAt skips no entry.
        for (int i = fades.Count - 1; i >= 0; i--)
        {
            // A copy of the struct, so the time spent must be stored back below.
            Fade fade = fades[i];
            fade.Spent += seconds;
            bool isOver = fade.Spent >= fade.Seconds || fade.Graphic.IsMarked;
            if (!fade.Graphic.IsMarked)
                fade.Graphic.Tint = Color.Lerp(fade.From, fade.To, fade.Spent / fade.Seconds);
            if (isOver)
                fades.RemoveAt(i);
            else
                fades[i] = fade;
        }
    }

    public static void Reset() => fades.Clear();
}
