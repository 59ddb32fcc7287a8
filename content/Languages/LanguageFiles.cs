using System.Collections.Generic;
using System.Linq;
using JUXFramework;

namespace FOZ.Content.Languages;

/// <summary>Packs the texts that lie beside this file; <see cref="TranslationTable"/> tells their form.</summary>
public sealed class LanguageFiles : IContentMaker
{
    internal const string Folder = "LanguageFile";

    private static readonly string[] names = ["juxframework-language", "foz-language", "foz-parts"];

    // Each has a file of every name.
    private static IEnumerable<string> IsoCodes => GeneralSettings.SupportedLanguages.Select(static language => Language.GetLanguageInfo(language).isoCode);

    public IEnumerable<ContentTask> Tasks =>
    [
        new("Languages", static bench =>
        {
            bench.AddData("Configs/" + typeof(LanguageConfig).FullName, new LanguageConfig { languageDirectory = Folder, languageFiles = [.. names] });
            foreach (string name in names)
                foreach (string code in IsoCodes) bench.AddFile($"{Folder}/{name}-{code}.txt", bench.ReadSource($"Languages/{name}-{code}.txt"));
        }),
    ];
}
