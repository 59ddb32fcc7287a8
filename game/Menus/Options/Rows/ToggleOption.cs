/*
 * Ties a two-state row to one bool of a settings object: Build makes the row, Show fills it, and
 * Connect writes changes back before it reports them.
 */
using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class ToggleOption<T>(
    LanguageKey text,
    Func<T, bool> get,
    Action<T, bool> set,
    LanguageKey on,
    LanguageKey off
) : Option<T>
{
    internal override OptionsMenuRowComponent Build(RectPlacement rows) => rows.ToggleRow(text);

    internal override void Show(OptionsMenuRowComponent row, T settings, ILocalizer localizer)
    {
        var toggle = (OptionsMenuRowToggle)row;
        // The texts of both states are set here rather than in Build, because Show is the one that
        // gets a localizer.
        localizer.Set(toggle.OnText, on);
        localizer.Set(toggle.OffText, off);
        toggle.ToggleState(get(settings), invoke: false);
    }

    internal override void Connect(OptionsMenuRowComponent row, T settings, Action changed) =>
        ((OptionsMenuRowToggle)row).onToggle += value =>
        {
            set(settings, value);
            changed();
        };
}
