namespace JUXFramework;

/// <summary>The preferred uploader for the attachments of reports.</summary>
public sealed class FirebaseBugUploader : HostedBugUploader;
