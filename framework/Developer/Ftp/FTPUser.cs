using System;

namespace LibFTPServ;

[Serializable]
public class FTPUser
{
    public string? Name;
    public string? SHA1Password;

    /// <summary>The folder that this user sees as "/". Empty or "/" is the server's own.</summary>
    public string? Startupdir = "/";

    public FTPUserPermission Permissions = new();

    public FTPUser() { }

    public FTPUser(string name, string pass, string? dir = "/")
    {
        (Name, Startupdir) = (name, dir);
        SetPassword(pass);
    }

    /// <summary>A user with an empty password: a server that is given this user is open to everyone.</summary>
    public static FTPUser Anonymus => new("Anonymus", "");

    public void SetPassword(string pass) => SHA1Password = HelperFunctions.SHA1Hash(pass);
}
