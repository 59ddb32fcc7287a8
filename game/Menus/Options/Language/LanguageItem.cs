using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A language under the name that its own speakers give it, in a font that has their letters.</summary>
internal sealed class LanguageItem(SystemLanguage language, int place, ILocalizer localizer)
    : ListItem(LanguageNames.Of(language), place)
{
    public override void Set(UiText field) =>
        field.Text = $"<font={localizer.GetFontName(field.Font, language)}>{this}</font>";
}
