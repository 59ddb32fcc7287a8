using System.Collections.Generic;
using Jitter2.Collision;
using Jitter2.DataStructures;

namespace EngineLayer;

/// <summary>Collects what a search in the library's tree finds.</summary>
internal readonly struct ListSink(List<IDynamicTreeProxy> list) : ISink<IDynamicTreeProxy>
{
    public void Add(in IDynamicTreeProxy item) => list.Add(item);
}
