namespace JUXFramework;

public class DreamFactoryAppLogin : DreamFactoryLogin
{
    public string? role;
    public int role_id;
}
