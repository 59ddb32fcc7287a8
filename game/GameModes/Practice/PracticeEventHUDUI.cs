/*
 * Adds nothing to ScoreEventHUDUI, but gives the practice HUD its own type.
 */
namespace FOZ;

public class PracticeEventHUDUI : ScoreEventHUDUI;
