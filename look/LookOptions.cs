using System;
using System.Collections.Generic;
using JUXFramework;

namespace FOZ.Look;

/// <summary>The options that may follow the name and the file on the command line.</summary>
internal sealed record LookOptions(
    (int Width, int Height)? Size = null,
    SystemLanguage Language = SystemLanguage.English,
    bool UsesPad = false
)
{
    /// <returns>Null if there is an unknown word.</returns>
    public static LookOptions? Parse(IEnumerable<string> words)
    {
        var options = new LookOptions();
        foreach (string word in words)
        {
            if (word == "pad")
                options = options with { UsesPad = true };
            else if (
                word.Split('x') is [var across, var up]
                && int.TryParse(across, out int width)
                && int.TryParse(up, out int height)
            )
                options = options with { Size = (width, height) };
            else if (Enum.TryParse(word, ignoreCase: true, out SystemLanguage language))
                options = options with { Language = language };
            else
                return null;
        }

        return options;
    }
}
