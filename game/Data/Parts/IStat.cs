namespace FOZ;

/// <summary>Has one figure to show and compare.</summary>
public interface IStat
{
    PartStat GetStat();
}
