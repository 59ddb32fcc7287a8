using System;
using System.Collections.Concurrent;
using System.Threading;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>
/// Makes a password slow to guess: a server looks at one login of an address after the other, and each wrong one holds up the next for longer.
/// A right one costs no time.
/// </summary>
internal sealed class LoginGuard
{
    private const int MostDoublings = 4; // from half a second to eight

    private readonly ConcurrentDictionary<System.Net.IPAddress, Client> clients = [];

    internal TimeSpan FirstWait { get; init; } = TimeSpan.FromSeconds(0.5);

    /// <summary>Answers what <paramref name="isRight"/> says, and a refusal only after the wait.</summary>
    public async Task<bool> Check(System.Net.IPAddress address, Func<Task<bool>> isRight)
    {
        Client client = clients.GetOrAdd(address, static _ => new Client());
        await client.Turn.WaitAsync();
        try
        {
            if (await isRight())
            {
                client.WrongInARow = 0;
                return true;
            }
            // Also when the connection has ended: a new one must not be a way around the wait.
            await Task.Delay(FirstWait * (1 << Math.Min(client.WrongInARow++, MostDoublings)));
            return false;
        }
        finally { client.Turn.Release(); }
    }

    private sealed class Client
    {
        public readonly SemaphoreSlim Turn = new(1);
        public int WrongInARow;
    }
}
