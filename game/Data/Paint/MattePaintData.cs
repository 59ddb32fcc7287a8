/*
 * Paint of the kind with id 2, looked up on construction, so content must be loaded first.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ;

public class MattePaintData : PaintData
{
    private const int InfoId = 2;

    public MattePaintData()
        : base(FOZ.Info.ById<PaintInfo>(InfoId)) { }

    public MattePaintData(Color colour, Vector2 wheelPosition)
        : base(FOZ.Info.ById<PaintInfo>(InfoId), colour, wheelPosition) { }
}
