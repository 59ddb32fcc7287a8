using System.Collections.Generic;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>Asks the player for a language when the machine uses none of the game's. Only a choice ends it.</summary>
public class LanguageSelect : GameGlobalsPhase, LanguageSelectMenu.IListener
{
    private readonly GeneralSettings general;
    private readonly LanguageSelectMenu languageSelect;

    public LanguageSelect(IEnumerable<SystemLanguage> supportedLanguages, GeneralSettings general, IPhaseOwner owner)
        : base(owner)
    {
        this.general = general;
        languageSelect = new LanguageSelectMenu(supportedLanguages, this);
        languageSelect.SetActive(true);
    }

    public void OnLanguageSelected(SystemLanguage language)
    {
        var before = general.Clone();
        general.CurrentLanguage = language;
        Global.OnGeneralOptionsChanged(before, general); // makes it the language of all screens, and saves it
        End();
    }

    public override void OnShow() => languageSelect.SetActive(true);

    public override void OnHide() => languageSelect.SetActive(false);

    public override void OnDestroy() => languageSelect.Destroy();
}
