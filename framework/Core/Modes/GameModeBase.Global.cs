using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>A mode that needs something shared by many modes, which is loaded once.</summary>
public class GameModeBase<T> : GameModeBase
    where T : Global, new()
{
    protected readonly GlobalHolder<T> holder = new();

    /// <summary>Available once the mode has loaded.</summary>
    public T Global => holder.Global;

    public override Task Load(IProgressEvent progress) => holder.LoadGlobals();
}
