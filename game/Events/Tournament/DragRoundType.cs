/*
 * The numbers matter, as KnockoutTournament casts its Round plus one to this type.
 */
namespace FOZ;

public enum DragRoundType
{
    Qualifier = 0,
    QuarterFinal = 1,
    SemiFinal = 2,
    Final = 3,
}
