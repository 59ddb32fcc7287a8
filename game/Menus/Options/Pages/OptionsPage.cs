using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>What the pages of the options share: filling their rows. The names of the rows are their templates'.</summary>
public abstract class OptionsPage<T>(string assetPath) : GameMenu<T>(assetPath) where T : UI
{
    protected static void ShowRow(Component row, bool shows) => row.SceneObject.SetActive(shows);

    /// <summary>Items whose values are their places.</summary>
    protected ListItem[] Items(params IEnumerable<LanguageKey> names) => [.. names.Select((name, index) => new ListItemLocalized(name, index, Localizer))];

    protected void SetStates(OptionsMenuRowToggle row, string on, string off)
    {
        Set(row.OnText, on);
        Set(row.OffText, off);
    }
}
