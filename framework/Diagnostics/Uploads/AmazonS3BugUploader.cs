namespace JUXFramework;

/// <summary>The uploader for machines that can't reach <see cref="FirebaseBugUploader"/>.</summary>
public sealed class AmazonS3BugUploader : HostedBugUploader;
