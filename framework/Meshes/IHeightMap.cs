using System.Numerics;

namespace JUXFramework;

public interface IHeightMap
{
    /// <param name="position">World x and z.</param>
    float GetHeightAt(Vector2 position);
}
