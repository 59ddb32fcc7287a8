using System;
using System.Collections;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The button of all screens. Its work may take a while, it can repeat while it is held, and keys and pads skip it
/// while another screen covers it.
/// </summary>
public class ButtonExtended : UiButton, IBlockable, IPointerAsyncClickHandler
{
    private const float REPEAT_START_SPEED = 3f,
        REPEAT_TARGET_SPEED = 10f; // clicks a second
    private const float REPEAT_ACCEL_TIME = 1.5f;

    /// <summary>Whether it clicks when pressed instead of when released, and repeatedly while it is held.</summary>
    public bool repeatable;

    private Canvas? _canvas;
    private UiText? text;
    private Routine? repeater;
    private float value;

    /// <summary>
    /// Called after <see cref="UiButton.Clicked"/>. All of several handlers run, and the last one is waited for.
    /// </summary>
    public ButtonAsyncClickedEvent? onClickAsync { get; set; }

    public Action<float>? onValueChanged { get; set; }

    /// <summary>1 while the button is held, else 0. Each assignment is reported, even without a change.</summary>
    public float Value
    {
        get => value;
        set
        {
            this.value = value;
            onValueChanged?.Invoke(value);
        }
    }

    /// <summary>The first text in the button.</summary>
    public UiText? Text => text.Exists() ? text : text = GetComponentInChildren<UiText>(includeInactive: true);

    public Navigation navigation => Navigation;
    public RectPlacement rectTransform => Rect;
    public Canvas canvas =>
        _canvas.Exists() ? _canvas : _canvas = GetComponentInParents<Canvas>(includeInactive: true)!;

    public Task PressAsync() =>
        (this.IsEnabledActiveAndInteractable() ? onClickAsync?.Invoke() : null) ?? Task.CompletedTask;

    public virtual Task OnPointerClickAsync(PointerEvent eventData) =>
        eventData.Button == PointerButton.Left ? PressAsync() : Task.CompletedTask;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Value = 1f;
        StopRepeating();
        if (repeatable && ActiveAndEnabled)
            repeater = StartRoutine(Repeat(pointer));
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        Value = 0f;
        StopRepeating();
        if (!Rect.ContainsScreenPoint(pointer.Position))
            UiEvents.Current?.Select(null);
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        StopRepeating();
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.IsDragging)
            return;
        if (repeatable)
            StopRepeating();
        else
            base.OnPointerClick(pointer);
    }

    /// <summary>
    /// Does everything that a pointer's click does, or most buttons would not react to keys and pads.
    /// </summary>
    public override void OnSubmit(UiEvent e)
    {
        if (this.IsBlocked(includeNonNavigable: false))
            return;
        var events = UiEvents.Current;
        base.OnSubmit(e);
        events.DisableUntilTaskCompletes(PressAsync());
    }

    public override Selectable? Find(Vector3 direction) => this.FindSelectableUnblocked(direction.XY());

    public Selectable? FindSelectableOnDirection(MoveDirection direction) => FindTowards(direction);

    protected override void OnDisabled()
    {
        Value = 0f;
        StopRepeating();
    }

    // In real time, like everything else on a screen: the options can be opened while the game is paused.
    private IEnumerator Repeat(PointerEvent pointer)
    {
        float began = Clock.UnscaledTime;
        while (this.IsEnabledActiveAndInteractable())
        {
            base.OnPointerClick(pointer);
            float speed = Numbers.Lerp(
                REPEAT_START_SPEED,
                REPEAT_TARGET_SPEED,
                (Clock.UnscaledTime - began) / REPEAT_ACCEL_TIME
            );
            yield return Wait.RealSeconds(1f / speed);
        }
    }

    private void StopRepeating()
    {
        StopRoutine(repeater);
        repeater = null;
    }
}
