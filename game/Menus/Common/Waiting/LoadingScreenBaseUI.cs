/*
 * Common base of the UI types that LoadingScreenBase can show.
 */
using JUXFramework;

namespace FOZ;

public abstract class LoadingScreenBaseUI : UI;
