using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using Directory = System.IO.Directory;

namespace FOZ.Look;

/// <summary>The options that may follow the name and the file on the command line.</summary>
/// <param name="Quality">For pages of the game: a value of the program's own switch.</param>
/// <param name="Earlier">For pages of the game: a folder with earlier pictures, to compare the new ones with.</param>
/// <param name="AtOnce">For pages of the game: how many tours run side by side.</param>
internal sealed record LookOptions(
    (int Width, int Height)? Size = null,
    SystemLanguage Language = SystemLanguage.English,
    bool UsesPad = false,
    string Quality = "low",
    string? Earlier = null,
    int? AtOnce = null
)
{
    private static readonly string[] qualities = ["low", "medium", "high", "ultra"];

    /// <returns>Null if there is an unknown word.</returns>
    public static LookOptions? Parse(IEnumerable<string> words)
    {
        var options = new LookOptions();
        foreach (string word in words)
        {
            if (word == "pad")
                options = options with { UsesPad = true };
            else if (qualities.Contains(word))
                options = options with { Quality = word };
            else if (int.TryParse(word, out int number) && number > 0)
                options = options with { AtOnce = number };
            else if (
                word.Split('x') is [var across, var up]
                && int.TryParse(across, out int width)
                && int.TryParse(up, out int height)
            )
                options = options with { Size = (width, height) };
            else if (Enum.TryParse(word, ignoreCase: true, out SystemLanguage language))
                options = options with { Language = language };
            else if (Directory.Exists(word))
                options = options with { Earlier = word };
            else
                return null;
        }

        return options;
    }
}
