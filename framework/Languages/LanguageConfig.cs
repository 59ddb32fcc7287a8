using System.Collections.Generic;
using EngineLayer;

namespace JUXFramework;

/// <summary>Where the texts of all languages lie.</summary>
public sealed class LanguageConfig : Config
{
    /// <summary>The file names without the language code. A later file overrides an earlier one.</summary>
    [Stored]
    public List<string> languageFiles = [];

    [Stored]
    public string languageDirectory = "";

    public IReadOnlyList<string> LanguagesFiles => languageFiles;
    public string LanguageDirectory => languageDirectory;
}
