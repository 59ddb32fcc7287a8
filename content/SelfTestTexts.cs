/*
 * Writes small texts for the self-tests into the packages: one table in three forms, and four
 * languages with the same keys. Tasks offers a single task, which runs Add.
 */
using System.Collections.Generic;
using FOZ.Content.Languages;
using JUXFramework;

namespace FOZ.Content;

/// <summary>The tables and translations that the built-in tests read from the packages.</summary>
public sealed class SelfTestTexts : IContentMaker
{
    private const string Table =
        "Key {Key}\tName\tPrice\ntyre\tMud tyre\t400\nblock\tBig block\t2500\nseat\tBucket seat\t150\n";

    public IEnumerable<ContentTask> Tasks => [new("Texts of the self-tests", Add)];

    private static void Add(Workbench bench)
    {
        bench.AddText("test-csv-nodupes", Table);
        // The key "tyre" comes a second time, with another name and price, so that a test can tell
        // which row was kept.
        bench.AddText("test-csv-dupes", Table + "tyre\tPaddle tyre\t900\n");
        bench.AddText("test-csv-encrypted", new EncryptionOffset().Encrypt(Table));
        AddLanguage("en", "Truck {0}", "Start", "Start <b>now</b>");
        AddLanguage("fr", "Camion {0}", "Départ", "Partez <b>maintenant</b>");
        AddLanguage("ja", "トラック{0}", "スタート", "<b>今</b>スタート");
        AddLanguage("ar", "شاحنة {0}", "باب", "باب <b>بيت</b>");

        // The last key is left without a value in each language. The braces of {0} pass through
        // unchanged, as they come in with an argument.
        void AddLanguage(string code, string withArgument, string plain, string withTag) =>
            bench.AddText(
                $"{LanguageFiles.Folder}/test-language-{code}",
                $"test-key-1={withArgument}\ntest-key-2={plain}\ntest-key-tag={withTag}\ntest-key-missing=\n"
            );
    }
}
