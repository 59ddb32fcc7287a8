using System;
using System.Collections.Generic;
using System.Text.RegularExpressions;

namespace EngineLayer;

/// <summary>
/// Decides which lines of a shader its switches leave. The driver could do so too, but this way combinations that
/// differ only in switches the shader doesn't use have the same text, and share a program.
/// </summary>
internal sealed partial class ShaderSwitches
{
    private readonly Dictionary<string, int> values = [];
    private readonly Stack<Branch> branches = new();
    private readonly Queue<string> tokens = new(); // of the condition that is being read

    /// <param name="defines">Names, or names with a number.</param>
    public ShaderSwitches(IEnumerable<string> defines)
    {
        foreach (string define in defines)
            Define(define);
    }

    private bool IsOn => branches.Count == 0 || branches.Peek().IsOn;

    /// <summary>
    /// Returns whether to keep a line. All lines must be passed in order. "#if" and the like are never kept.
    /// </summary>
    public bool Keeps(string line)
    {
        if (!line.StartsWith('#'))
            return IsOn;
        string[] parts = line.Split("//")[0].Split(' ', 2, StringSplitOptions.TrimEntries);
        string rest = parts.Length > 1 ? parts[1] : "";
        switch (parts[0])
        {
            case "#if":
                Begin(IsOn && IsTrue(rest));
                break;
            case "#ifdef":
                Begin(values.ContainsKey(rest));
                break;
            case "#ifndef":
                Begin(!values.ContainsKey(rest));
                break;
            case "#elif":
                GoOn(!branches.Peek().IsSettled && IsTrue(rest));
                break;
            case "#else":
                GoOn(true);
                break;
            case "#endif":
                branches.Pop();
                break;
            default:
                if (IsOn && parts[0] == "#define")
                    Define(rest);
                if (IsOn && parts[0] == "#undef")
                    values.Remove(rest);
                return IsOn;
        }
        return false;
    }

    private void Begin(bool condition) => branches.Push(new Branch(IsOn && condition, !IsOn || condition));

    private void GoOn(bool condition)
    {
        bool isSettled = branches.Pop().IsSettled;
        branches.Push(new Branch(!isSettled && condition, isSettled || condition));
    }

    private void Define(string text)
    {
        string[] parts = text.Split(' ', 2);
        values[parts[0]] = parts.Length > 1 && int.TryParse(parts[1], out int number) ? number : 0;
    }

    private bool IsTrue(string condition)
    {
        tokens.Clear();
        foreach (Match token in Tokens().Matches(condition))
            tokens.Enqueue(token.Value);
        return Any();
    }

    // Both sides are always read, or tokens would be left over.
    private bool Any()
    {
        bool result = All();
        while (Takes("||"))
            result |= All();
        return result;
    }

    private bool All()
    {
        bool result = One();
        while (Takes("&&"))
            result &= One();
        return result;
    }

    private bool One()
    {
        if (Takes("!"))
            return !One();
        if (Takes("("))
        {
            bool inner = Any();
            Takes(")");
            return inner;
        }
        if (Takes("defined"))
        {
            Takes("(");
            bool isDefined = values.ContainsKey(tokens.Dequeue());
            Takes(")");
            return isDefined;
        }
        int left = Number();
        return tokens.Dequeue() switch
        {
            "==" => left == Number(),
            ">=" => left >= Number(),
            ">" => left > Number(),
            var unknown => throw new NotSupportedException(
                $"Shader conditions don't support the operator \"{unknown}\"."
            ),
        };
    }

    private int Number()
    {
        string token = tokens.Dequeue();
        return int.TryParse(token, out int number) ? number : values.GetValueOrDefault(token);
    }

    private bool Takes(string token)
    {
        if (!tokens.TryPeek(out string? next) || next != token)
            return false;
        tokens.Dequeue();
        return true;
    }

    [GeneratedRegex(@"\w+|&&|\|\||[=!<>]=|\S")]
    private static partial Regex Tokens();

    /// <param name="IsSettled">Whether no further part of the same "#if" can be on.</param>
    private readonly record struct Branch(bool IsOn, bool IsSettled);
}
