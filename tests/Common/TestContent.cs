using System;
using System.Linq;
using EngineLayer;
using FOZ.Content;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace FOZ.UnitTests;

/// <summary>
/// The game's content, brought up to date once for all tests of a process. After a mistake in it nearly all of them
/// would fail, each after making it anew: so the first one reports what is wrong, and the others only that there is no
/// content.
/// </summary>
internal static class TestContent
{
    private static bool isMade,
        hasFailed;

    /// <summary>
    /// Receives the lines that the developer should see at once. Whatever a test prints itself is not shown.
    /// </summary>
    public static IMessageSink? Console { get; set; }

    public static void Make()
    {
        if (isMade)
            return;
        if (hasFailed)
            throw new InvalidOperationException("There is no content. The first test that failed tells why.");
        hasFailed = true;
        try
        {
            new Workshop(Folders.Packages, Workshop.AllTasks).Make(static progress =>
            {
                if (progress.Done == 0)
                    Console?.OnMessage(
                        new DiagnosticMessage($"Making content, {progress.Total} pieces. All of it takes some minutes.")
                    );
            });
        }
        catch (AggregateException slips)
        {
            throw new InvalidOperationException(string.Join('\n', slips.InnerExceptions.Select(slip => slip.Message)));
        }
        (isMade, hasFailed) = (true, false);
    }
}
