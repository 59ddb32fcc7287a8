using System.Threading.Tasks;

namespace JUXFramework.Purchasing;

public interface IStoreProcessor
{
    /// <summary>Gives the player what was paid for, and saves it. If this fails, the purchase stays pending.</summary>
    Task Grant(IProduct product);

    /// <summary>Restores the lasting part of an earlier purchase, without its cash and crates.</summary>
    Task Restore(IProduct product);
}
