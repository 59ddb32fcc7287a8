namespace FOZ;

public interface IEventScoreData
{
    /// <summary>Points or seconds.</summary>
    float Score { get; }
}
