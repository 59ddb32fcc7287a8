/*
 * Marks the end of the tutorial, again by name alone.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class TutorialEnd() : Analytic("tutorial_completed");
