using System.Globalization;
using System.Runtime.CompilerServices;
using Xunit;

// The engine, its clocks and its scenes exist once per process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestCollectionOrderer("FOZ.UnitTests.ClassesByName", "FOZ.UnitTests.Common")]

internal static class TestRun
{
    /// <summary>
    /// Whatever this machine's language is, the game sees one without a language, and begins in English and metres. The
    /// machine's figures are written as nobody writes them, 1_234~5: where one of them shows up, it doesn't follow the
    /// language of the game.
    /// </summary>
    [ModuleInitializer]
    internal static void SpeakNoLanguage()
    {
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        (culture.NumberFormat.NumberGroupSeparator, culture.NumberFormat.NumberDecimalSeparator) = ("_", "~");
        CultureInfo.DefaultThreadCurrentCulture = culture;
    }
}
