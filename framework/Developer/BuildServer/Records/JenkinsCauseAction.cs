using System.Collections.Generic;

namespace JUXFramework;

public class JenkinsCauseAction : JenkinsAction
{
    public List<JenkinsCause>? causes;
}
