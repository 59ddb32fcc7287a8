/*
 * Holds an amount of cash that JSON, the byte format or a plain int can fill, and pays it into a
 * profile.
 */
using JUXFramework;
using Newtonsoft.Json;

namespace FOZ;

/// <summary>What a finishing position is worth.</summary>
public sealed class EventReward(int value) : Reward, IBytesSerializable
{
    /// <summary>
    /// Stored under the name Value. The property of that name is ignored, or the two would clash in
    /// the JSON.
    /// </summary>
    [JsonProperty(nameof(Value))]
    private int cash = value; // content overrides set it

    public EventReward()
        : this(0) { }

    [JsonIgnore]
    public override int Value => cash;
    public override string Description => DescribeCash(cash);

    public static implicit operator EventReward(int cash) => new(cash);

    /// <summary>Subscribers get twice as much.</summary>
    public override void ApplyReward(Profile profile) => profile.AddCash((Cash)(profile.IsSubbed ? 2L * cash : cash));

    public void Serialize(BytesWriter writer) => writer.WriteInt32(cash);

    public void Deserialize(BytesReader reader) => cash = reader.ReadInt32();
}
