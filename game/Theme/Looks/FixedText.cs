using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Beside a text that belongs to the layout rather than to the menu: keeps it in the player's language.</summary>
internal sealed class FixedText : Component
{
    private ILocalizer? localizer;

    public LanguageKey Key { get; set; } = "";

    // Before the menu's constructor, so that the menu may still put in another text.
    protected override void OnCreated()
    {
        if (Key.key is not "") Show();
    }

    protected override void OnDestroyed() => localizer?.Destroy();

    public void Show() => (localizer ??= new GameFontBindingLocalizer()).Set(GetComponent<UiText>()!, Key);
}
