using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Base of all screens: makes one from its template and owns it. It begins hidden. A screen reports the player's
/// choices through a listener, and the code that made it destroys it. Like an engine object, it equals null once it has
/// been removed.
/// </summary>
/// <typeparam name="T">The component at the root of the template.</typeparam>
public partial class Menu<T> : IMenu, UI.IListener
    where T : UI
{
    private readonly T ui;
    private bool destroyed;

    public Menu(string assetPath)
    {
        ui = Load(assetPath);
        ui.SetListener(this);
        if (ui.GetComponentInParents<Canvas>() is { Mode: CanvasMode.Overlay } overlay)
            CanvasUtility.Flatten(overlay);
        UiLayout.Mark((RectPlacement)ui.Placement);
        Show(false);
        animatorInterceptor = new AnimatorInterceptor(ui.SceneObject);
        if (animatorInterceptor.HasAnimator())
            animatorInterceptor.UpdateMode = AnimatorUpdateMode.UnscaledTime;
    }

    ~Menu()
    {
        if (!destroyed && ui.Exists())
            EngineLog.Error(
                GetType().Name
                    + " was automatically cleaned up, please use Destroy() before changing scenes or going out of scope"
            );
    }

    public virtual RectPlacement rectTransform => (RectPlacement)UI.Placement;
    public virtual Canvas? canvas => UI.GetComponentInParents<Canvas>(includeInactive: true);

    /// <summary>
    /// True as soon as <see cref="Destroy"/> is called, though the screen can still be used until the end of that
    /// frame.
    /// </summary>
    public virtual bool IsDestroyed => destroyed || !ui.Exists();

    public WaitForAnimator WaitForAnimator => animatorInterceptor.WaitForAnimator;

    protected T UI =>
        ui.Exists()
            ? ui
            : throw new ArgumentNullException(
                null,
                $"{typeof(T).Name} is null, has it been destroyed manually or has a scene load destroyed it?"
            );

    protected AnimatorInterceptor animatorInterceptor { get; }

    private UiGroup RootCanvasGroup => UI.SceneObject.GetOrAddComponent<UiGroup>();

    public static bool operator ==(Menu<T>? a, Menu<T>? b) => a?.ui == b?.ui;

    public static bool operator !=(Menu<T>? a, Menu<T>? b) => !(a == b);

    public override bool Equals(object? obj) => obj is Menu<T> other && this == other;

    public override int GetHashCode() => ui.Exists() ? ui.GetHashCode() : -1;

    /// <summary>
    /// Shows or hides the screen. A hidden one takes no pointer from now on, and is no longer drawn in this frame.
    /// </summary>
    public virtual void SetActive(bool active)
    {
        Show(active);
        OnSetActive(active);
    }

    public virtual void SetInteractable(bool interactable) => RootCanvasGroup.Interactable = interactable;

    public virtual void SetAlpha(float alpha)
    {
        CheckAlpha(alpha);
        RootCanvasGroup.Alpha = alpha;
    }

    /// <param name="time">The duration of the fade, in seconds.</param>
    public void SetAlpha(float alpha, float time)
    {
        CheckAlpha(alpha);
        RootCanvasGroup.alphaTo(time, alpha, Ease.Linear);
    }

    public void DontDestroyOnLoad() => SceneList.Keep(UI.SceneObject);

    /// <summary>Destroys the screen. This is safe to repeat, even if the screen has gone with its scene.</summary>
    public virtual void Destroy()
    {
        if (IsDestroyed)
            return;
        destroyed = true;
        OnDestroy();
    }

    void UI.IListener.OnDestroy()
    {
        if (!destroyed)
            Destroy();
    }

    protected virtual void OnSetActive(bool active) { }

    /// <summary>Called once, however the screen ends. Overrides call this first.</summary>
    protected virtual void OnDestroy()
    {
        localizer?.Destroy();
        foreach (var button in UI.GetComponentsInChildren<UiButton>())
            button.Clicked = null;
        foreach (var slider in UI.GetComponentsInChildren<UiSlider>())
            slider.ValueChanged = null;
        EngineObject.Destroy(UI.SceneObject);
    }

    protected void SetRaycasterActive(bool active)
    {
        if (UI.SceneObject.HasComponent(out CanvasHitTester? raycaster))
            raycaster.Enabled = active;
    }

    protected void ValidateUI()
    {
        if (!ui.Exists())
            throw new InvalidOperationException(
                $"{GetType()}.UI is null! Make sure scenes aren't loading between instantiation and usage of this Menu."
            );
    }

    private static T Load(string assetPath)
    {
        if (TemplateStore.Has(assetPath))
        {
            var made = TemplateStore.Make(assetPath);
            if (made.HasComponent(out T? component))
                return component;
            EngineObject.DestroyNow(made);
        }
        throw new InvalidOperationException(
            $"Unable to load entity at path '{assetPath}'. Is the prefab path correct?",
            new ArgumentException(
                $"There must be a template with this path and a {typeof(T).Name} on its root.",
                nameof(assetPath)
            )
        );
    }

    private static void CheckAlpha(float alpha)
    {
        if (alpha > 1f)
            EngineLog.Warning(
                "Tried to set alpha above 1, please ensure alpha values are set in a normalized [0-1] range."
            );
    }

    private void Show(bool shows)
    {
        SetRaycasterActive(shows);
        UI.Enable(shows);
    }
}
