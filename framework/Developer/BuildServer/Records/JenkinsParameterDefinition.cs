namespace JUXFramework;

public class JenkinsParameterDefinition
{
    public JenkinsParameter? defaultParameterValue;
    public string? description,
        name,
        type;
}
