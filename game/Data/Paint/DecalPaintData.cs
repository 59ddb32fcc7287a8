/*
 * Paint of the kind with id 5, looked up on construction, so content must be loaded first.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ;

public class DecalPaintData : PaintData
{
    private const int InfoId = 5;

    public DecalPaintData()
        : base(FOZ.Info.ById<PaintInfo>(InfoId)) { }

    public DecalPaintData(Color colour, Vector2 wheelPosition)
        : base(FOZ.Info.ById<PaintInfo>(InfoId), colour, wheelPosition) { }
}
