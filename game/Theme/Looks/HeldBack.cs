using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// On a button that spends much at one press. It is dim and takes none until the player has seen what he presses: somebody who hammers
/// through the notes and screens before it has to stop first.
/// </summary>
public sealed class HeldBack : Component
{
    private const float Seconds = 0.5f;
    private const float LongestFrame = 0.1f; // seconds that count: the one in which a truck appears may take longer

    private UiButton button = null!;
    private float seenFor;

    public bool IsReady { get; private set; }

    protected override void OnCreated() => button = GetComponent<UiButton>()!;

    protected override void OnDisabled() => Restart();

    protected override void OnLateFrame()
    {
        if (!button.Enabled || !button.IsInteractable) Restart();
        else if (!IsReady)
        {
            seenFor = button.IsCovered || Devices.GetButtonDown("Submit") ? 0f : seenFor + MathF.Min(Clock.UnscaledDelta, LongestFrame);
            IsReady = seenFor >= Seconds;
            button.GetComponent<IDimmable>()!.Dim(!IsReady);
        }
    }

    private void Restart() => (IsReady, seenFor) = (false, 0f);
}
