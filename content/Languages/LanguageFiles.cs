using System.Collections.Generic;
using System.Linq;
using JUXFramework;

namespace FOZ.Content.Languages;

/// <summary>Packs the texts that lie beside this file; <see cref="TranslationTable"/> tells their form.</summary>
public sealed class LanguageFiles : IContentMaker
{
    internal const string Folder = "LanguageFile";

    private static readonly string[] names = ["juxframework-language", "foz-language", "foz-parts"];

    public IEnumerable<ContentTask> Tasks
    {
        get
        {
            // Each has a file of every name. The settings are asked out here, because a task is due again whenever code that it reaches has changed:
            // their checks exist in debug builds only, so the two kinds of build would make it anew in turns.
            string[] isoCodes = [.. GeneralSettings.SupportedLanguages.Select(static language => Language.GetLanguageInfo(language).isoCode)];
            return
            [
                new("Languages", bench =>
                {
                    bench.AddData("Configs/" + typeof(LanguageConfig).FullName, new LanguageConfig { languageDirectory = Folder, languageFiles = [.. names] });
                    foreach (string name in names)
                        foreach (string code in isoCodes) bench.AddFile($"{Folder}/{name}-{code}.txt", bench.ReadSource($"Languages/{name}-{code}.txt"));
                }),
            ];
        }
    }
}
