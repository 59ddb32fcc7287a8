/*
 * Dims a text or brings it back by overwriting its alpha, whatever that was before.
 */
using EngineLayer;

namespace JUXFramework;

public static class TextMeshProExtensions
{
    public static void Disable(this UiText text, float tranparencyValue = 0.4f) => text.Alpha = tranparencyValue;

    public static void Enable(this UiText text) => text.Alpha = 1f;
}
