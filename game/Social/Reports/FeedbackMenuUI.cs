/*
 * Carries the parts of the feedback popup from FeedbackMenuTemplate to FeedbackMenu.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public sealed class FeedbackMenuUI : UI
{
    public UiText message = null!;
    public AdvancedTextField field = null!;
    public BackButton backButton = null!;
    public UiButton saveButton = null!;
}
