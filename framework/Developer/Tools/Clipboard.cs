using EngineLayer;

namespace JUXFramework;

/// <summary>The text that is shared with other programs. Use it on the main thread only.</summary>
public static class Clipboard
{
    private static readonly IBoard board = new DesktopBoard();

    public static void SetText(string text) => board.SetText(text);

    public static string GetText() => board.GetText();

    private sealed class DesktopBoard : IBoard
    {
        public void SetText(string text) => Desktop.Clipboard = text;

        public string GetText() => Desktop.Clipboard;
    }
}
