using System;
using System.Net.Sockets;
using System.Threading.Tasks;

namespace JUXFramework;

internal static class TcpListenerExtensions
{
    private const int PauseMilliseconds = 100;

    /// <summary>Hands over one client after the other until the listener is stopped.</summary>
    public static async Task AcceptAll(this TcpListener listener, Action<Socket> serve)
    {
        while (true)
        {
            Socket client;
            try
            {
                client = await listener.AcceptSocketAsync();
            }
            catch (SocketException)
            {
                // A client has left at once, or all sockets are in use. Neither may close the server.
                await Task.Delay(PauseMilliseconds);
                continue;
            }
            catch (InvalidOperationException)
            {
                // The listener was stopped.
                return;
            }
            serve(client);
        }
    }
}
