using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class LanguageSelectTemplate() : ScreenTemplate<LanguageSelectMenuUI>(LanguageSelectMenu.AssetPath)
{
    protected override int Order => ScreenOrder.Popup;

    public override IMenu Sample() =>
        new LanguageSelectMenu(GeneralSettings.SupportedLanguages, Nobody<LanguageSelectMenu.IListener>());

    // No words: the player may not be able to read them.
    protected override void Build(RectPlacement screen, LanguageSelectMenuUI ui)
    {
        screen.Backdrop();
        screen.Icon(Icon.Globe, 200f, ThemeColors.Accent).At(TextAlign.Center, 0f, 400f, 200f, 200f);
        ui.languageGroup = screen
            .Grid("Languages", 520f, 124f, columns: 3, spacing: 28f)
            .At(TextAlign.Center, 0f, -100f, 1616f, 580f);
        ui.template = static (group, name) =>
        {
            var answer = group.Answer<LanguageButton>(name).HeldBack();
            answer.GetComponent<HeldBack>()!.seconds = 1.2f; // so that clicking past the logos doesn't end in an unreadable language
            return answer;
        };
    }
}
