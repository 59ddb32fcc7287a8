using System.Threading.Tasks;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>The way of modes and screens to the game's services. It keeps none of them itself.</summary>
public class GameGlobals : Global
{
    public IAudio Audio => Context.Current.Get<IAudio>();

    public override Task Load()
    {
        Context.Current.Get<AudioTrackSelector>(); // before the first song
        return Task.CompletedTask;
    }
}
