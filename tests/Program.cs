using FOZ.UnitTests.Saving;
using FOZ.UnitTests.Storage;

namespace FOZ.UnitTests;

/// <summary>The tests start their own program a second time where they need a process that can be killed.</summary>
internal static class Program
{
    private static void Main(string[] arguments)
    {
        if (arguments is [EndlessSaver.Switch, var folder]) EndlessSaver.Run(folder);
        if (arguments is [EndlessTrader.Switch, var data]) EndlessTrader.Run(data);
    }
}
