using System;

namespace JUXFramework.IO;

/// <summary>For a console that gives no such folder.</summary>
internal sealed class PathPlatformPS4 : PathPlatformMono
{
    public override string? PersistentDataPath => throw new NotSupportedException();
}
