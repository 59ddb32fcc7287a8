using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace JUXFramework;

/// <summary>
/// The types that saves, backups and settings may name, and their names there. Text from outside can never create any
/// other type. Names do not depend on how the program is divided into modules, so a later build still reads them.
/// </summary>
public static class TypeRegistry
{
    /// <summary>
    /// Stands in every stored name for the module of the game's own types. Changing it would change every save.
    /// </summary>
    public const string ModuleName = "FOZ";

    private const string SystemModuleName = "System";
    private const string Identity = ", Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
    private const int MaxNesting = 8; // of generic arguments; real names reach 3

    private static readonly Type[] systemTypes =
    [
        typeof(object),
        typeof(string),
        typeof(bool),
        typeof(char),
        typeof(byte),
        typeof(sbyte),
        typeof(short),
        typeof(ushort),
        typeof(int),
        typeof(uint),
        typeof(long),
        typeof(ulong),
        typeof(float),
        typeof(double),
        typeof(decimal),
        typeof(DateTime),
        typeof(DateTimeOffset),
        typeof(TimeSpan),
        typeof(Guid),
        typeof(Type),
        typeof(Vector2),
        typeof(Vector3),
        typeof(Vector4),
        typeof(Quaternion),
        typeof(Matrix4x4),
        typeof(Nullable<>),
        typeof(KeyValuePair<,>),
        typeof(List<>),
        typeof(Dictionary<,>),
        typeof(HashSet<>),
        typeof(Queue<>),
        typeof(Stack<>),
        typeof(EqualityComparer<>),
    ];

    private static readonly ConcurrentDictionary<string, Type> found = new();
    private static readonly ConcurrentDictionary<Type, string> shortNames = new();
    private static readonly ConcurrentDictionary<Type, string> qualifiedNames = new();
    private static volatile Index index = new(0, new Dictionary<string, Type>());

    private sealed record Index(int ModuleCount, Dictionary<string, Type> Types);

    /// <summary>The modules that hold the game's own code.</summary>
    public static IEnumerable<Assembly> OwnModules =>
        Types.GameModules.Union(AppDomain.CurrentDomain.GetAssemblies().Where(IsOwn));

    /// <summary>
    /// Namespace and name, then a short module name, as JSON and saved rows carry it: "FOZ.TruckData, FOZ".
    /// </summary>
    public static string ShortName(Type type) =>
        (type as IStandInType)?.StoredName ?? shortNames.GetOrAdd(type, static t => Name(t, ""));

    /// <summary>The name with the module's full identity, as the binary format uses it.</summary>
    public static string QualifiedName(Type type) => qualifiedNames.GetOrAdd(type, static t => Name(t, Identity));

    /// <summary>
    /// The type of a stored name, with or without its module; null when the game does not store such a type.
    /// </summary>
    public static Type? Find(string name)
    {
        if (found.TryGetValue(name, out Type? type))
            return type;
        type = Find(name, Lookup);
        if (type is not null)
            found.TryAdd(name, type);
        return type;
    }

    /// <summary>Finds the type for a name that is no longer in use.</summary>
    /// <param name="findPlain">
    /// Finds the type for each plain name in it, without array brackets and generic arguments.
    /// </param>
    public static Type? Find(string name, Func<string, Type?> findPlain) => Parse(name, findPlain, MaxNesting);

    /// <summary>
    /// Splits a stored name at the comma before its module; the module is empty when the name has none.
    /// </summary>
    internal static (string Type, string Module) Split(string name)
    {
        int comma = OuterComma(name);
        return comma < 0 ? (name, "") : (name[..comma].TrimEnd(), name[(comma + 1)..].Trim());
    }

    private static bool IsOwn(Assembly module)
    {
        Assembly framework = typeof(TypeRegistry).Assembly;
        return !module.IsDynamic
            && (module == framework || module.GetReferencedAssemblies().Any(r => r.Name == framework.GetName().Name));
    }

    private static string Name(Type type, string identity)
    {
        var text = new StringBuilder();
        AppendName(text, type, identity);
        return text.ToString();
    }

