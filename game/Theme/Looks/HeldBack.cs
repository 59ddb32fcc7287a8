using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Protects a control that spends, decides for good or throws away at one press. It takes no press until the player has
/// had time to see what it does: whoever presses in a hurry has to stop first, on any device and wherever they press.
/// The control turns dim only for them, so that all others see it as ever.
/// </summary>
public sealed class HeldBack : Component
{
    private const float FadeSeconds = 0.15f,
        DimAlpha = 0.45f;
    private const float LongestDoubt = 0.3f; // seconds

    /// <summary>
    /// How long the player must stop after the last press. It is usually longer than the time between hurried clicks,
    /// and less than a look takes.
    /// </summary>
    public float seconds = 0.6f;

    /// <summary>
    /// The texts that say what the control does. When one of them changes, the player has to look again.
    /// </summary>
    public UiText[] meaning = [];

    /// <summary>
    /// Whether only presses of a pad are held back. For a text field, where such a press opens a keyboard on which the
    /// next ones would write.
    /// </summary>
    public bool onlyFromPads;

    private Selectable control = null!;
    private string[] seen = [];
    private float seenFor;
    private bool isShown,
        isHammered;

    // A press may have come at any time within the frame. In a long one, the player gets the benefit of the doubt.
    public bool IsReady => IsSpared || seenFor + MathF.Min(Clock.UnscaledDelta, LongestDoubt) >= seconds && !HasChanged;

    private bool IsSpared => onlyFromPads && !Devices.IsPadInUse;

    private bool HasChanged
    {
        get
        {
            for (int i = 0; i < seen.Length; i++)
                if (meaning[i].Text != seen[i])
                    return true;
            return seen.Length != meaning.Length;
        }
    }

    protected override void OnCreated() => control = GetComponent<Selectable>()!;

    protected override void OnDisabled()
    {
        Restart();
        if (SceneObject.GetComponent<UiGroup>() is { } group)
            group.Alpha = 1f;
    }

    protected override void OnLateFrame()
    {
        if (HasChanged || !control.Enabled || !control.IsInteractable || control.IsCovered)
            Restart();
        else if (!isShown)
            isShown = true; // the frame that has brought it doesn't count: it may have been a long one, and its press was for something else
        else if (seenFor < seconds)
        {
            isHammered |= Devices.IsChoosing && !IsSpared;
            seenFor = Devices.IsChoosing ? 0f : seenFor + Clock.UnscaledDelta;
        }
        Fade();
    }

    private void Restart()
    {
        if (seen.Length != meaning.Length)
            seen = new string[meaning.Length];
        for (int i = 0; i < seen.Length; i++)
            seen[i] = meaning[i].Text;
        isShown = false;
        seenFor = 0f;
    }

    private void Fade()
    {
        if (!isHammered)
            return;
        var group = SceneObject.GetOrAddComponent<UiGroup>();
        group.Alpha = Numbers.MoveTowards(
            group.Alpha,
            isShown && seenFor < seconds ? DimAlpha : 1f,
            Clock.UnscaledDelta / FadeSeconds
        );
        isHammered = group.Alpha < 1f;
    }
}
