using System.Numerics;
using EngineLayer;

namespace FOZ;

/// <summary>What lies between block and carburettor: a supercharger with its belt, or a plain intake.</summary>
public class SuperchargerEntity : EngineEntity, IEngineAnimated
{
    private static readonly int offsetPerSecond = Shader.IdOf("_OffsetUVPerSecond");

    [Stored]
    internal bool isIntake;

    [Stored]
    internal Placement carburetorMount = null!;

    /// <summary>The belt, which an intake doesn't have.</summary>
    public Placement? Belt;

    private Material? beltMat;
    private float lastReportedRPM,
        currentRPM;

    public bool IsIntake => isIntake;
    public Placement CarburetorMount => carburetorMount;
    public bool AnimateBelt { get; set; }

    public void SetEngineInfo(float rpm, float torque, int gearChangeDelta) => currentRPM = rpm;

    protected override void OnFrame()
    {
        if (isIntake || !AnimateBelt || Belt == null)
            return;
        // The teeth jump at every change of speed, so small changes are ignored.
        if (currentRPM >= 0.9f * lastReportedRPM && currentRPM <= 1.1f * lastReportedRPM)
            return;
        if (beltMat == null)
            beltMat = Belt.GetComponent<MeshRenderer>()!.Material!;
        beltMat.Values.SetVector(offsetPerSecond, new Vector4(-50f * currentRPM, 0f, 0f, 0f));
        lastReportedRPM = currentRPM;
    }
}
