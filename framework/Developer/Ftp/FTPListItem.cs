using System;
using System.Globalization;

namespace LibFTPServ;

/// <summary>One entry of a listing.</summary>
/// <param name="name">The full path of an entry on the device, or the bare name of a virtual one.</param>
public class FTPListItem(string name = "")
{
    public string Name = name;
    public bool IsDir = true;
    public long Size;
    public DateTime Date = DateTime.Now;

    /// <summary>The entry's line in DOS style, including the line ending.</summary>
    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{Date:MM-dd-yy hh:mmtt} {(IsDir ? "<DIR>" : Size)} {HelperFunctions.LastName(Name.Replace('\\', '/'))}\r\n"
        );
}
