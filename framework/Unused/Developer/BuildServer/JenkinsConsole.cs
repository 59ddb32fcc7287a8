namespace JUXFramework;

/// <summary>The console output of a build.</summary>
public class JenkinsConsole(string job, int build, int timeOut) : JenkinsRequest($"job/{job}/{build}", 0, timeOut)
{
    public string? text;

    public override string GetURL() => $"{GetAuthorizedURL()}/consoleText";

    protected override void OnCompleted(long responseCode, string url, string text, byte[] data) => this.text = text;
}
