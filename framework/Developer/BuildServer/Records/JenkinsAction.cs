using System;
using JUXFramework.Serialization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace JUXFramework;

/// <summary>
/// Something that the server has attached to a job or a build. We know three kinds; of the others only the class is
/// read.
/// </summary>
[JsonConverter(typeof(JenkinsActionConverter))]
public class JenkinsAction
{
    public string? _class;

    public class JenkinsActionConverter : JsonGenericConverter<JenkinsAction>
    {
        protected override JenkinsAction Create(Type objectType, JObject jObject) =>
            jObject[nameof(_class)]?.ToString() switch
            {
                "hudson.model.ParametersAction" => new JenkinsParametersAction(),
                "hudson.model.CauseAction" => new JenkinsCauseAction(),
                "hudson.model.ParametersDefinitionProperty" => new JenkinsParameterDefinitionAction(),
                _ => new JenkinsAction(),
            };
    }
}
