using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>Keyboard, mouse and touches as one clock sees them.</summary>
internal sealed class InputView
{
    private const int KeyCount = (int)Key.Alt + 1;
    private const int MouseButtonCount = (int)MouseControl.ForwardButton + 1;

    // Two ticks to show a quick press and its end, and one after which neither is new. From then on a latch says the
    // same in every tick.
    private const int TicksToSettle = 3;

    private readonly Latch[] keys = new Latch[KeyCount];
    private readonly Latch[] mouseButtons = new Latch[MouseButtonCount];
    private readonly List<Finger> fingers = [];
    private Vector2 movementToCome,
        scrollToCome;
    private int ticksToCome; // in which keys or buttons may still change

    public readonly List<Touch> Touches = [];
    public Vector2 MouseMovement { get; private set; }
    public Vector2 Scroll { get; private set; }

    public ref readonly Latch this[Key key] => ref keys[(int)key];
    public ref readonly Latch this[MouseControl button] => ref mouseButtons[(int)button];

    public void Set(Key key, bool down) => Set(ref keys[(int)key], down);

    public void Set(MouseControl button, bool down) => Set(ref mouseButtons[(int)button], down);

    public void Move(Vector2 movement) => movementToCome += movement;

    public void AddScroll(Vector2 notches) => scrollToCome += notches;

    public void TouchDown(int number, Vector2 position) =>
        fingers.Add(
            new Finger
            {
                Number = number,
                Position = position,
                Shown = position,
            }
        );

    public void TouchMove(int number, Vector2 position)
    {
        if (Find(number) is { } finger)
            finger.Position = position;
    }

    public void TouchUp(int number)
    {
        if (Find(number) is { } finger)
            finger.IsUp = true;
    }

    public void Advance()
    {
        if (ticksToCome > 0)
        {
            ticksToCome--;
            for (int i = 0; i < keys.Length; i++)
                keys[i].Advance();
            for (int i = 0; i < mouseButtons.Length; i++)
                mouseButtons[i].Advance();
        }
        (MouseMovement, movementToCome) = (movementToCome, Vector2.Zero);
        (Scroll, scrollToCome) = (scrollToCome, Vector2.Zero);
        AdvanceTouches();
    }

    public void Clear()
    {
        Array.Clear(keys);
        Array.Clear(mouseButtons);
        fingers.Clear();
        Touches.Clear();
        MouseMovement = default;
        movementToCome = default;
        Scroll = default;
        scrollToCome = default;
    }

    private void Set(ref Latch latch, bool down)
    {
        latch.Set(down ? 1f : 0f);
        ticksToCome = TicksToSettle;
    }

    // A quick tap shows its beginning in one tick and its end in the next.
    private void AdvanceTouches()
    {
        Touches.Clear();
        for (int i = 0; i < fingers.Count; i++)
        {
            var finger = fingers[i];
            var movement = finger.Position - finger.Shown;
            var phase =
                !finger.HasBegun ? TouchPhase.Began
                : finger.IsUp ? TouchPhase.Ended
                : movement != Vector2.Zero ? TouchPhase.Moved
                : TouchPhase.Stationary;
            Touches.Add(new Touch(finger.Number, finger.Position, movement, phase));
            finger.HasBegun = true;
            finger.Shown = finger.Position;
            if (phase == TouchPhase.Ended)
                fingers.RemoveAt(i--);
        }
    }

    // The same number can stand twice in the list: one finger that is about to end and one that has just come down.
    private Finger? Find(int number)
    {
        foreach (var finger in fingers)
            if (finger.Number == number && !finger.IsUp)
                return finger;
        return null;
    }

    private sealed class Finger
    {
        public int Number;
        public Vector2 Position,
            Shown;
        public bool HasBegun,
            IsUp;
    }
}
