using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>A part with several areas, each of its own colour.</summary>
public interface IChanelColorable : IColorable
{
    int Channels { get; }
    Color GetColor(int chanel);

    /// <summary>Where the colour was picked on the colour wheel.</summary>
    Vector2 GetMarkerPosition(int chanel);
    void SetColor(int chanel, Color color, Vector2 markerPosition);
}
