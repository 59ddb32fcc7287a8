using System;
using System.Collections.Generic;
using System.Threading.Tasks;

namespace JUXFramework.IoC;

/// <typeparam name="T">The requested type.</typeparam>
/// <typeparam name="K">The type that is made.</typeparam>
public class Definition<T, K> : IDefinition
    where K : T
{
    private readonly Func<K>? activator;
    private readonly Func<Task<K>>? asyncActivator;
    private object? instance; // the last one made
    private Task<K>? activeAsyncActivator;

    public Definition(Func<K> activator) => this.activator = activator;

    public Definition(Func<Task<K>> asyncActivator) => this.asyncActivator = asyncActivator;

    public DefinitionType DefinitionType { get; private set; }
    public bool Activated => instance is not null;

    public void AsSingleton() => DefinitionType = DefinitionType.Singleton;

    public Type GetObjectType() => typeof(T);

    /// <summary>
    /// An object that is made asynchronously must have been fetched with <see cref="GetObjectAsync"/> before.
    /// </summary>
    public object? GetObject()
    {
        if (instance is not null && DefinitionType == DefinitionType.Singleton)
            return instance;
        if (activator is null && instance is null)
            throw new IoCExceptionNotSupported(
                $"You must use Context.GetAsync<T> before you can use Context.Get<T> on an async binding: {typeof(T)}"
            );
        try
        {
            Breadcrumb();
            return instance = activator is not null
                ? activator()
                : throw new NotSupportedException($"{typeof(T)} is only created asynchronously.");
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            throw new IoCBindingActivationException("Failed to create binding instance.", exception);
        }
    }

    /// <summary>
    /// Requests that arrive while a singleton is being made wait for the same one. If making it fails, they all fail
    /// from then on.
    /// </summary>
    public async Task<object?> GetObjectAsync()
    {
        if (asyncActivator is null)
            throw new IoCExceptionNotSupported(
                $"You cannot use Context.GetAsync<T> on a non async binding: {typeof(T)}"
            );
        if (instance is not null)
            return instance;
        if (activeAsyncActivator is null || DefinitionType == DefinitionType.Instance)
        {
            Breadcrumb();
            activeAsyncActivator = asyncActivator();
        }
        instance = await activeAsyncActivator;
        activeAsyncActivator = null;
        return instance;
    }

    private void Breadcrumb() =>
        Bug.Breadcrumb(
            "IoC",
            new Dictionary<string, object?>
            {
                ["type"] = typeof(T).FullName,
                ["initial"] = Activated ? "False" : "True",
                ["definitionType"] = DefinitionType.ToString(),
            },
            Bug.BreadcrumbType.Log
        );
}
