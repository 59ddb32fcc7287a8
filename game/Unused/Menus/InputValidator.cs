using EngineLayer;

namespace FOZ;

/// <summary>Keeps names that players type to letters, digits, spaces, apostrophes and hyphens.</summary>
public sealed class InputValidator : Component
{
    /// <returns>The character, or the null character to drop it.</returns>
    public char Validate(string text, int position, char character) =>
        char.IsLetterOrDigit(character) || character is ' ' or '\'' or '-' ? character : '\0';

    protected override void OnCreated()
    {
        var field = GetComponent<UiInputField>()!;
        var earlier = field.Validate;
        field.Validate = earlier is null
            ? Validate
            : (text, position, character) =>
            {
                char kept = earlier(text, position, character);
                return kept == '\0' ? kept : Validate(text, position, kept);
            };
    }
}
