/*
 * Paint of the kind with id 3, which takes a separate pearl colour; without arguments both colours
 * are white.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ;

public class PearlescentPaintData : PaintData
{
    private const int InfoId = 3;

    public PearlescentPaintData()
        : base(FOZ.Info.ById<PaintInfo>(InfoId)) { }

    public PearlescentPaintData(Color colour, Vector2 wheelPosition, Color pearlColour, Vector2 pearlWheelPosition)
        : base(FOZ.Info.ById<PaintInfo>(InfoId), colour, wheelPosition, pearlColour, pearlWheelPosition) { }
}
