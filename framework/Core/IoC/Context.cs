using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework.IoC;

/// <summary>
/// The services of the game, each made at its first request. The game's own subclass is found at the start and binds
/// them in <see cref="Setup"/>. Use it on the main thread only.
/// </summary>
[TypeCacheSubclasses]
public abstract class Context
{
    private static readonly Context defaultContext = new DefaultContext();
    private static Context? currentContext;
    private static bool setup;

    private readonly Dictionary<Type, IDefinition> definitions = [];

    static Context() =>
        ShutDown.Add(() =>
        {
            currentContext?.DisposeServices();
            currentContext = null;
            setup = false;
        });

    protected Context()
        : this(true) { }

    /// <param name="isCurrentContext">Whether all code gets its services from this context from now on.</param>
    protected Context(bool isCurrentContext)
    {
        if (!isCurrentContext)
            return;
        StartupRuntimeInitialize(); // first, or the game's own context would replace this one later
        currentContext = this;
    }

    public static Context Current
    {
        get
        {
            StartupRuntimeInitialize();
            return currentContext ?? defaultContext;
        }
    }

    /// <summary>A start-up step that runs once: makes the game's contexts and lets them bind their services.</summary>
    internal static void StartupRuntimeInitialize()
    {
        if (setup)
            return;
        EngineLog.Note("Running");
        setup = true;
        foreach (var type in Types.GetSubclassesOf(typeof(Context)))
            if (type is { IsClass: true, IsAbstract: false })
                ((Context)Activator.CreateInstance(type, nonPublic: true)!).Setup();
    }

    /// <summary>
    /// Binds T to itself. It is made with its longest constructor whose arguments are all bound here.
    /// </summary>
    public Definition<T, T> Bind<T>() => AddDefinition<T, T>(new(GetActivator<T>()));

    public Definition<T, K> Bind<T, K>()
        where K : T => AddDefinition<T, K>(new(GetActivator<K>()));

    public Definition<T, T> Bind<T>(Func<T> activator) => AddDefinition<T, T>(new(activator));

    public Definition<T, T> Bind<T>(Func<Task<T>> asyncActivator) => AddDefinition<T, T>(new(asyncActivator));

    public object? Get(Type type) => DefinitionOf(type).GetObject();

    public T Get<T>() => (T)Get(typeof(T))!;

    public async Task<object?> GetAsync(Type type) => await DefinitionOf(type).GetObjectAsync();

    public async Task<T> GetAsync<T>() => (T)(await GetAsync(typeof(T)))!;

    /// <summary>
    /// The service, or the default if T is not bound. A context without any bindings is still an error.
    /// </summary>
    public T TryGet<T>(Func<T> defaultValue)
    {
        CheckHasDefinitions(typeof(T));
        return IsBound<T>() ? Get<T>() : defaultValue();
    }

    public bool IsBound(Type type) => definitions.ContainsKey(type);

    public bool IsBound<T>() => IsBound(typeof(T));

    /// <summary>Whether a service has been made already, for code that would rather do without it than wait.</summary>
    public bool IsActivated<T>() => definitions.GetValueOrDefault(typeof(T)) is { Activated: true };

    protected virtual void Setup() { }

    /// <summary>
    /// Disposes the singletons that were made, in the reverse order of their bindings, so that they release their files
    /// and threads.
    /// </summary>
    private void DisposeServices()
    {
        var made = definitions.Values.Where(definition =>
            definition is { DefinitionType: DefinitionType.Singleton, Activated: true }
        );
        foreach (
            var service in made.Select(definition => definition.GetObject())
                .OfType<IDisposable>()
                .Distinct()
                .Reverse()
                .ToArray()
        )
        {
            try
            {
                service.Dispose();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception);
            }
        }
    }

    private Definition<T, K> AddDefinition<T, K>(Definition<T, K> definition)
        where K : T
    {
        if (IsBound<T>())
            EngineLog.Warning($"Definition for type {typeof(T).FullName} already exists, replacing.");
        definitions[typeof(T)] = definition;
        return definition;
    }

    private IDefinition DefinitionOf(Type type)
    {
        CheckHasDefinitions(type);
        return definitions.TryGetValue(type, out var definition)
            ? definition
            : throw new IoCExceptionTypeNotBound(type);
    }

    private void CheckHasDefinitions(Type type)
    {
        if (definitions.Count == 0)
            throw new IoCExceptionTypeNothingBound(type);
    }

    private Func<T> GetActivator<T>()
    {
        var constructors = typeof(T)
            .GetConstructors()
            .OrderByDescending(constructor => constructor.GetParameters().Length)
            .ToArray();
        return () =>
        {
            var constructor = Array.Find(constructors, ParametersBound)
                ?? throw new IoCExceptionEligibleConstructorNotFound(typeof(T));
            object?[] arguments = Array.ConvertAll(constructor.GetParameters(), parameter =>
                Get(parameter.ParameterType)
            );
            return (T)constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null);
        };
    }

    private bool ParametersBound(ConstructorInfo constructor) =>
        Array.TrueForAll(constructor.GetParameters(), parameter => IsBound(parameter.ParameterType));

    /// <summary>Binds nothing. It is in use until the game has a context of its own.</summary>
    private sealed class DefaultContext() : Context(false);
}
