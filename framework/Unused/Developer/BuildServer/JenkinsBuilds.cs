namespace JUXFramework;

/// <summary>A request for many builds of one job, which may take longer.</summary>
public abstract class JenkinsBuilds(string job, string paramsKey, string paramsValue)
    : JenkinsRequest($"job/{job}/", 0, paramsKey, paramsValue, 10);
