/*
 * Times a frame of a crowded screen on which one text changes, and after that the search for
 * graphics under the pointer. Run builds 300 cards of a panel, a stripe and a label each, plus the
 * changing heading. The pointer is timed last, on the screen that the frames have already worked
 * through.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;

namespace FOZ.Benchmarks;

/// <summary>
/// 900 graphics on a screen, one of them a number that changes in each frame; then finding what lies under the pointer.
/// </summary>
internal static class UiScreen
{
    private const int Cards = 300;

    public static IEnumerable<Figure> Run()
    {
        var (frame, pointer) = Measure.InEngine(() =>
        {
            Theme.Register();
            var screen = new SceneObject("Screen", isRect: true).Screen();
            for (int i = 0; i < Cards; i++)
            {
                // Rows of 20, with 10 units between cards: i = 21 stands at 120 across and 90
                // down.
                var card = screen
                    .Panel("Card", leans: true)
                    .At(TextAlign.TopLeft, i % 20 * 120f, i / 20 * 90f, 110f, 80f);
                card.Shape("Stripe", ThemeColors.Accent).Rect.At(TextAlign.TopLeft, 0f, 0f, 8f, 80f);
                card.Label("Row " + i, 30f);
            }
            var speed = screen.Heading("0");
            int number = 0;
            double frameSeconds = Measure.Best(
                () =>
                {
                    // The number stays below 1000, so three digits at most fit into the eight; the
                    // buffer on the stack spares a new string in each frame.
                    Span<char> digits = stackalloc char[8];
                    (number++ % 1000).TryFormat(digits, out int length);
                    // Only the digits written are passed on. As the text differs from the frame
                    // before, its graphic has to be renewed each time.
                    speed.SetText(digits[..length]);
                    EngineLoop.Frame(1.0 / 60.0);
                },
                runs: 2000
            );

            // One list serves all searches, so it isn't made anew in the timing.
            var hits = new List<UiHit>();
            var mouse = new PointerEvent { Position = new Vector2(600f, 300f) };
            return (frameSeconds, Measure.Best(() => UiEvents.FindHits(mouse, hits), runs: 200));
        });
        yield return new Figure("ui-900", frame * 1000, "ms") { Budget = 1 };
        yield return new Figure("ui-900-pointer", pointer * 1000, "ms") { Budget = 0.2 };
    }
}
