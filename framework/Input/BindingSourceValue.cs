using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A number that the game sets itself, such as a button on the screen. One can move several actions. A press that is over before they have
/// looked still shows them its value once.
/// </summary>
public sealed class BindingSourceValue
{
    private float value;
    private bool isSeen = true, isOver;
    private ulong seenOnTick;

    public float Value
    {
        get
        {
            if (isOver && isSeen && seenOnTick != Devices.UpdateTick) (value, isOver) = (0f, false);
            if (!isSeen) (isSeen, seenOnTick) = (true, Devices.UpdateTick);
            return value;
        }
        set
        {
            isOver = value == 0f && !isSeen;
            if (!isOver) (this.value, isSeen) = (value, value == 0f);
        }
    }
}
