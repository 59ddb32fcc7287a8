/*
 * The rear suspension, which feeds the rear stiffness values of the shared SuspensionInfo to its
 * base class and wears at factor 1 as the rear suspension.
 */
namespace FOZ;

public class SuspensionRearData : SuspensionData, IWearable
{
    public SuspensionRearData() { }

    public SuspensionRearData(SuspensionInfo info)
        : base(info, info.RearDefaultStiffness) { }

    protected override float DefaultStiffness => Info.RearDefaultStiffness;
    protected override float MinStiffness => Info.RearMinStiffness;
    protected override float MaxStiffness => Info.RearMaxStiffness;
    protected override float StiffnessIncrement => Info.RearStiffnessIncrement;
    protected override string StiffnessDisplayKey => "rear_suspension_stiffness";

    float IWearable.SuspensionRearWearFactor => 1f;
}
