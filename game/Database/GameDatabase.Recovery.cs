using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

public partial class GameDatabase
{
    public static async Task<GameDatabase> Load(IStorage storage)
    {
        var loaded = new GameDatabase();
        await loaded.LoadDatabase(storage);
        return loaded;
    }
}
