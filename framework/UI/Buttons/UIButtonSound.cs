/*
 * Plays a sound group for pointer events and clicks, under the names that the assigned
 * ButtonSoundCache holds. The pointer handlers look their name up directly, while clicks arrive
 * through the Clicked event of a UiButton on the same object.
 */
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>Plays the sounds of the control on its object.</summary>
public sealed class UIButtonSound
    : Component,
        IPointerEnterHandler,
        IPointerExitHandler,
        IPointerDownHandler,
        IPointerUpHandler
{
    [field: Stored]
    public ButtonSoundCache? SoundCache { get; set; }

    public void OnPointerEnter(PointerEvent pointer) => Play(SoundCache?.OnPointerEnter);

    public void OnPointerExit(PointerEvent pointer) => Play(SoundCache?.OnPointerExit);

    public void OnPointerDown(PointerEvent pointer) => Play(SoundCache?.OnPointerDown);

    public void OnPointerUp(PointerEvent pointer) => Play(SoundCache?.OnPointerUp);

    protected override void OnStarted()
    {
        // The lambda reads SoundCache at each click, so a cache assigned later takes effect.
        if (SceneObject.HasComponent(out UiButton? button))
            button.Clicked += () => Play(SoundCache?.OnClick);
    }

    private static void Play(string? name)
    {
        // A missing cache gives null, which is as silent as an empty name.
        if (string.IsNullOrEmpty(name))
            return;
        if (SoundGroups.Has(name))
            SoundGroups.Play(name);
        else
            Bug.Breadcrumb(
                $"The button sound \"{name}\" is not loaded.",
                new Dictionary<string, object?>(),
                Bug.BreadcrumbType.Error
            );
    }
}
