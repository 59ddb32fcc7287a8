/*
 * Puts up the skip button and, once it is clicked, a yes-or-no question. This menu is the listener
 * of that question, and only a yes reaches its own listener, which does the actual skipping.
 */
using JUXFramework;

namespace FOZ;

/// <summary>A button in a corner of the screen that leads out of the tutorial. It asks first.</summary>
public class SkipTutorialMenu : GameMenu<SkipTutorialMenuUI>, YesNoConfirmDialog.IListener
{
    public const string AssetPath = "UI/SkipTutorial";

    private readonly IListener listener;
    private YesNoConfirmDialog? dialog;

    public SkipTutorialMenu(IListener listener)
        : base(AssetPath)
    {
        this.listener = listener;
        UI.skipTutorial.Clicked += OnSkipTutorial;
    }

    public interface IListener
    {
        void OnSkipTutorial();
    }

    /// <summary>
    /// Removes the previous question before it opens a new one, so that repeated clicks don't stack
    /// them.
    /// </summary>
    public void OnSkipTutorial()
    {
        dialog.SafeDestroy();
        dialog = new YesNoConfirmDialog("menu_confirm_skip_tutorial", this);
        dialog.Show();
    }

    public void Yes(YesNoConfirmDialog sender)
    {
        // The question goes first, because the listener may load another mode and destroy this
        // menu.
        sender.Destroy();
        listener.OnSkipTutorial();
    }

    public void No(YesNoConfirmDialog sender) => sender.Destroy();

    protected override void OnDestroy()
    {
        dialog.SafeDestroy();
        base.OnDestroy();
    }
}
