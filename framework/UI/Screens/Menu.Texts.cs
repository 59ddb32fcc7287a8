using EngineLayer;
using JUXFramework.IoC;

namespace JUXFramework;

// Texts set here follow the player's language for as long as the screen lives.
public partial class Menu<T>
{
    private ILocalizer? localizer;

    public ILocalizer Localizer => localizer ??= Context.Current.Get<ILocalizer>();

    protected void Set(UiText field, LanguageKey key) => Localizer.Set(field, key);

    protected void Set(UiText field, string key, params object[] args) => Set(field, new LanguageKey(key, args));

    /// <param name="language">The language whose font is used.</param>
    protected void Set(UiText field, SystemLanguage language, string key, params object[] args) =>
        Localizer.Set(field, new LanguageKey(key, args), language);

    protected void SetText(UiButton button, string key, params object[] args) =>
        Set(button.GetComponentInChildren<UiText>(includeInactive: true) ?? button.First<UiText>(), key, args); // even if the button is hidden

    /// <summary>The text in the current language.</summary>
    protected string Translate(LanguageKey key) => Language.GetTranslation(key);

    protected string Translate(string key, params object[] args) => Translate(new LanguageKey(key, args));

    protected UiFont GetFont(UiFont currentFont, SystemLanguage language) => Localizer.GetFont(currentFont, language);
}
