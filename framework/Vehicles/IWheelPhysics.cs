namespace JUXFramework;

/// <summary>Adjusts the grip of the wheels, once for each in every physics step.</summary>
public interface IWheelPhysics
{
    void GetGripDynamics(
        bool isPowered,
        bool isSteered,
        float longitudalSlip,
        float lateralSlip,
        float minSidewaysGrip,
        float originalForwardGrip,
        float originalSidewaysGrip,
        ref float gripMaterial,
        ref float forwardGripFactor,
        ref float sidewaysGripFactor,
        ref float rollingFrictionCoefficientFactor
    );
}
