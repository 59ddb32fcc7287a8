using System;
using System.Collections.Concurrent;
using System.Threading;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>
/// Makes a password slow to guess: after a wrong login, a server checks no other from that address for a while, longer
/// each time. Logins that arrive meanwhile are checked together afterwards, so a right one never waits longer than the
/// longest of these delays.
/// </summary>
internal sealed class LoginGuard
{
    private const int MostDoublings = 4; // of the wait, from half a second to eight

    private readonly ConcurrentDictionary<System.Net.IPAddress, Client> clients = [];

    internal TimeSpan FirstWait { get; init; } = TimeSpan.FromSeconds(0.5);

    /// <summary>Returns the result of <paramref name="isRight"/>, but a refusal only after the wait.</summary>
    public async Task<bool> Check(System.Net.IPAddress address, Func<Task<bool>> isRight)
    {
        Client client = clients.GetOrAdd(address, static _ => new Client());
        await client.Wait;
        if (await isRight())
        {
            client.WrongInARow = 0;
            return true;
        }
        // Even if the connection has ended: a new one must not be a way around the wait.
        Task wait = Task.Delay(
            FirstWait * (1 << Math.Min(Interlocked.Increment(ref client.WrongInARow) - 1, MostDoublings))
        );
        client.Wait = wait;
        await wait;
        return false;
    }

    private sealed class Client
    {
        public volatile Task Wait = Task.CompletedTask;
        public int WrongInARow;
    }
}
