using System;
using EngineLayer;

namespace JUXFramework;

public sealed class OnScreenKeyboardUI : UI
{
    /// <summary>The field that <see cref="FocusNext"/> and <see cref="FocusPrevious"/> continue from.</summary>
    public AdvancedTextField? focus;

    [field: Stored]
    public UiButton CapsLock { get; set; } = null!;

    [field: Stored]
    public UiButton BackSpace { get; set; } = null!;

    [field: Stored]
    public UiButton Enter { get; set; } = null!;

    [field: Stored]
    public UiButton Symbols { get; set; } = null!;

    [field: Stored]
    public UiButton Left { get; set; } = null!;

    [field: Stored]
    public UiButton Right { get; set; } = null!;

    [field: Stored]
    public UiText Title { get; set; } = null!;

    [field: Stored]
    public UiText TypeHint { get; set; } = null!; // beside the prompt for the current key

    [field: Stored]
    public OnScreenKeyboardTextField PreviewField { get; set; } = null!;

    [field: Stored]
    public VirtualSelectableKeyboardGrid ControllerGroup { get; set; } = null!;

    [field: Stored]
    public OnScreenKeyboardKey[] Keys { get; set; } = [];

    /// <summary>
    /// The name of the page with the letters of the player's language; null if those are on the first page.
    /// </summary>
    public string? NativePageName { get; set; }

    /// <summary>
    /// For scripts whose letters combine while they are typed. Gets the text before the caret and a letter, and returns
    /// the text with the letter joined to it, or null if the letter stands by itself.
    /// </summary>
    public Func<string, char, string?>? Join { get; set; }

    public bool CapsEnabled { get; private set; }
    public OnScreenKeyboardMenu.KeyboardMode Mode { get; private set; }

    /// <summary>The page that the key for the other pages leads to.</summary>
    public OnScreenKeyboardMenu.KeyboardMode NextMode =>
        Mode switch
        {
            OnScreenKeyboardMenu.KeyboardMode.Alphanumeric => OnScreenKeyboardMenu.KeyboardMode.Symbol,
            OnScreenKeyboardMenu.KeyboardMode.Symbol => FirstMode,
            _ => OnScreenKeyboardMenu.KeyboardMode.Alphanumeric,
        };

    internal OnScreenKeyboardMenu.KeyboardMode FirstMode =>
        NativePageName is null
            ? OnScreenKeyboardMenu.KeyboardMode.Alphanumeric
            : OnScreenKeyboardMenu.KeyboardMode.Native;

    /// <summary>Whether the keyboard is shown, and so holds on to the selection.</summary>
    internal bool IsInUse { get; set; }

    public void SetKeyboardMode(OnScreenKeyboardMenu.KeyboardMode mode)
    {
        Mode = mode;
        foreach (var key in Keys)
            key.ChangeKeyMode(mode);
        SetCaps(CapsEnabled);
    }

    public void SetCaps(bool capsLock)
    {
        CapsEnabled = capsLock;
        foreach (var key in Keys)
            key.SetCaps(capsLock);
    }

    public void FocusPrevious()
    {
        if (focus.Exists())
            Focus(focus.FindOnLeft() ?? focus.FindAbove());
    }

    public void FocusNext()
    {
        if (focus.Exists())
            Focus(focus.FindOnRight() ?? focus.FindBelow());
    }

    /// <summary>
    /// With a pad, the keys are selected. A player who puts it down, or has lost it, continues typing into the text and
    /// ends with Return. Only a screen in front may take the selection away.
    /// </summary>
    internal void HoldSelection()
    {
        if (!IsInUse || UiEvents.Current is not { } events)
            return;
        Selectable wanted = Devices.IsPadInUse ? ControllerGroup : PreviewField;
        if (wanted.IsSelected)
            return;
        var other = events.Selected.Exists() ? events.Selected.GetComponentInParents<Canvas>() : null;
        if (other is not { ActiveAndEnabled: true } || other.Root.Order <= ControllerGroup.canvas.Order)
            wanted.Select();
    }

    protected override void Update()
    {
        base.Update();
        HoldSelection();
    }

    // Raised before the screens get the input of a frame, so the first press of the other device is not lost.
    protected override void OnEnabled() => Devices.ActiveDeviceChanged += OnActiveDeviceChanged;

    protected override void OnDisabled() => Devices.ActiveDeviceChanged -= OnActiveDeviceChanged;

    private void OnActiveDeviceChanged(InputDevice device) => HoldSelection();

    private void Focus(Selectable? next)
    {
        if (!next.Exists())
            return;
        if (next.SceneObject.HasComponent(out AdvancedTextField? field))
        {
            field.OnPointerClick(new PointerEvent());
            focus = field;
        }
        next.Select();
    }
}
