using System;
using System.Linq;
using EngineLayer;
using FOZ.Content;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace FOZ.UnitTests;

/// <summary>
/// The game's content, brought up to date once for all tests of a process. After a slip in it nearly all of them would fail, each after making it
/// anew: so the first one tells what is wrong, and the others that there is no content.
/// </summary>
internal static class TestContent
{
    private static bool isMade, hasFailed;

    /// <summary>Where lines go that the developer sees at once. What a test prints itself is kept from him.</summary>
    public static IMessageSink? Console { get; set; }

    public static void Make()
    {
        if (isMade) return;
        if (hasFailed) throw new InvalidOperationException("There is no content. The first test that failed tells why.");
        hasFailed = true;
        try
        {
            new Workshop(Folders.Packages, Workshop.AllTasks).Make(static progress =>
            {
                if (progress.Done == 0) Console?.OnMessage(new DiagnosticMessage($"Making content, {progress.Total} pieces. All of it takes some minutes."));
            });
        }
        catch (AggregateException slips)
        {
            throw new InvalidOperationException(string.Join('\n', slips.InnerExceptions.Select(slip => slip.Message)));
        }
        (isMade, hasFailed) = (true, false);
    }
}
