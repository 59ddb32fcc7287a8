using EngineLayer;

namespace FOZ.Content;

/// <summary>Tells whether the code of a task is still the one that made its assets.</summary>
internal sealed class CodeHash
{
    private readonly string builds =
        $"{typeof(CodeHash).Module.ModuleVersionId:N}-{typeof(Mesh).Module.ModuleVersionId:N}";

    public string Of(ContentTask task) => builds;
}
