using System;
using System.Linq;

namespace FOZ;

public static class MountPointExtensions
{
    /// <summary>All places, ascending, with <see cref="MountPoint.None"/> first.</summary>
    internal static readonly MountPoint[] All = Enum.GetValues<MountPoint>();

    private static readonly MountPoint defined = All.Aggregate((some, more) => some | more);

    /// <summary>Whether something that needs this place, or one of these, can hang on what a truck offers.</summary>
    /// <param name="allAttachmentsRequired">Whether it needs every one of them.</param>
    public static bool CompatibleWith(this MountPoint point, MountPoint mountSystem, bool allAttachmentsRequired)
    {
        if (point == MountPoint.None)
            return true;
        return allAttachmentsRequired ? mountSystem.HasMountFlag(point) : (point & mountSystem & defined) != 0;
    }

    public static bool HasMountFlag(this MountPoint point, MountPoint other) => (point & other) == other;
}
