using System;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The entries of a row and the settings that they show. When these change, an entry whose settings are still there is
/// kept.
/// </summary>
public sealed class ListEntries<TSettings, TEntry>(ScrollRectSnap list, RectPlacement parent)
    where TSettings : ListItemSettings
    where TEntry : class, IMenuComponent<TSettings>
{
    public TSettings[] Settings { get; private set; } = [];

    public TEntry[] Items { get; private set; } = [];

    public TSettings Selected => Settings[list.SelectedIndex];

    /// <summary>Puts the entries into the row, each as wide as the widest needs.</summary>
    /// <returns>The new index of the selected entry, or 0 when it has gone.</returns>
    public int Show(TSettings[] newSettings, Func<TSettings, TEntry> make)
    {
        var selected = Settings.ElementAtOrDefault(list.SelectedIndex);
        var unused = Settings.Zip(Items).ToList();
        Items = Array.ConvertAll(newSettings, settings =>
        {
            int old = unused.FindIndex(entry => entry.First.Equals(settings));
            if (old < 0)
                return make(settings);
            var kept = unused[old].Second;
            unused.RemoveAt(old);
            kept.Update(settings);
            return kept;
        });
        Settings = newSettings;

        // Entries that have gone must not count as children until the end of the frame.
        foreach (var (_, gone) in unused)
        {
            gone.rectTransform.SetParent(null);
            gone.Destroy();
        }

        for (int i = 0; i < Items.Length; i++)
        {
            Items[i].rectTransform.AffixTo(parent);
            Items[i].rectTransform.SiblingIndex = i;
        }

        parent.SetSizeAlong(
            0,
            newSettings.Length == 0
                ? 0f
                : newSettings.Max(static settings => settings.StoreMinWidth) * newSettings.Length
        );
        UiLayout.LayoutNow(parent);
        list.ForceUpdate();
        return selected is null ? 0 : Math.Max(0, Array.IndexOf(newSettings, selected));
    }
}
