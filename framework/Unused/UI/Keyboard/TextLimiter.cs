using EngineLayer;

/// <summary>
/// Shrinks the text on its object as it grows beyond a number of characters. The size that it starts with is the
/// largest.
/// </summary>
public sealed class TextLimiter : Component
{
    public int characterLimit;

    private UiText targetText = null!;
    private string? lastText;
    private float maxSize;

    protected override void OnStarted()
    {
        targetText = GetComponent<UiText>()!;
        maxSize = targetText.FontSize;
    }

    protected override void OnFrame()
    {
        if (targetText.Text == lastText)
            return;
        lastText = targetText.Text;
        targetText.FontSize = lastText.Length > characterLimit ? maxSize * characterLimit / lastText.Length : maxSize;
    }
}
