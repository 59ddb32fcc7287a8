namespace JUXFramework.Testing;

/// <param name="message">The test's line of the log, shortened if it was long.</param>
public sealed record TestResult(TestStatus status, string message);
