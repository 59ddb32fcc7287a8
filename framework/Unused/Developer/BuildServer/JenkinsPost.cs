using System;
using System.Linq;
using System.Net;
using System.Net.Http;
using System.Net.Http.Headers;
using System.Text;
using System.Threading;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>One form for the build server. The code that builds it leaves sending it to the caller.</summary>
public class JenkinsPost(string url, JenkinsParameter[]? parameters, string json)
{
    // The server answers a stop with a redirect. Following it would lose the login, and the caller would only see a
    // refusal.
    private static readonly HttpClient client = new(new SocketsHttpHandler { AllowAutoRedirect = false });

    public interface ICancel
    {
        JenkinsPost Cancel();
    }

    public long ResponseCode { get; private set; }
    public string? Text { get; private set; }
    public byte[]? Data { get; private set; }

    internal TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(5);

    /// <returns>True for any answer, whatever its status; false when it was cancelled.</returns>
    /// <exception cref="TimeoutException">It took five seconds.</exception>
    /// <exception cref="NetworkErrorException">No answer came.</exception>
    public async Task<bool> SendRequest(CancellationToken token = default)
    {
        using HttpRequestMessage request = WebRequest.GetRequestForType(WebRequest.RequestType.POST, url, null);
        request.Content = new StringContent(
            string.Join('&', (parameters ?? []).Prepend(new JenkinsParameter("json", json)).Select(FormField)),
            new MediaTypeHeaderValue("application/x-www-form-urlencoded")
        );
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(token);
        limit.CancelAfter(Patience);
        try
        {
            using HttpResponseMessage response = await client.SendAsync(request, limit.Token);
            Data = await response.Content.ReadAsByteArrayAsync(CancellationToken.None); // the whole answer has already arrived
            ResponseCode = (int)response.StatusCode;
            Text = Encoding.UTF8.GetString(Data);
            return true;
        }
        catch (OperationCanceledException) when (token.IsCancellationRequested)
        {
            return false;
        }
        catch (OperationCanceledException)
        {
            throw new TimeoutException($"{WebRequest.WithoutLogin(url)} did not answer in time.");
        }
        catch (HttpRequestException error)
        {
            throw new NetworkErrorException((int?)error.StatusCode ?? 0, error);
        }
    }

    private static string FormField(JenkinsParameter field) =>
        $"{WebUtility.UrlEncode(field.name)}={(field.IsEscaped ? field.value : WebUtility.UrlEncode(field.value))}";
}
