namespace JUXFramework;

/// <summary>The clipboard of one platform.</summary>
public interface IBoard
{
    void SetText(string text);
    string GetText();
}
