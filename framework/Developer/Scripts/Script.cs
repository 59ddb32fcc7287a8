using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Reflection;

namespace JUXFramework;

/// <summary>
/// A piece of C# that <see cref="ScriptCompiler"/> has made ready to run, or the reasons why it could not.
/// </summary>
internal sealed class Script(Assembly? assembly, IReadOnlyList<ScriptError> errors)
{
    private const BindingFlags AnyMethod =
        BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public IReadOnlyList<ScriptError> Errors => errors;

    /// <summary>Runs the top-level statements, or else Main. If they await something, their task is returned.</summary>
    public object? Run()
    {
        // The compiled entry point would block the main thread, which statements that await need to continue.
        MethodInfo entry = assembly!.EntryPoint!;
        MethodInfo main = entry.DeclaringType!.GetMethod("<Main>$", AnyMethod)
            ?? entry.DeclaringType.GetMethod("Main", AnyMethod)
            ?? entry;
        return Call(main, main.GetParameters().Length == 0 ? [] : [Array.Empty<string>()]);
    }

    /// <summary>Calls "Class.Method" without arguments; on a new object, if it is not static.</summary>
    public object? Invoke(string method)
    {
        MethodInfo found = assembly!
            .GetTypes()
            .SelectMany(type => type.GetMethods(AnyMethod | BindingFlags.DeclaredOnly))
            .FirstOrDefault(other =>
                $"{other.DeclaringType!.Name}.{other.Name}" == method && other.GetParameters().Length == 0
            )
            ?? throw new MissingMethodException($"The script has no parameterless method {method}.");
        return Call(found, []);
    }

    /// <summary>Finds the line of the script that a failure came through.</summary>
    public ScriptError Explain(Exception failure)
    {
        StackFrame? frame = new StackTrace(failure, fNeedFileInfo: true)
            .GetFrames()
            .FirstOrDefault(other => other.GetMethod()?.Module.Assembly == assembly);
        return new ScriptError(failure.Message, (frame?.GetFileLineNumber() ?? 0) - 1, failure);
    }

    private static object? Call(MethodInfo method, object[] arguments) =>
        method.Invoke(
            method.IsStatic ? null : Activator.CreateInstance(method.DeclaringType!, nonPublic: true),
            BindingFlags.DoNotWrapExceptions,
            null,
            arguments,
            null
        );
}
