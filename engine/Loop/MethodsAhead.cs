using System;
using System.Collections.Generic;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Threading;

namespace EngineLayer;

/// <summary>
/// Compiles all methods of the game on a thread of its own before they are called. Otherwise a method is compiled by
/// the first thread that calls it, and the first crash, the first results and the like would halt the picture for up to
/// a quarter of a second.
/// </summary>
public sealed class MethodsAhead
{
    private const BindingFlags Own =
        BindingFlags.DeclaredOnly
        | BindingFlags.Instance
        | BindingFlags.Static
        | BindingFlags.Public
        | BindingFlags.NonPublic;

    private readonly HashSet<Assembly> assemblies;
    private readonly HashSet<nint> seenMethods = [];
    private readonly HashSet<Type> seenTypes = [];
    private readonly Queue<MethodBase> waiting = new();

    private MethodsAhead(ReadOnlySpan<Assembly> assemblies) => this.assemblies = [.. assemblies];

    /// <summary>
    /// Begins with the first assembly; the engine and its physics come last. It takes some seconds of one processor
    /// core.
    /// </summary>
    /// <param name="workshop">
    /// An assembly that mostly makes content and is never called here, so that only its components are compiled.
    /// </param>
    public static void Start(Assembly workshop, params ReadOnlySpan<Assembly> assemblies)
    {
        Assembly[] all = [.. assemblies, typeof(EngineLoop).Assembly, typeof(Jitter2.World).Assembly];
        var thread = new Thread(() =>
        {
            var work = new MethodsAhead([workshop, .. all]);
            foreach (var assembly in all)
                work.Add(assembly.GetTypes());
            work.Add(
                Array.FindAll(workshop.GetTypes(), static type =>
                    (type.DeclaringType ?? type).IsAssignableTo(typeof(Component))
                )
            );
            work.Compile();
        });
        thread.IsBackground = true;
        thread.Priority = ThreadPriority.Lowest;
        thread.Name = "Methods ahead";
        thread.Start();
    }

    /// <summary>Compiles the methods of one class, and what they need, before it returns.</summary>
    public static void Compile(Type type)
    {
        var work = new MethodsAhead([type.Assembly]);
        work.Add(type);
        work.Compile();
    }

    private void Add(params ReadOnlySpan<Type> types)
    {
        foreach (var type in types)
            if (!type.ContainsGenericParameters && !typeof(Delegate).IsAssignableFrom(type))
                AddAll(type);
    }

    private void Compile()
    {
        while (waiting.TryDequeue(out var method))
        {
            try
            {
                method.MethodHandle.GetFunctionPointer(); // the next line skips virtual methods that nobody has asked for
                RuntimeHelpers.PrepareMethod(method.MethodHandle, ArgumentsOf(method));
                AddCalled(method);
            }
            catch (Exception exception) when (exception is not OutOfMemoryException) { } // the method's caller will get to know what is wrong with it
        }
    }

    // A generic method is compiled separately for each set of arguments, which only its callers know.
    private void AddCalled(MethodBase method)
    {
        // Of .NET's own lists and the like, only calls to themselves are followed: all of them would be more than the
        // rest together.
        Type? only = assemblies.Contains(method.Module.Assembly) ? null : method.DeclaringType;
        Type[] ofType = method.DeclaringType!.GetGenericArguments(),
            ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : [];
        var code = new MethodCode(method);
        while (code.MoveNext())
            if (
                code.Operand == OperandType.InlineMethod
                && method.Module.ResolveMethod(code.Token, ofType, ofMethod) is { } called
                && (only is null || only == called.DeclaringType)
            )
                Add(called);
    }

    private void Add(MethodBase method)
    {
        if (
            method.DeclaringType is not { } type
            || !(method.IsGenericMethod || type.IsGenericType)
            || method.ContainsGenericParameters
        )
            return;
        if (method is ConstructorInfo)
            AddAll(type); // most of the rest is called through interfaces
        else
            AddOne(method);
    }

    private void AddAll(Type type)
    {
        for (
            Type? one = type;
            one is not null && seenTypes.Add(one);
            one = one.BaseType is { IsGenericType: true } parent ? parent : null
        )
            foreach (var member in one.GetMembers(Own))
            {
                if (member is not MethodBase { ContainsGenericParameters: false } method)
                    continue;
                if (!one.IsGenericType || method.IsVirtual || method is ConstructorInfo)
                    AddOne(method);
            }
    }

    private void AddOne(MethodBase method)
    {
        if (!method.IsAbstract && seenMethods.Add(method.MethodHandle.Value))
            waiting.Enqueue(method);
    }

    private static RuntimeTypeHandle[]? ArgumentsOf(MethodBase method)
    {
        Type[] arguments =
        [
            .. method.DeclaringType!.GetGenericArguments(),
            .. method.IsGenericMethod ? method.GetGenericArguments() : [],
        ];
        return arguments.Length == 0 ? null : Array.ConvertAll(arguments, argument => argument.TypeHandle);
    }
}
