using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using EngineLayer;

namespace JUXFramework;

/// <summary>Finds types, and answers questions about them.</summary>
public static class Types
{
    private static readonly ConcurrentDictionary<Type, Type[]> subclasses = new();

    /// <summary>The modules that the <see cref="TypeCache"/> covers.</summary>
    internal static readonly Assembly[] CachedModules = [typeof(Types).Assembly, Assembly.Load("FOZ")];

    private static readonly List<Assembly> gameModules = [.. CachedModules];
    private static TypeCache? typeCache;

    static Types() =>
        ShutDown.Add(() =>
        {
            typeCache = null;
            subclasses.Clear();
        });

    /// <summary>
    /// The modules of the game's own code, the framework first. Lookups that name no module search these.
    /// </summary>
    public static IReadOnlyList<Assembly> GameModules => gameModules;

    /// <summary>
    /// Adds a module, for programs that bring modes of their own. Call this before anything is looked up.
    /// </summary>
    public static void AddGameModule(Assembly module)
    {
        if (!gameModules.Contains(module))
            gameModules.Add(module);
    }

    /// <summary>
    /// All types that can be assigned to the type, itself and abstract types included. The first result is kept for the
    /// rest of the run, whatever module a later call names.
    /// </summary>
    public static Type[] GetSubclassesOf(Type type, Assembly? module = null) =>
        subclasses.TryGetValue(type, out Type[]? known)
            ? known
            : subclasses.GetOrAdd(type, FindSubclasses(type, module, typeCache));

    /// <param name="isStatic">Whether to look among the static classes or among all others.</param>
    public static Type[] GetClassesWithAttribute<T>(bool isStatic, bool inherit, Assembly? module = null)
        where T : Attribute =>
        TypesOf(module)
            .Where(type => (type.IsAbstract && type.IsSealed) == isStatic && type.HasAttribute<T>(inherit))
            .ToArray();

    /// <summary>
    /// Whether a type derives from or implements another. An open generic parent matches any of its constructed forms.
    /// </summary>
    public static bool InheritsOrImplements(this Type? child, Type parent)
    {
        for (Type? level = child; level is not null && level != typeof(object); level = level.BaseType)
            if (Definition(level) == parent || level.GetInterfaces().Any(other => Definition(other) == parent))
                return true;
        return false;
    }

    public static bool HasInterface<T>(this Type type) => type.GetInterfaces().Contains(typeof(T));

    /// <summary>Whether a value of this type can be stored in a T. False for null.</summary>
    public static bool Is<T>(this Type? type) => type.Is(typeof(T));

    public static bool Is(this Type? type, Type other) => other.IsAssignableFrom(type);

    /// <summary>The type's name without its generic parameters, such as "List".</summary>
    public static string GetNameWithoutGenericArity(this Type type) => type.Name.Split('`')[0];

    /// <summary>The methods of the type, then those of each type it derives from.</summary>
    public static MethodInfo[] GetAllMethods(this Type type, BindingFlags lookup) =>
        type.Traverse(level => level.BaseType)
            .SelectMany(level => level.GetMethods(lookup))
            .DistinctBy(method => method.MethodHandle)
            .ToArray(); // an inherited method shows on each level

    /// <summary>The topmost base type below <see cref="object"/>.</summary>
    public static Type GetNonSystemBaseType(this Type type) =>
        type.Traverse(level => level.BaseType).Last(level => level != typeof(object));

    public static Assembly? GetAssembly(string name) => GetAssemblies(name + ",").FirstOrDefault();

    /// <summary>All loaded modules whose name begins with the given text.</summary>
    public static Assembly[] GetAssemblies(string name) =>
        AppDomain
            .CurrentDomain.GetAssemblies()
            .Where(module => module.FullName!.StartsWith(name, StringComparison.Ordinal))
            .ToArray();

    /// <summary>Start-up step. Before it, and in tools that have no content, the code itself is searched.</summary>
    internal static void LoadTypeCache() => typeCache = Config.Load(typeof(TypeCache)) as TypeCache;

    internal static Type[] FindSubclasses(Type type, Assembly? module, TypeCache? cache) =>
        module is null && cache?.GetSubclassesOf(type) is { } listed
            ? [.. listed, .. GameModules.Except(CachedModules).SelectMany(TypesOf).Where(type.IsAssignableFrom)]
            : [.. TypesOf(module).Where(type.IsAssignableFrom)];

    private static Type Definition(Type type) => type.IsGenericType ? type.GetGenericTypeDefinition() : type;

    private static IEnumerable<Type> TypesOf(Assembly? module) =>
        module is null ? GameModules.SelectMany(own => own.GetLoadableTypes()) : module.GetLoadableTypes();
}
