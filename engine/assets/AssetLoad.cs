using System;
using System.Collections.Generic;
using System.Threading.Tasks;

namespace EngineLayer;

/// <summary>Assets on their way. Can be yielded by a routine and awaited.</summary>
public sealed class AssetLoad<T> : WaitObject where T : EngineObject
{
    private Exception? error;
    private bool isFinished;

    internal AssetLoad(string package, IReadOnlyList<string> names) => _ = Run(package, names);

    /// <summary>The first of the assets; null when there is none, or not yet.</summary>
    public T? Asset => All.Length > 0 ? All[0] : null;

    public T[] All { get; private set; } = [];

    public override bool keepWaiting => !isFinished;

    private protected override Exception? Failure => error;

    private async Task Run(string package, IReadOnlyList<string> names)
    {
        try
        {
            var assets = new List<T>(names.Count);
            foreach (string name in names)
            {
                object? data = null;
                // Without a window, how long it takes must not depend on the machine: the work is done at once.
                if (EngineLoop.HasWindow && AssetStore.Find(package, name, typeof(T)) is var (open, file, form) && AssetStore.FindLoaded(open, file, form) is null)
                    data = await Task.Run(() => form.Decode(file, open.Read(file)));
                else
                    await Task.Yield();
                assets.AddRange(AssetStore.LoadParts<T>(package, name, data));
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
}
