namespace FOZ;

/// <summary>The clock of an event's play time. It counts real seconds.</summary>
public interface IEventData
{
    /// <summary>Begins a stretch of play time. One that is running is dropped.</summary>
    void StartPlay();
    void PausePlay();
    float GetPlayDuration();
}
