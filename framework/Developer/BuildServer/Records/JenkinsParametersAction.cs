using System.Collections.Generic;

namespace JUXFramework;

/// <summary>The parameters that a build was started with.</summary>
public class JenkinsParametersAction : JenkinsAction
{
    public List<JenkinsParameter>? parameters;

    public T? Get<T>(string name, T defaultValue) =>
        JenkinsParameter.ValueOf(parameters?.Find(parameter => parameter.name == name), defaultValue);
}
