/*
 * Marks the start of the tutorial; the name says it all.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class TutorialBegin() : Analytic("tutorial_begin");
