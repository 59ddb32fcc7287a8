namespace JUXFramework;

/// <summary>For machines that can't reach the first choice.</summary>
public sealed class AmazonS3BugUploader : HostedBugUploader;
