using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.RegularExpressions;
using EngineLayer;
using JUXFramework;

/// <summary>Runs single methods of C# classes given as source text, and logs the outcome.</summary>
public partial class ScriptRunner(string code)
{
    private Script? script;

    /// <param name="Access">The access modifier; empty if the line has none.</param>
    public record Method(string ClassName, string Name, string Access)
    {
        public override string ToString() => $"{Access} {ClassName}.{Name}";
    }

    [GeneratedRegex(
        """
            ^\s*(?<!(?://|/\*)\s*)
            (?:(?<access>public|private|protected|internal)\s+)?
            (?:(?<static>static)\s+)?
            (?:(?<class>class)\s+)?
            (?:(?<type>[^: ]+)\s+)?
            (?<name>\w+)
            (?:(?<params>\([^)]*\))|(?:\s*:\s*(?<inherits>[\w ,]*))?)
            \s*$
            """,
        RegexOptions.IgnorePatternWhitespace
    )]
    private static partial Regex Declaration { get; }

    /// <summary>
    /// Finds methods by the form of single lines: a declaration must have a line to itself, with the brace on the next.
    /// </summary>
    public static List<Method> GetMethods(string input)
    {
        var methods = new List<Method>();
        string? className = null;
        foreach (
            Match match in input
                .Split('\n')
                .Select(line => Declaration.Match(OneBlankEach(line)))
                .Where(match => match.Success)
        )
        {
            string name = match.Groups["name"].Value;
            if (match.Groups["class"].Success)
                className = name;
            else if (className is not null)
                methods.Add(new Method(className, name, match.Groups["access"].Value));
        }
        return methods;
    }

    // In a long run of blanks, the pattern would try every way to divide them up.
    private static string OneBlankEach(string line) =>
        string.Join(' ', line.Split(default(char[]), StringSplitOptions.RemoveEmptyEntries));

    /// <param name="method">As "Class.Method". It takes no arguments.</param>
    public bool Run(string method, out object? result)
    {
        result = null;
        try
        {
            script ??= ScriptCompiler.Compile(code, isProgram: false);
            if (script.Errors.Count > 0)
            {
                string[] lines = code.Split('\n');
                EngineLog.Error(
                    string.Join(
                        '\n',
                        script.Errors.Select(error =>
                            $"({error.Line + 1}) '{lines.ElementAtOrDefault(error.Line)?.TrimEnd('\r')}': {error.Message}"
                        )
                    )
                );
                return false;
            }
            object? value = script.Invoke(method);
            EngineLog.Log($"{nameof(ScriptRunner)} Succeeded [{method}]: {value}");
            result = value;
            return true;
        }
        catch (Exception error)
        {
            EngineLog.Error(error.ToString()); // as text, which a captured log keeps
            return false;
        }
    }
}
