/*
 * Builds the arrow marker from a translucent black icon, offset by (4, -4), and a coloured one.
 * TutorialExtensions.Make looks for the pulse component and sets its range.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class PulseArrowTemplate() : ScreenTemplate<UI>(TutorialExtensions.ArrowPath, ScreenKind.Piece)
{
    protected override void Build(RectPlacement screen, UI ui)
    {
        screen.At(TextAlign.Center, 0f, 0f, 110f, 110f).Loose().SceneObject.AddComponent<ButtonPulseIndicator>();
        screen.Icon(Icon.Left, 110f, Color.Black.WithAlpha(0.6f)).Rect.AnchoredPosition = new Vector2(4f, -4f);
        screen.Icon(Icon.Left, 110f, ThemeColors.Cash);
    }
}
