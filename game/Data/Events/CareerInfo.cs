using System.Collections.Generic;
using System.Linq;
using JUXFramework;

namespace FOZ;

/// <summary>Several events for one table of points.</summary>
public class CareerInfo : EventInfo, EventInfo.IScorable
{
    private static readonly float[] winningsMultipliers = [1f, 1.5f, 2f, 2.5f, 3f]; // by championship level

    /// <summary>Keys of the events, in the order they are run.</summary>
    public string[] Events { get; internal set; } = [];
    public bool IsChampionship { get; internal set; }

    /// <summary>Pictures of the awards.</summary>
    public string FirstPlacePath { get; internal set; } = "";
    public string SecondPlacePath { get; internal set; } = "";
    public string ThirdPlacePath { get; internal set; } = "";
    public string NoPlacePath { get; internal set; } = "";

    /// <summary>0 to 4. The opponents grow with it.</summary>
    public int Level { get; internal set; }

    /// <summary>Sponsors pay the reward divided by this; 0 for none.</summary>
    public int SponsorDivision { get; internal set; }

    public IEnumerable<EventInfo.ILevelEvent> GetEventInfos() => Events.Select(ByKey<EventInfo.ILevelEvent>);

    public EventReward GetReward(int championshipLevel, int position) =>
        new((int)(GetReward(position).Value * winningsMultipliers[championshipLevel]));

    /// <summary>More points are better.</summary>
    public virtual bool NewScoreIsBetter(float oldScore, float newScore) => newScore > oldScore;

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteArrayString(Events);
        writer.WriteBool(IsChampionship);
        writer.WriteString(FirstPlacePath);
        writer.WriteString(SecondPlacePath);
        writer.WriteString(ThirdPlacePath);
        writer.WriteString(NoPlacePath);
        writer.WriteInt32(Level);
        writer.WriteInt32(SponsorDivision);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        Events = reader.ReadTexts();
        IsChampionship = reader.ReadBool();
        FirstPlacePath = reader.ReadText();
        SecondPlacePath = reader.ReadText();
        ThirdPlacePath = reader.ReadText();
        NoPlacePath = reader.ReadText();
        Level = reader.ReadInt32();
        SponsorDivision = reader.ReadInt32();
    }
}
