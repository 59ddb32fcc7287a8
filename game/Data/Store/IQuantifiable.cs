/*
 * Gives one number for what a pack holds, cash or crates, depending on the pack.
 */
namespace FOZ;

public interface IQuantifiable
{
    int Quantity { get; }
}
