/*
 * Represents turbo piping, with Info narrowed to TurboPipingInfo; it names no wear.
 */
namespace FOZ;

public class TurboPipingData : EngineData
{
    public TurboPipingData() { }

    public TurboPipingData(TurboPipingInfo info)
        : base(info) { }

    public new TurboPipingInfo Info => (TurboPipingInfo)base.Info;
}
