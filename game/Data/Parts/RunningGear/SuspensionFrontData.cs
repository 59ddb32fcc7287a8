/*
 * The front suspension, which feeds the front stiffness values of the shared SuspensionInfo to its
 * base class.
 */
namespace FOZ;

/// <summary>
/// IWearable is named again because an explicit member needs it; the members in SuspensionData
/// still apply.
/// </summary>
public class SuspensionFrontData : SuspensionData, IWearable
{
    public SuspensionFrontData() { }

    public SuspensionFrontData(SuspensionInfo info)
        : base(info, info.FrontDefaultStiffness) { }

    protected override float DefaultStiffness => Info.FrontDefaultStiffness;
    protected override float MinStiffness => Info.FrontMinStiffness;
    protected override float MaxStiffness => Info.FrontMaxStiffness;
    protected override float StiffnessIncrement => Info.FrontStiffnessIncrement;
    protected override string StiffnessDisplayKey => "front_suspension_stiffness";

    float IWearable.SuspensionFrontWearFactor => 1f;
}
