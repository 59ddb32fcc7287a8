using System;
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using EngineLayer;

namespace FOZ.Content;

/// <summary>
/// Tells whether the code that makes something has changed: a hash over a task's method, all methods of ours that it
/// can reach, and the values it has captured. So nobody has to remember to raise a version number, and a change to one
/// truck's hood doesn't make every other truck anew.
/// </summary>
internal sealed class CodeHash
{
    private readonly HashSet<string> ownAssemblies = ["FOZ.Content", "FOZ", "JUXFramework", "EngineLayer"];
    private readonly Dictionary<MethodBase, Body> bodies = [];

    /// <summary>
    /// Returns the hash of everything that a task depends on in code. Not for several threads at once.
    /// </summary>
    public string Of(ContentTask task)
    {
        ownAssemblies.Add(task.Make.Method.Module.Assembly.GetName().Name!);
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        // Methods go by their place in the walk, not by name: the compiler numbers its own names anew at every change
        // nearby.
        var places = new Dictionary<MethodBase, int>();
        var order = new List<MethodBase>();
        AddValue(task.Make, depth: 0);
        for (int i = 0; i < order.Count; i++)
        {
            var body = BodyOf(order[i]);
            hash.AppendData(body.Hash);
            foreach (var callee in body.Callees)
                Visit(callee);
        }
        return Convert.ToHexString(hash.GetHashAndReset(), 0, 16);

        void Visit(MethodBase method)
        {
            if (places.TryAdd(method, order.Count))
                order.Add(method);
            int place = places[method];
            hash.AppendData(MemoryMarshal.AsBytes(new ReadOnlySpan<int>(in place)));
        }

        void AddText(string text) => hash.AppendData(Encoding.UTF8.GetBytes(text + "\n"));

        void AddValue(object? value, int depth)
        {
            if (depth > 16)
                throw new InvalidOperationException(
                    $"The content task \"{task.Name}\" has captured too much. "
                        + "Let it build what it needs, or capture plain values only."
                );
            switch (value)
            {
                case null:
                    AddText("-");
                    break;
                case string or Enum or IFormattable:
                    AddText(Convert.ToString(value, CultureInfo.InvariantCulture)!);
                    break;
                case bool or char:
                    AddText(value.ToString()!);
                    break;
                case Type type:
                    AddText(type.FullName!);
                    break;
                case Delegate call:
                    Visit(Definition(call.Method));
                    // The static fields of its own type, which it may read, are set there.
                    if (
                        call.Method.DeclaringType is { TypeInitializer: { } initializer } owner
                        && !owner.Name.StartsWith('<')
                    )
                        Visit(Definition(initializer));
                    AddValue(call.Target, depth + 1);
                    break;
                case IEnumerable items:
                    foreach (object? item in items)
                        AddValue(item, depth + 1);
                    AddText("end");
                    break;
                default:
                    foreach (var method in DispatchedMethods(value.GetType()))
                        Visit(method);
                    for (
                        var level = value.GetType();
                        level is not null && level != typeof(EngineObject) && level != typeof(object);
                        level = level.BaseType
                    )
                        foreach (
                            var field in level.GetFields(
                                BindingFlags.Instance
                                    | BindingFlags.Public
                                    | BindingFlags.NonPublic
                                    | BindingFlags.DeclaredOnly
                            )
                        )
                            // Once it has run, a closure keeps its inner lambdas, which lead back to it.
                            if (!field.Name.StartsWith("<>9__", StringComparison.Ordinal))
                                AddValue(field.GetValue(value), depth + 1);
                    break;
            }
        }
    }

    private Body BodyOf(MethodBase method)
    {
        if (!bodies.TryGetValue(method, out var body))
            bodies[method] = body = Read(method);
        return body;
    }

    private Body Read(MethodBase method)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        var callees = new List<MethodBase>();
        Type[]? typeArguments = method.DeclaringType is { IsGenericType: true } type
            ? type.GetGenericArguments()
            : null;
        Type[]? methodArguments = method.IsGenericMethod ? method.GetGenericArguments() : null;
        var code = new MethodCode(method);
        while (code.MoveNext())
        {
            bool isName =
                code.Operand
                is OperandType.InlineMethod
                    or OperandType.InlineField
                    or OperandType.InlineType
                    or OperandType.InlineTok
                    or OperandType.InlineString
                    or OperandType.InlineSig;
            hash.AppendData(isName ? code.Name : code.Whole);
            // The tokens of names differ from build to build.
            if (code.Operand == OperandType.InlineString)
                AddName(method.Module.ResolveString(code.Token));
            else if (isName && code.Operand != OperandType.InlineSig)
                AddMember(method.Module.ResolveMember(code.Token, typeArguments, methodArguments)!);
        }
        return new Body(hash.GetHashAndReset(), callees.ToArray());

        void AddName(string name) => hash.AppendData(Encoding.UTF8.GetBytes(name + "\n"));

        void AddMember(MemberInfo member)
        {
            var owner = member as Type ?? member.DeclaringType;
            bool isOwn = owner is not null && IsOwn(owner);
            if (!isOwn)
                AddName($"{LibraryOf(owner)} {owner} {member}");
            else if (member is not MethodBase && !member.Name.StartsWith('<'))
                AddName(member.Name);

            if (isOwn && owner!.TypeInitializer is { } initializer && method.DeclaringType != owner)
                callees.Add(Definition(initializer));
            if (isOwn && member is Type)
                callees.AddRange(DispatchedMethods(owner!));
            if (member is not MethodBase called)
                return;
            if (called.IsGenericMethod)
                foreach (var argument in called.GetGenericArguments())
                    callees.AddRange(DispatchedMethods(argument));
            if (!isOwn)
                return;
            if (called.IsConstructor)
                callees.AddRange(DispatchedMethods(owner!));
            callees.Add(Definition(called));
        }
    }

    /// <summary>
    /// Returns the methods that can be called on an object of the type without being named at the call.
    /// </summary>
    private IEnumerable<MethodBase> DispatchedMethods(Type type)
    {
        // The engine's own objects have many such methods, all of them for a running game.
        if (type.IsGenericParameter || !IsOwn(type) || type.Assembly == typeof(EngineObject).Assembly)
            return [];
        return type.GetMethods(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
            )
            .Where(method => method.IsVirtual && !method.IsAbstract)
            .Select(Definition);
    }

    // The name of a type's library, with its version. Only .NET's own libraries go without: a newer .NET moves types
    // about, and must not make everything anew, least of all for players who got a folder with content that another
    // version has made.
    private static string? LibraryOf(Type? type) =>
        type?.Assembly.FullName is { } name
        && !name.StartsWith("System.", StringComparison.Ordinal)
        && !name.StartsWith("Microsoft.Win32.", StringComparison.Ordinal)
            ? name
            : null;

    private bool IsOwn(Type type) => ownAssemblies.Contains(type.Assembly.GetName().Name!);

    /// <summary>Returns one object for all uses of a generic method.</summary>
    private static MethodBase Definition(MethodBase method) => method.Module.ResolveMethod(method.MetadataToken)!;

    /// <param name="Hash">The hash of the code, without that of the methods it calls.</param>
    private sealed record Body(byte[] Hash, MethodBase[] Callees);
}