    private static void AppendName(StringBuilder text, Type type, string identity)
    {
        AppendTypePart(text, type, identity);
        while (type.HasElementType)
            type = type.GetElementType()!;
        bool isOwn = IsOwn(type.Assembly) || type.Assembly == typeof(EngineLayer.EngineObject).Assembly;
        text.Append(", ").Append(isOwn ? ModuleName : SystemModuleName).Append(identity);
    }

    private static void AppendTypePart(StringBuilder text, Type type, string identity)
    {
        if (type.IsArray)
        {
            AppendTypePart(text, type.GetElementType()!, identity);
            text.Append('[').Append(',', type.GetArrayRank() - 1).Append(']');
            return;
        }
        if (!type.IsConstructedGenericType)
        {
            text.Append(type.FullName ?? type.Name);
            return;
        }
        text.Append(type.GetGenericTypeDefinition().FullName).Append('[');
        foreach (Type argument in type.GetGenericArguments())
        {
            if (text[^1] != '[')
                text.Append(',');
            text.Append('[');
            AppendName(text, argument, identity);
            text.Append(']');
        }
        text.Append(']');
    }

    private static Type? Parse(ReadOnlySpan<char> name, Func<string, Type?> findPlain, int nestingLeft)
    {
        if (nestingLeft == 0)
            return null;
        int comma = OuterComma(name);
        if (comma >= 0)
            name = name[..comma];
        name = name.Trim();
        if (name.EndsWith("[]"))
            return Parse(name[..^2], findPlain, nestingLeft - 1)?.MakeArrayType();

        int open = name.IndexOf('[');
        if (open < 0)
            return findPlain(name.ToString());
        if (name[^1] != ']' || findPlain(name[..open].ToString()) is not { IsGenericTypeDefinition: true } definition)
            return null;

        var arguments = new List<Type>();
        ReadOnlySpan<char> rest = name[(open + 1)..^1];
        while (rest.Length > 0)
        {
            int end = OuterComma(rest);
            ReadOnlySpan<char> argument = (end < 0 ? rest : rest[..end]).Trim();
            rest = end < 0 ? default : rest[(end + 1)..];
            if (argument.Length < 2 || argument[0] != '[' || argument[^1] != ']')
                return null;
            if (Parse(argument[1..^1], findPlain, nestingLeft - 1) is not { } argumentType)
                return null;
            arguments.Add(argumentType);
        }
        if (arguments.Count != definition.GetGenericArguments().Length)
            return null;
        try
        {
            return definition.MakeGenericType(arguments.ToArray());
        }
        catch (ArgumentException)
        {
            // The type does not admit one of the arguments.
            return null;
        }
    }

    private static int OuterComma(ReadOnlySpan<char> name)
    {
        int depth = 0;
        for (int i = 0; i < name.Length; i++)
        {
            if (name[i] == '[')
                depth++;
            else if (name[i] == ']')
                depth--;
            else if (name[i] == ',' && depth == 0)
                return i;
        }
        return -1;
    }

    private static Type? Lookup(string fullName)
    {
        Index known = index; // other threads may replace it at any time
        if (known.Types.TryGetValue(fullName, out Type? type))
            return type;
        // Modules load when their first code runs, so a miss may only mean that the list is old.
        int moduleCount = AppDomain.CurrentDomain.GetAssemblies().Length;
        if (moduleCount == known.ModuleCount)
            return null;
        known = new Index(moduleCount, ListTypes());
        index = known;
        return known.Types.GetValueOrDefault(fullName);
    }

    private static Dictionary<string, Type> ListTypes()
    {
        var types = systemTypes.ToDictionary(type => type.FullName!);
        foreach (Type type in typeof(EngineLayer.EngineObject).Assembly.GetTypes())
            if (type is { IsValueType: true, IsVisible: true })
                types.TryAdd(type.FullName!, type);
        foreach (Assembly module in OwnModules)
        foreach (Type type in module.GetTypes())
            if (!type.IsDefined(typeof(CompilerGeneratedAttribute), false))
                types.TryAdd(type.FullName!, type);
        return types;
    }
}
