using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Xml;
using System.Xml.Serialization;

namespace LibFTPServ;

/// <summary>The accounts of a server, for any thread. If several have the same name, the first counts.</summary>
public class UserManager
{
    private readonly List<FTPUser> _users = [];

    public int Count => All.Length;
    public string?[] UserNames => [.. All.Select(user => user.Name)];

    private FTPUser[] All
    {
        get
        {
            lock (_users)
                return [.. _users];
        }
    }

    public FTPUser? this[string name] => All.FirstOrDefault(user => user.Name == name);

    public FTPUserPermission? GetPermissions(string name) => this[name]?.Permissions;

    public void AddUser(FTPUser user)
    {
        lock (_users)
            _users.Add(user);
    }

    public void RemoveUser(FTPUser user)
    {
        lock (_users)
            _users.Remove(user);
    }

    public void RemoveUserbyName(string name)
    {
        lock (_users)
            _users.RemoveAll(user => user.Name == name);
    }

    public void Serialize(Stream Target) => new XmlSerializer(typeof(FTPUser[])).Serialize(Target, All);

    /// <summary>Adds the users in an XML document to the existing ones.</summary>
    public void Deserialize(Stream Source)
    {
        using var reader = XmlReader.Create(Source);
        var read = (FTPUser[]?)new XmlSerializer(typeof(FTPUser[])).Deserialize(reader) ?? [];
        lock (_users)
            _users.AddRange(read);
    }
}
