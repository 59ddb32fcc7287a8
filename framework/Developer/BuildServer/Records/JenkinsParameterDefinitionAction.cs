using System.Collections.Generic;

namespace JUXFramework;

/// <summary>The parameters that a job can be started with.</summary>
public class JenkinsParameterDefinitionAction : JenkinsAction
{
    public List<JenkinsParameterDefinition>? parameterDefinitions;

    /// <summary>The job's own default for a parameter.</summary>
    public T? Get<T>(string name, T defaultValue) =>
        JenkinsParameter.ValueOf(
            parameterDefinitions?.Find(definition => definition.name == name)?.defaultParameterValue,
            defaultValue
        );
}
