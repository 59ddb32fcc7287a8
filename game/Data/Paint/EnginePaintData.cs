/*
 * Paint of the kind with id 4, looked up on construction, so content must be loaded first.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ;

public class EnginePaintData : PaintData
{
    private const int InfoId = 4;

    public EnginePaintData()
        : base(FOZ.Info.ById<PaintInfo>(InfoId)) { }

    public EnginePaintData(Color colour, Vector2 wheelPosition)
        : base(FOZ.Info.ById<PaintInfo>(InfoId), colour, wheelPosition) { }
}
