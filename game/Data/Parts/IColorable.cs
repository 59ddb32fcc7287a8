/*
 * Lets a part say whether it takes colour at present.
 */
namespace FOZ;

public interface IColorable
{
    bool CanColor { get; }
}
