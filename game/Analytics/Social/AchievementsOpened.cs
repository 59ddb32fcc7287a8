/*
 * Records that the achievements were opened; it carries no figures.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class AchievementsOpened() : Analytic("achievements_opened");
