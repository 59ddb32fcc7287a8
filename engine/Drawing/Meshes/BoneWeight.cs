namespace EngineLayer;

/// <summary>Up to four bones that move a vertex; the weights add up to 1.</summary>
public struct BoneWeight
{
    public byte Bone0,
        Bone1,
        Bone2,
        Bone3;
    public float Weight0,
        Weight1,
        Weight2,
        Weight3;
}
