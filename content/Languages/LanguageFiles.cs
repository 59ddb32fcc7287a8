using System.Collections.Generic;
using System.Linq;
using JUXFramework;

namespace FOZ.Content.Languages;

/// <summary>
/// Packs the translations that lie beside this file; <see cref="TranslationTable"/> describes their format.
/// </summary>
public sealed class LanguageFiles : IContentMaker
{
    internal const string Folder = "LanguageFile";

    private static readonly string[] names = ["juxframework-language", "foz-language", "foz-parts"];

    public IEnumerable<ContentTask> Tasks
    {
        get
        {
            // Every language has a file of each name. The settings are read outside the task, because a task is redone
            // whenever code that it reaches has changed: their checks exist in debug builds only, so debug and release
            // builds would keep undoing each other's work.
            string[] isoCodes =
            [
                .. GeneralSettings.SupportedLanguages.Select(static language =>
                    Language.GetLanguageInfo(language).isoCode
                ),
            ];
            return [new("Languages", bench =>
                {
                    bench.AddData(
                        "Configs/" + typeof(LanguageConfig).FullName,
                        new LanguageConfig { languageDirectory = Folder, languageFiles = [.. names] }
                    );
                    foreach (string name in names)
                    foreach (string code in isoCodes)
                        bench.AddFile($"{Folder}/{name}-{code}.txt", bench.ReadSource($"Languages/{name}-{code}.txt"));
                })];
        }
    }
}
