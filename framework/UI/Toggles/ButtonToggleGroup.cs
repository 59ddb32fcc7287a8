/*
 * Keeps a list of toggles and, when one reports that it was chosen, deselects the others. Toggles
 * join and leave through Move, and must be registered before they call NotifyToggleOn, which
 * otherwise throws.
 */
using System;
using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>A group of toggles of which at most one is chosen.</summary>
public sealed class ButtonToggleGroup : Component
{
    /// <summary>Whether a click can switch the chosen toggle off again.</summary>
    public bool allowToggleOff;

    private readonly List<IToggleable> m_Toggles = [];

    public void RegisterToggle(IToggleable toggle)
    {
        if (!m_Toggles.Contains(toggle))
            m_Toggles.Add(toggle);
    }

    public void UnregisterToggle(IToggleable toggle) => m_Toggles.Remove(toggle);

    public void NotifyToggleOn(IToggleable? toggle)
    {
        if (toggle is null || !m_Toggles.Contains(toggle))
            throw new ArgumentException($"Toggle {toggle} is not part of ButtonToggleGroup {this}");
        foreach (var member in m_Toggles)
        {
            // Unless it may be switched off, the chosen toggle stops being interactable, and
            // becomes so again when another is chosen.
            member.interactable = member != toggle || allowToggleOff;
            // The chosen one is spared only if it already reports Selected, so ButtonToggle.Select
            // sets that before it calls.
            if (member != toggle || !member.Selected)
                member.DeSelect();
        }
    }

    internal static void Move(IToggleable toggle, ref ButtonToggleGroup? group, ButtonToggleGroup? newGroup)
    {
        if (group.Exists() && group != newGroup)
            group.UnregisterToggle(toggle);
        group = newGroup;
        if (group.Exists())
            group.RegisterToggle(toggle);
    }
}
