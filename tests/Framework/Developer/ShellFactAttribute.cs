using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>A test that runs shell scripts, which Windows doesn't know.</summary>
internal sealed class ShellFactAttribute : FactAttribute
{
    public const string Reason = "There is no /bin/sh.";

    public ShellFactAttribute()
    {
        if (!Environment.IsUnix)
            Skip = Reason;
    }
}
