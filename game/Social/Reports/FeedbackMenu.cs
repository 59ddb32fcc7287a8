using System;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

/// <summary>Takes the player's words for a report, and says where that was written.</summary>
public sealed class FeedbackMenu : PopupDialogMenu<FeedbackMenuUI>
{
    public const string AssetPath = "UI/FeedbackForm";

    private readonly TaskCompletionSource closed = new();

    /// <param name="write">Writes the report and returns its folder, or null when it could not be written.</param>
    public FeedbackMenu(Func<string, string?> write)
        : base(AssetPath)
    {
        UI.field.Question = "feedback_question";
        Set(UI.message, "feedback_request", UI.field.Question);
        UI.saveButton.FullyEnabled(false);
        UI.field.ValueChanged += text => UI.saveButton.FullyEnabled(!string.IsNullOrWhiteSpace(text));
        UI.saveButton.Clicked += Save;
        UI.field.OnSubmitText += _ =>
        {
            if (UI.saveButton.IsEnabledActiveAndInteractable())
                Save();
        };
        UI.backButton.Clicked += Destroy;

        void Save() => ShowResult(write(UI.field.Text));
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        closed.TrySetResult();
    }

    [StartUpStep]
    private static void Provide()
    {
        string unsent = ""; // kept so that closing the form by mistake loses no words
        Bugsee.Presenter = write =>
        {
            var form = new FeedbackMenu(text =>
            {
                string? folder = write(text);
                if (folder is not null)
                    unsent = "";
                return folder;
            });
            foreach (char letter in unsent)
                form.UI.field.Insert(letter); // as if typed, or the next letter would replace them all
            form.UI.field.ValueChanged += text => unsent = text;
            form.Show();
            return form.closed.Task;
        };
    }

    private void ShowResult(string? folder)
    {
        if (folder is null)
        {
            Set(UI.message, "report_failed"); // the words stay, for another try
            return;
        }
        Set(UI.message, "feedback_written", new LanguageKey("report_written"), folder);
        SetText(UI.backButton, "menu_ok");
        UI.field.SceneObject.SetActive(false);
        UI.saveButton.SceneObject.SetActive(false);
    }
}
