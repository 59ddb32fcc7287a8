namespace JUXFramework;

/// <summary>How an operation on backups ended.</summary>
public abstract class RemoteTaskResult
{
    public readonly ERemoteTaskStatus status;

    /// <summary>Detail of a failure: a text, or a key of the language files.</summary>
    public readonly string message = "";
    public readonly bool isMessageKey;

    /// <summary>The folder or file that is at fault, if one is.</summary>
    public readonly string? folder;

    protected RemoteTaskResult() { }

    /// <param name="reason">The key of a text that names the folder.</param>
    protected RemoteTaskResult(string folder, string reason)
        : this(ERemoteTaskStatus.OtherError, reason, isMessageKey: true) => this.folder = folder;

    protected RemoteTaskResult(ERemoteTaskStatus status, string message, bool isMessageKey)
    {
        this.status = status;
        this.message = message;
        this.isMessageKey = isMessageKey;
    }

    /// <summary>
    /// The key of the text that tells the player what went wrong; it takes the message as its argument.
    /// </summary>
    public abstract string errorLanguageKey { get; }

    /// <summary>The whole text for the player.</summary>
    public LanguageKey fullErrorMessageKey =>
        new(
            errorLanguageKey,
            !isMessageKey ? message
                : folder is null ? new LanguageKey(message)
                : new LanguageKey(message, folder)
        );
}
