using System;
using System.Diagnostics;
using System.IO;

namespace LibFTPServ;

/// <summary>A file that holds whatever a script or program writes while it is being downloaded.</summary>
public class VFSDynamicScriptFile(string TargetName, string ScriptSource, ScriptType t, DateTime time, long size)
    : VFSVirtualFile(TargetName, time, size)
{
    public VFSDynamicScriptFile(string TargetName, string ScriptSource, ScriptType t)
        : this(TargetName, ScriptSource, t, DateTime.Now, 0) { }

    public override Stream RenderContents()
    {
        ProcessStartInfo start = t switch
        {
            ScriptType.Php => new(ParserPaths.PhpPath, ScriptSource),
            ScriptType.Python => new(ParserPaths.PythonPath, ScriptSource),
            ScriptType.Ruby => new(ParserPaths.RubyPath, ScriptSource),
            _ => new(ScriptSource),
        };
        start.RedirectStandardOutput = start.CreateNoWindow = true;
        using Process process = Process.Start(start)!; // disposing this neither ends the program nor closes its output
        return process.StandardOutput.BaseStream;
    }
}
