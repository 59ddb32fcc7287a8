/*
 * Fills a popup that asks a question with two answers. The constructor sets the question and both
 * captions from language keys, then enlarges the bubble if asked to. It subscribes to no clicks,
 * so a derived dialog has to do that in its own constructor.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A question with two answers. Derived dialogs decide what these do.</summary>
public abstract class ConfirmDialog : PopupDialogMenu<ConfirmDialogUI>
{
    public const string DEFAULT_PATH = "UI/ConfirmDialog";

    protected ConfirmDialog(LanguageKey message, LanguageKey no, LanguageKey yes, BubbleSize size = BubbleSize.Standard)
        : this(DEFAULT_PATH, message, no, yes, size) { }

    protected ConfirmDialog(
        string path,
        LanguageKey message,
        LanguageKey no,
        LanguageKey yes,
        BubbleSize size = BubbleSize.Standard
    )
        : base(path)
    {
        Set(UI.message, message);
        Set(UI.noButton.First<UiText>(), no);
        Set(UI.yesButton.First<UiText>(), yes);
        // Standard keeps the size that the template and its layout have given the bubble.
        if (size == BubbleSize.Wide)
            Resize(1800f, 800f);
        else if (size == BubbleSize.Large)
            Resize(2000f, 1200f);
    }

    public enum BubbleSize
    {
        Standard = 0,
        Wide = 1,
        Large = 2,
    }

    private void Resize(float width, float height)
    {
        // This goes first, so that the fitter no longer decides the size that is set below.
        if (UI.bubble.SceneObject.HasComponent(out LayoutFitter? fitter))
            fitter.Enabled = false;
        // Axis 1 is the height and axis 0 the width, so Wide gives 1800 by 800.
        UI.bubble.SetSizeAlong(1, height);
        UI.bubble.SetSizeAlong(0, width);
    }
}
