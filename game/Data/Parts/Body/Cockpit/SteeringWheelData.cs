/*
 * A steering wheel derived straight from BodyData, so it has none of PanelData's behaviour.
 */
namespace FOZ;

public class SteeringWheelData : BodyData
{
    public SteeringWheelData() { }

    public SteeringWheelData(SteeringWheelInfo info)
        : base(info) { }

    public new SteeringWheelInfo Info => (SteeringWheelInfo)base.Info;
}
