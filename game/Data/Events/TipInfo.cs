using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A tip for loading screens.</summary>
public class TipInfo : Info
{
    public string LanguageKey { get; internal set; } = "";

    /// <summary>Resource path.</summary>
    public string ImageSource { get; internal set; } = "";

    /// <summary>Where it may be shown.</summary>
    public TipCriteria Criteria { get; internal set; }

    /// <summary>Any tip that may be shown in one of these situations, or null.</summary>
    public static TipInfo? GetRandomTip(TipCriteria criteria)
    {
        if (Platform.Current.InAppPurchasesAllowed)
            criteria |= TipCriteria.IAPEnabled;
        TipInfo[] tips = ByAssignableType<TipInfo>().Where(tip => tip.Criteria.CompatibleWith(criteria)).ToArray();
        return tips.Length == 0 ? null : tips[Numbers.Random.Next(tips.Length)];
    }

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(LanguageKey);
        writer.WriteString(ImageSource);
        writer.WriteInt32((int)Criteria);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        LanguageKey = reader.ReadText();
        ImageSource = reader.ReadText();
        Criteria = (TipCriteria)reader.ReadInt32();
    }
}
