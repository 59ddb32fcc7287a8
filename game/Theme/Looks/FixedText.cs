using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Keeps the text on its object in the player's language, for texts that belong to the layout rather than to the menu.
/// </summary>
internal sealed class FixedText : Component
{
    private ILocalizer? localizer;

    public LanguageKey Key { get; set; } = "";

    // Before the menu's constructor, so that the menu may still put in another text.
    protected override void OnCreated()
    {
        if (Key.key is not "")
            Show();
    }

    protected override void OnDestroyed() => localizer?.Destroy();

    public void Show() => (localizer ??= new GameFontBindingLocalizer()).Set(GetComponent<UiText>()!, Key);
}
