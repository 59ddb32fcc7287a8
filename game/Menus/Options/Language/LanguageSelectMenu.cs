/*
 * Makes the buttons through the template delegate of the UI, in the order in which the languages
 * come, and passes a click on to the listener as the language of that button.
 */
using System.Collections.Generic;
using JUXFramework;

namespace FOZ;

/// <summary>A button for each language, which names it in that language.</summary>
public class LanguageSelectMenu : GameMenu<LanguageSelectMenuUI>
{
    public const string AssetPath = "UI/LanguageSelectMenu";

    public LanguageSelectMenu(IEnumerable<SystemLanguage> supportedLanguages, IListener listener)
        : base(AssetPath, GameMenuOption.EnableBlur)
    {
        foreach (var language in supportedLanguages)
        {
            var button = UI.template(UI.languageGroup, language.ToString());
            var caption = button.Caption();
            caption.Font = GetFont(caption.Font, language);
            caption.Text = LanguageNames.Of(language);
            // The loop variable is a new one in each pass, so each handler keeps its own language.
            button.Clicked += () => listener.OnLanguageSelected(language);
        }
    }

    public interface IListener
    {
        void OnLanguageSelected(SystemLanguage language);
    }
}
