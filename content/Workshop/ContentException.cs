using System;
using System.Collections.Generic;
using System.IO;

namespace FOZ.Content;

/// <summary>
/// Thrown when there is no place for the content. Players can do something about that, so they are told in their own
/// language.
/// </summary>
public sealed class ContentException : IOException
{
    private readonly string key;
    private readonly object[] arguments;

    private ContentException(Exception? cause, string key, params object[] arguments)
        : base(FirstTexts.Get("en", key, arguments), cause) => (this.key, this.arguments) = (key, arguments);

    public string MessageForPlayer => FirstTexts.Get(key, arguments);

    internal static ContentException NoRoom(string folder, int megabytes, Exception? cause = null) =>
        new(cause, "content_no_room", megabytes, folder);

    internal static ContentException NotWritable(string folder, IEnumerable<string> packages, Exception? cause) =>
        new(cause, "content_not_writable", string.Join(", ", packages), folder);
}
