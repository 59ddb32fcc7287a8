using System;

namespace JUXFramework.IO;

/// <summary>The paths of a console without a folder for lasting data.</summary>
internal sealed class PathPlatformPS4 : PathPlatformMono
{
    public override string? PersistentDataPath => throw new NotSupportedException();
}
