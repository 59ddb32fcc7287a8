using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <param name="values">What can be chosen; it may depend on the other settings and on the machine.</param>
/// <param name="item">Makes the list item for a value and its place in the list.</param>
internal sealed class ListOption<T, TValue>(
    LanguageKey text,
    Func<T, TValue> get,
    Action<T, TValue> set,
    Func<T, IReadOnlyList<TValue>> values,
    Func<TValue, int, ILocalizer, ListItem> item
) : Option<T>
{
    internal override OptionsMenuRowComponent Build(RectPlacement rows) => rows.ListRow(text);

    internal override void Show(OptionsMenuRowComponent row, T settings, ILocalizer localizer)
    {
        var list = (OptionsMenuRowList)row;
        list.ListItems = [.. values(settings).Select((value, place) => item(value, place, localizer))];
        if (list.ListItems.Length > 0)
            list.SetValue(values(settings).ToList().IndexOf(get(settings)), invoke: false);
    }

    internal override void Connect(OptionsMenuRowComponent row, T settings, Action changed) =>
        ((OptionsMenuRowList)row).onValueChanged += place =>
        {
            set(settings, values(settings)[place]);
            changed();
        };
}
