namespace JUXFramework;

/// <summary>How an operation on backups ended.</summary>
public abstract class RemoteTaskResult
{
    public readonly ERemoteTaskStatus status;

    /// <summary>Detail of a failure: a text, or a key of the language files.</summary>
    public readonly string message = "";
    public readonly bool isMessageKey;

    private readonly object[] details = [];

    protected RemoteTaskResult() { }

    /// <param name="folder">Where the backups should lie. It can't be used.</param>
    protected RemoteTaskResult(string folder) : this(ERemoteTaskStatus.OtherError, "folder_unusable", isMessageKey: true) => details = [folder];

    protected RemoteTaskResult(ERemoteTaskStatus status, string message, bool isMessageKey)
    {
        this.status = status;
        this.message = message;
        this.isMessageKey = isMessageKey;
    }

    /// <summary>Names the text that tells the player what went wrong; it takes the message as its argument.</summary>
    public abstract string errorLanguageKey { get; }

    /// <summary>The whole text for the player.</summary>
    public LanguageKey fullErrorMessageKey => new(errorLanguageKey, isMessageKey ? new LanguageKey(message, details) : message);
}
