using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>
/// Something that many modes share, loaded once for the whole run; see <see cref="GlobalHolder{V}"/>.
/// </summary>
public class Global
{
    public virtual Task Load() => Task.CompletedTask;
}
