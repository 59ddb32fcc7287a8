/*
 * Ties a slider row to one float of a settings object: Build makes the row, Show fills it through
 * the getter, and Connect writes the player's changes back through the setter.
 */
using System;
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class SliderOption<T>(LanguageKey text, Func<T, float> get, Action<T, float> set, float min, float max)
    : Option<T>
{
    internal override OptionsMenuRowComponent Build(RectPlacement rows) => rows.SliderRow(text, min, max);

    internal override void Show(OptionsMenuRowComponent row, T settings, ILocalizer localizer) =>
        ((OptionsMenuRowSlider)row).SetSliderValue(get(settings), invoke: false);

    internal override void Connect(OptionsMenuRowComponent row, T settings, Action changed) =>
        ((OptionsMenuRowSlider)row).onValueChanged += value =>
        {
            set(settings, value);
            // Comes after the setter, so that whoever is told already finds the new value.
            changed();
        };
}
