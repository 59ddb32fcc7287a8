using System.Reflection;

namespace JUXFramework;

public static class Cecil
{
    /// <summary>
    /// Finds the place of a method in the sources. Only an editor could do so; the running game never can.
    /// </summary>
    public static bool GetFileLineNumber(MethodBase method, out string file, out int line, out int column)
    {
        file = "";
        line = column = 0;
        return false;
    }
}
