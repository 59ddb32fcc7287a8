/*
 * Names the reasons for an event's end; a variable left at its default reads as Completed.
 */
namespace FOZ;

public enum EventEndReason
{
    Completed = 0,
    UserEnded = 1,
    Quit = 2,
    Retry = 3,
}
