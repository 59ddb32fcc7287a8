namespace JUXFramework;

/// <summary>The first choice for the attachments of reports.</summary>
public sealed class FirebaseBugUploader : HostedBugUploader;
