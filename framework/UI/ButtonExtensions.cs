using EngineLayer;

namespace JUXFramework;

public static class ButtonExtensions
{
    private const float Dimmed = 0.4f;

    /// <summary>Enables or disables the button, and shows which.</summary>
    public static void FullyEnabled(this UiButton button, bool enabled, float defaultAlpha = 1f)
    {
        button.Enabled = button.Interactable = enabled;
        Actionables.UpdateIcons();
        button.VisuallyEnabled(enabled, defaultAlpha);
    }

    /// <summary>Dims the button's texts and images, or brings them back. What it does stays the same.</summary>
    /// <param name="defaultAlpha">The opacity of the images when they aren't dimmed.</param>
    public static void VisuallyEnabled(this UiButton button, bool enabled, float defaultAlpha = 1f)
    {
        button.GetComponent<IDimmable>()?.Dim(!enabled && button.Interactable);
        foreach (Graphic graphic in button.TargetGraphic!.GetComponentsInChildren<Graphic>())
        {
            if (graphic is UiText text)
            {
                if (enabled)
                    text.Enable();
                else
                    text.Disable(Dimmed);
            }
            else if (graphic is UiImage image)
            {
                image.Alpha = enabled ? defaultAlpha : defaultAlpha * Dimmed;
            }
        }
    }
}
