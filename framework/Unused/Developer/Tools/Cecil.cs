using System.Reflection;

namespace JUXFramework;

public static class Cecil
{
    /// <summary>Where a method stands in the sources. Only an editor could tell: the running game never knows.</summary>
    public static bool GetFileLineNumber(MethodBase method, out string file, out int line, out int column)
    {
        file = "";
        line = column = 0;
        return false;
    }
}
