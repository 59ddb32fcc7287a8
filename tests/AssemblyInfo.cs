using System.Globalization;
using System.Runtime.CompilerServices;
using Xunit;

// The engine, its clocks and its scenes exist once per process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestCollectionOrderer("FOZ.UnitTests.ClassesByName", "FOZ.UnitTests.Common")]

internal static class TestRun
{
    /// <summary>What screens say is compared in English and metres, whatever this machine speaks.</summary>
    [ModuleInitializer]
    internal static void SpeakEnglish() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
}
