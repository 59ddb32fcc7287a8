/*
 * Describes a park by its name, pictures, logo layout and opening sound, which are written and
 * read in one fixed order. The park keeps no list of its events: each event points to its level,
 * and ToSingleEventInfo searches the events of the wanted type for the first whose level equals
 * this one. It throws if there is none, so a park needs an event of each type that is asked for.
 */
using System;
using System.Linq;
using JUXFramework;

namespace FOZ;

/// <summary>A park that holds one event of each kind.</summary>
public class LevelInfo : Info
{
    public string Name { get; internal set; } = "";

    /// <summary>Resource path.</summary>
    public string Logo { get; internal set; } = "";

    /// <summary>Resource path.</summary>
    public string Image { get; internal set; } = "";
    /// <summary>
    /// The initial scales of 1 and offset of 0 apply only until Deserialize replaces them.
    /// </summary>
    public float LevelSelectLogoScale { get; internal set; } = 1f;
    public float LevelSelectLogoOffset { get; internal set; }
    public float StandingsRewardLogoScale { get; internal set; } = 1f;

    /// <summary>Sound that races begin with.</summary>
    public string VoiceOver { get; internal set; } = "";

    /// <summary>The park's event of this kind.</summary>
    public T ToSingleEventInfo<T>()
        where T : EventInfo, EventInfo.ILevel =>
        ByType<T>().FirstOrDefault(info => info.GetLevelInfo().Equals(this))
        ?? throw new InvalidOperationException(
            $"Unable to locate EventInfo of type {typeof(T)} with LevelInfo of {this}"
        );

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(Name);
        writer.WriteString(Logo);
        writer.WriteString(Image);
        writer.WriteSingle(LevelSelectLogoScale);
        writer.WriteSingle(LevelSelectLogoOffset);
        writer.WriteSingle(StandingsRewardLogoScale);
        writer.WriteString(VoiceOver);
    }

    /// <summary>
    /// Three strings, three floats and a last string follow the base fields, in the order Serialize
    /// writes them. Swapping two of the same type would go unnoticed and mix up, for example, Logo
    /// and Image.
    /// </summary>
    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        Name = reader.ReadText();
        Logo = reader.ReadText();
        Image = reader.ReadText();
        LevelSelectLogoScale = reader.ReadSingle();
        LevelSelectLogoOffset = reader.ReadSingle();
        StandingsRewardLogoScale = reader.ReadSingle();
        VoiceOver = reader.ReadText();
    }

    /// <summary>
    /// Ends up in the message of the exception from ToSingleEventInfo, where the id and name show
    /// which park lacks an event. The logo scales and the offset are left out.
    /// </summary>
    public override string ToString() =>
        $"[LeveLInfo Id={Id}, Name={Name}, Logo={Logo}, Image={Image}, VoiceOver={VoiceOver}]";
}
