using System;
using System.Globalization;

namespace LibFTPServ;

/// <summary>One entry of a listing.</summary>
/// <param name="name">The whole path of something on the device; the bare name of something virtual.</param>
public class FTPListItem(string name = "")
{
    public string Name = name;
    public bool IsDir = true;
    public long Size;
    public DateTime Date = DateTime.Now;

    /// <summary>Its line, in the style of DOS, with the line's end.</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Date:MM-dd-yy hh:mmtt} {(IsDir ? "<DIR>" : Size)} {HelperFunctions.LastName(Name.Replace('\\', '/'))}\r\n");
}
