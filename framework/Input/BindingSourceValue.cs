using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A value that the game sets itself, such as that of a button on the screen. It can drive several actions. A press
/// that ends before they have read it still gives them its value once.
/// </summary>
public sealed class BindingSourceValue
{
    private float value;
    private bool isSeen = true,
        isOver;
    private ulong seenOnTick;

    public float Value
    {
        get
        {
            if (isOver && isSeen && seenOnTick != Devices.UpdateTick)
                (value, isOver) = (0f, false);
            if (!isSeen)
                (isSeen, seenOnTick) = (true, Devices.UpdateTick);
            return value;
        }
        set
        {
            isOver = value == 0f && !isSeen;
            if (!isOver)
                (this.value, isSeen) = (value, value == 0f);
        }
    }
}
