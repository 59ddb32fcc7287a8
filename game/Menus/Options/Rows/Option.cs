using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A line of the options, as <see cref="OptionList{T}"/> describes it. It keeps nothing: the value lies in the
/// settings.
/// </summary>
/// <typeparam name="T">The settings that it belongs to.</typeparam>
public abstract class Option<T>
{
    /// <summary>Whether the player sees it now.</summary>
    public Func<T, bool> IsShown { get; init; } = static _ => true;

    /// <summary>
    /// Whether it acts with each step that the player takes. All others wait until the player leaves the options.
    /// </summary>
    public bool ActsAtOnce { get; init; }

    /// <summary>Makes the row. Only called in a template.</summary>
    internal abstract OptionsMenuRowComponent Build(RectPlacement rows);

    /// <summary>Shows the setting in the row, which doesn't report this as a change.</summary>
    internal abstract void Show(OptionsMenuRowComponent row, T settings, ILocalizer localizer);

    /// <summary>Writes what the player does in the row into the settings.</summary>
    internal abstract void Connect(OptionsMenuRowComponent row, T settings, Action changed);
}
