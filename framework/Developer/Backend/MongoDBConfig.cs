namespace JUXFramework;

public class MongoDBConfig : Config
{
    public string service = "";
    public string apiKey = "";
    public float timeout = 10f;
}
