using EngineLayer;

namespace LibFTPServ;

/// <summary>
/// The interpreters of <see cref="VFSDynamicScriptFile"/>. A kind whose path is empty can't be downloaded.
/// </summary>
public static class ParserPaths
{
    static ParserPaths() => ShutDown.Add(() => PhpPath = PythonPath = RubyPath = "");

    public static string PhpPath { get; set; } = "";
    public static string PythonPath { get; set; } = "";
    public static string RubyPath { get; set; } = "";
}
