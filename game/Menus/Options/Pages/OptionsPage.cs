using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A page of the options. It shows the settings in the rows of its list, and writes into them what the player chooses
/// there.
/// </summary>
/// <typeparam name="TSettings">The type of the game's own settings that the page shows.</typeparam>
public abstract class OptionsPage<TSettings, T> : GameMenu<T>
    where T : OptionsPageUI
{
    private readonly TSettings settings;
    private readonly OptionList<TSettings> options;

    protected OptionsPage(string assetPath, LanguageKey title, TSettings settings, OptionList<TSettings> options)
        : base(assetPath)
    {
        this.settings = settings;
        this.options = options;
        Set(UI.title, title);
        ShowValues();
        ShowRows();
        for (int i = 0; i < options.Count; i++)
        {
            var option = options[i];
            option.Connect(UI.options[i], settings, () => OnChanged(option));
        }
    }

    protected static void ShowRow(Component row, bool shows) => row.SceneObject.SetActive(shows);

    /// <summary>Shows all settings again, because one choice may change others, and which of them there are.</summary>
    protected void Refresh()
    {
        ShowValues();
        UI.StartRoutine(ShowRowsNextFrame());
    }

    /// <summary>Called when the player has changed an option that acts at once.</summary>
    protected virtual void ActAtOnce() { }

    private void OnChanged(Option<TSettings> option)
    {
        Refresh();
        if (option.ActsAtOnce)
            ActAtOnce();
    }

    private void ShowValues()
    {
        for (int i = 0; i < options.Count; i++)
            options[i].Show(UI.options[i], settings, Localizer);
    }

    private void ShowRows()
    {
        for (int i = 0; i < options.Count; i++)
            ShowRow(UI.options[i], options[i].IsShown(settings));
    }

    // The rows change in the next frame, because one of them may still be handling the press.
    private IEnumerator ShowRowsNextFrame()
    {
        yield return null;
        ShowRows();
    }
}
