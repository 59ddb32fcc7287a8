using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// The keys of the on-screen keyboard. Six of them have a button of the pad to themselves, which leaves the current key
/// as it is.
/// </summary>
public sealed class VirtualSelectableKeyboardGrid : VirtualSelectableGrid, IActionable
{
    public const ActionableType BACKSPACE = ActionableType.Action2,
        CAPSLOCK = ActionableType.Action3,
        SYMBOLS = ActionableType.Action4,
        ENTER = ActionableType.Options,
        CARATLEFT = ActionableType.LeftBumper,
        CARATRIGHT = ActionableType.RightBumper;

    // From the middle of the grid's left edge to the right edge of each prompt, in heights of the canvas; Y points
    // down.
    private static readonly (ActionableType Action, float X, float Y)[] places =
    [
        (BACKSPACE, 1.177f, 0.062f),
        (ENTER, 1.177f, 0.157f),
        (CAPSLOCK, 1.177f, 0.252f),
        (SYMBOLS, 0.062f, 0.347f),
        (CARATLEFT, 0.952f, 0.347f),
        (CARATRIGHT, 1.177f, 0.347f),
    ];

    public UiButton? BackspaceButton,
        EnterButton,
        CapsLockButton,
        SymbolsButton,
        CaratLeftButton,
        CaratRightButton;
    public float promptScale = 0.318f;

    private readonly List<Actionable> prompts = [];
    private UiButton? shortcut; // the key that is being pressed with its own button of the pad

    public IEnumerable<Actionable> GetActionables() => prompts;

    public bool OwnsObject(SceneObject gameObject) => gameObject.Placement.IsBelow(Placement);

    public override void UpdateInternalState(UiButton button)
    {
        if (button != shortcut)
            base.UpdateInternalState(button);
    }

    public override void OnPointerEnter(PointerEvent pointer)
    {
        if (GetButtonFromPointerEvent(pointer) is { } key && key != Current)
            key.OnPointerEnter(pointer);
        else
            base.OnPointerEnter(pointer);
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        if (GetButtonFromPointerEvent(pointer) is { } key && key != Current)
            key.OnPointerExit(pointer);
        else
            base.OnPointerExit(pointer);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        shortcut = GetButtonFromPointerEvent(pointer); // a repeating key clicks from now on
        Pass(shortcut ?? Current, pointer, UiCalls.PointerDown);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        shortcut = null;
        Pass(GetButtonFromPointerEvent(pointer) ?? Current, pointer, UiCalls.PointerUp);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        shortcut = GetButtonFromPointerEvent(pointer);
        if (shortcut.Exists())
            Click(shortcut, pointer);
        shortcut = null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        canvas.LayoutNow(); // the prompts are placed by its height
        foreach (var (action, x, y) in places)
        {
            var prompt = new ActionableAttribute(
                action,
                anchor: RectTransformAnchor.Left,
                scale: promptScale,
                offsetX: x,
                offsetY: y,
                anchorToText: false
            );
            prompts.Add(this.ToActionable(this, prompt, canvas, forceCanvasRefresh: false));
        }
        Actionables.AddActions(prompts);
    }

    protected override void OnDestroyed() => Actionables.RemoveActions(this);

    private UiButton? GetButtonFromPointerEvent(PointerEvent pointer) =>
        pointer is not VirtualPointerEventData pad
            ? null
            : pad.Type switch
            {
                BACKSPACE => BackspaceButton,
                ENTER => EnterButton,
                CAPSLOCK => CapsLockButton,
                SYMBOLS => SymbolsButton,
                CARATLEFT => CaratLeftButton,
                CARATRIGHT => CaratRightButton,
                _ => PressesCurrent(pad) ? Current : null,
            };
}
