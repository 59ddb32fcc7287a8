using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// What a page of the options offers, from top to bottom. Each option is described once: its text, the setting that
/// keeps it, and its possible values. The page makes its rows from that, shows the settings in them and writes back
/// what the player chooses.
/// </summary>
/// <typeparam name="T">The settings of the page.</typeparam>
public sealed class OptionList<T>
{
    private readonly List<Option<T>> options = [];

    public int Count => options.Count;
    public Option<T> this[int place] => options[place];

    /// <param name="isShown">Whether the player sees it now. If null, it is always shown.</param>
    /// <param name="actsAtOnce">See <see cref="Option{T}.ActsAtOnce"/>.</param>
    public OptionList<T> Toggle(
        string text,
        Func<T, bool> get,
        Action<T, bool> set,
        string on = "options_on",
        string off = "options_off",
        Func<T, bool>? isShown = null,
        bool actsAtOnce = false
    ) => Add(new ToggleOption<T>(text, get, set, on, off) { IsShown = isShown ?? Always, ActsAtOnce = actsAtOnce });

    /// <inheritdoc cref="Toggle"/>
    public OptionList<T> Slider(
        string text,
        Func<T, float> get,
        Action<T, float> set,
        float min = 0f,
        float max = 1f,
        Func<T, bool>? isShown = null,
        bool actsAtOnce = false
    ) => Add(new SliderOption<T>(text, get, set, min, max) { IsShown = isShown ?? Always, ActsAtOnce = actsAtOnce });

    /// <inheritdoc cref="Toggle"/>
    /// <param name="names">One for each value of the enumeration, from the lowest up.</param>
    public OptionList<T> List<TValue>(
        string text,
        Func<T, TValue> get,
        Action<T, TValue> set,
        string[] names,
        Func<T, bool>? isShown = null
    )
        where TValue : struct, Enum
    {
        var values = Enum.GetValues<TValue>();
        if (names.Length != values.Length)
            throw new ArgumentException(
                $"'{text}' needs one name for each {typeof(TValue).Name}: {string.Join(", ", values)}.",
                nameof(names)
            );
        return List(text, get, set, _ => values, value => names[Array.IndexOf(values, value)], isShown);
    }

    /// <inheritdoc cref="Toggle"/>
    /// <param name="values">What can be chosen; it may depend on the other settings and on the machine.</param>
    public OptionList<T> List<TValue>(
        string text,
        Func<T, TValue> get,
        Action<T, TValue> set,
        Func<T, IReadOnlyList<TValue>> values,
        Func<TValue, LanguageKey> name,
        Func<T, bool>? isShown = null
    ) =>
        List(
            text,
            get,
            set,
            values,
            (value, place, localizer) => new ListItemLocalized(name(value), place, localizer),
            isShown
        );

    /// <inheritdoc cref="Toggle"/>
    /// <param name="values">What can be chosen; it may depend on the other settings and on the machine.</param>
    /// <param name="item">
    /// Makes the list item for a value and its place in the list. Needed for values whose names are not texts of the
    /// game.
    /// </param>
    public OptionList<T> List<TValue>(
        string text,
        Func<T, TValue> get,
        Action<T, TValue> set,
        Func<T, IReadOnlyList<TValue>> values,
        Func<TValue, int, ILocalizer, ListItem> item,
        Func<T, bool>? isShown = null,
        bool actsAtOnce = false
    ) =>
        Add(
            new ListOption<T, TValue>(text, get, set, values, item)
            {
                IsShown = isShown ?? Always,
                ActsAtOnce = actsAtOnce,
            }
        );

    /// <summary>Makes the rows of the page, in its template.</summary>
    internal OptionsMenuRowComponent[] Build(RectPlacement rows) => [.. options.Select(option => option.Build(rows))];

    private static bool Always(T settings) => true;

    private OptionList<T> Add(Option<T> option)
    {
        options.Add(option);
        return this;
    }
}
