using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <inheritdoc cref="ShellFactAttribute"/>
internal sealed class ShellTheoryAttribute : TheoryAttribute
{
    public ShellTheoryAttribute()
    {
        if (!Environment.IsUnix)
            Skip = ShellFactAttribute.Reason;
    }
}
