namespace JUXFramework;

public class JenkinsConfig : Config
{
    public string JenkinsUrl = "";
}
