using System;

namespace LibFTPServ;

/// <summary>A user's permissions beyond reading, which a login alone allows.</summary>
[Serializable]
public class FTPUserPermission
{
    /// <summary>Also covers making folders.</summary>
    public bool Upload;

    public bool Delete;
    public bool Rename;
    public bool ListHidden;

    public void Reset() => Upload = Delete = Rename = ListHidden = false;
}
