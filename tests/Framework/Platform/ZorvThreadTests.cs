using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework.ThreadSafe;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ZorvThreadTests : HeadlessTest
{
    public ZorvThreadTests() => ZorvThread.Setup();

    [Fact]
    public void WorkersCallTheMainThreadAndReturnToTheirOwn()
    {
        int main = System.Environment.CurrentManagedThreadId;
        Task<(int, int)> worker = Task.Run(async () =>
        {
            Assert.False(ZorvThread.IsRunningOnZorvThread);
            int there = await ZorvThread.Invoke(() => System.Environment.CurrentManagedThreadId);
            return (there, System.Environment.CurrentManagedThreadId);
        });
        var (ranOn, resumedOn) = RunUntilDone(worker);
        Assert.Equal(main, ranOn);
        Assert.NotEqual(main, resumedOn);
        Assert.True(ZorvThread.Invoke(() => 5).IsCompletedSuccessfully); // at once on the main thread
    }

    [Fact]
    public void AFailingActionIsLoggedOnceWithItsCaller()
    {
        var errors = new List<string>();
        void Note(LogKind kind, string message, string trace) => errors.Add(message);
        EngineLog.MessageLogged += Note;
        try
        {
            Task worker = Task.Run(() => ZorvThread.Invoke(() => throw new TimeoutException("boom")));
            RunUntilDone(worker);
        }
        finally
        {
            EngineLog.MessageLogged -= Note;
        }
        string error = Assert.Single(errors);
        Assert.StartsWith("System.TimeoutException: boom\n", error);
        Assert.Matches(
            nameof(AFailingActionIsLoggedOnceWithItsCaller) + @"\(\) at \(.*ZorvThreadTests\.cs:[0-9]+\)$",
            error
        );
    }
}
