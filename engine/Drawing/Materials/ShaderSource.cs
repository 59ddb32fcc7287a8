using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Text;

namespace EngineLayer;

/// <summary>
/// Puts a shader together from its file, the files it includes and the switches that are on. One file holds both
/// stages, marked by VERTEX and FRAGMENT.
/// </summary>
internal static class ShaderSource
{
    private const string Include = "#include \"";

    private static readonly ConcurrentDictionary<string, string> files = new();

    /// <param name="defines">Names, or names with a number.</param>
    public static string Assemble(string file, string stage, IEnumerable<string> defines)
    {
        var lines = new StringBuilder();
        Append(lines, file, [], new ShaderSwitches([stage, .. defines]));
        string body = lines.ToString();
        var text = new StringBuilder("#version 330 core\n");
        // Only numbers are defined in the text, for shaders that use them in formulas. Bare names are no longer needed
        // once the lines are chosen.
        foreach (string define in defines)
            if (define.Split(' ') is [var name, _] && body.Contains(name, StringComparison.Ordinal))
                text.Append("#define ").Append(define).Append('\n');
        return text.Append(body).ToString();
    }

    /// <summary>The files in the order in which error messages number them.</summary>
    public static string Explain(string file)
    {
        var included = new List<string>();
        Append(new StringBuilder(), file, included, new ShaderSwitches([]));
        var names = new StringBuilder();
        for (int i = 0; i < included.Count; i++)
            names.Append(i).Append(" = ").Append(included[i]).Append("  ");
        return names.ToString();
    }

    private static void Append(StringBuilder text, string file, List<string> included, ShaderSwitches switches)
    {
        if (included.Contains(file))
            return;
        int number = included.Count;
        included.Add(file);
        text.Append("#line 1 ").Append(number).Append('\n');
        int line = 0;
        foreach (var span in Read(file).AsSpan().EnumerateLines())
        {
            line++;
            if (!span.StartsWith(Include))
            {
                if (switches.Keeps(span.ToString()))
                    text.Append(span);
                text.Append('\n'); // so that the driver's messages name the right line
                continue;
            }
            var name = span[Include.Length..];
            Append(text, name[..name.IndexOf('"')].ToString(), included, switches);
            text.Append("#line ").Append(line + 1).Append(' ').Append(number).Append('\n');
        }
    }

    private static string Read(string file) => files.GetOrAdd(file, static name =>
        {
            using var stream = typeof(ShaderSource).Assembly.GetManifestResourceStream(name)
                ?? throw new FileNotFoundException($"The shader file \"{name}\" is missing.", name);
            using var reader = new StreamReader(stream);
            return reader.ReadToEnd();
        });
}
