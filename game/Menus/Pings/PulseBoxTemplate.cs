/*
 * Builds the frame marker, a slanted border without a text, whose pulse TutorialExtensions.Make
 * sets and whose slant Upright can remove.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class PulseBoxTemplate() : ScreenTemplate<UI>(TutorialExtensions.BoxPath, ScreenKind.Piece)
{
    protected override void Build(RectPlacement screen, UI ui)
    {
        screen.At(TextAlign.Center, 0f, 0f, 400f, 140f).Loose().SceneObject.AddComponent<ButtonPulseIndicator>();
        screen.Shape("Frame", ThemeColors.Cash, Theme.Slant).Border = 7f;
    }
}
