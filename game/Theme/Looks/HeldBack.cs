using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// On a control that spends, decides for good or throws away at one press. It takes none until the player has seen what he presses: somebody
/// who hammers has to stop first, whatever with and wherever he hits. Only he sees it turn dim, so that for all others it looks as ever.
/// </summary>
public sealed class HeldBack : Component
{
    private const float Seconds = 0.6f; // after the last press: longer than hurried clicks are apart, and less than a look takes
    private const float LongestFrame = 0.5f * Seconds; // that counts: many quick clicks in long frames show only in every other one
    private const float FadeSeconds = 0.15f, DimAlpha = 0.45f;

    /// <summary>What tells the player what he gets. When one of these texts changes, he has to look anew.</summary>
    public UiText[] meaning = [];

    private Selectable control = null!;
    private string[] seen = [];
    private float seenFor;
    private bool isShown, isHammered;

    public bool IsReady => seenFor >= Seconds && !HasChanged;

    private bool HasChanged
    {
        get
        {
            for (int i = 0; i < seen.Length; i++)
                if (meaning[i].Text != seen[i]) return true;
            return seen.Length != meaning.Length;
        }
    }

    // Also while it is held, since the click only comes at its end.
    private static bool IsPressing => Devices.GetButtonDown("Submit") || Devices.GetButtonDown("Cancel")
        || Devices.IsDown(MouseControl.LeftButton) || Devices.Touches.Count > 0;

    protected override void OnCreated() => control = GetComponent<Selectable>()!;

    protected override void OnDisabled()
    {
        Restart();
        if (SceneObject.GetComponent<UiGroup>() is { } group) group.Alpha = 1f;
    }

    protected override void OnLateFrame()
    {
        if (HasChanged || !control.Enabled || !control.IsInteractable || control.IsCovered) Restart();
        else if (!isShown) isShown = true; // the frame that has brought it doesn't count: it may have been a long one, and its press was for something else
        else if (!IsReady)
        {
            isHammered |= IsPressing;
            seenFor = IsPressing ? 0f : seenFor + MathF.Min(Clock.UnscaledDelta, LongestFrame);
        }
        Fade();
    }

    private void Restart()
    {
        if (seen.Length != meaning.Length) seen = new string[meaning.Length];
        for (int i = 0; i < seen.Length; i++) seen[i] = meaning[i].Text;
        (isShown, seenFor) = (false, 0f);
    }

    private void Fade()
    {
        if (!isHammered) return;
        var group = SceneObject.GetOrAddComponent<UiGroup>();
        group.Alpha = Numbers.MoveTowards(group.Alpha, isShown && !IsReady ? DimAlpha : 1f, Clock.UnscaledDelta / FadeSeconds);
        isHammered = group.Alpha < 1f;
    }
}
