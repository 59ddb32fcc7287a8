using System;
using System.Collections.Generic;
using System.Threading.Tasks;

namespace EngineLayer;

/// <summary>
/// Assets that are being loaded. Can be yielded by a routine and awaited. Assets whose package is closed meanwhile are
/// left out.
/// </summary>
public sealed class AssetLoad<T> : WaitObject
    where T : EngineObject
{
    private Exception? error;
    private bool isFinished;

    internal AssetLoad(string package, IReadOnlyList<string> names) => _ = Run(package, names);

    /// <summary>The first of the assets; null while loading, or if there is none.</summary>
    public T? Asset => All.Length > 0 ? All[0] : null;

    public T[] All { get; private set; } = [];

    public override bool keepWaiting => !isFinished;

    private protected override Exception? Failure => error;

    private async Task Run(string package, IReadOnlyList<string> names)
    {
        try
        {
            AssetStore.OpenPackage(package);
            await Task.Yield();
            var decoded = new Task<object?>[names.Count]; // on all cores at once
            for (int i = 0; i < names.Count; i++)
                decoded[i] = Decode(package, names[i]);
            var assets = new List<T>(names.Count);
            for (int i = 0; i < names.Count; i++)
            {
                object? data = await decoded[i];
                if (data != AssetStore.Closed && AssetStore.IsOpen(package))
                    assets.AddRange(AssetStore.LoadParts<T>(package, names[i], data));
            }
            All = assets.ToArray();
        }
        catch (Exception exception)
        {
            error = exception;
            EngineLog.Exception(exception);
        }
        isFinished = true;
    }

    private static Task<object?> Decode(string package, string name)
    {
        // Without a window, timing must not depend on the machine, so the work is done when the asset is made.
        if (
            !EngineLoop.HasWindow
            || AssetStore.Find(package, name, typeof(T)) is not var (open, file, form)
            || AssetStore.FindLoaded(open, file, form) is not null
        )
            return Task.FromResult<object?>(null);
        return AssetStore.Decode(open, file, form);
    }
}
