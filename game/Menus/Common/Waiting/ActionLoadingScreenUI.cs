/*
 * Needs no references, since ActionLoadingScreen changes nothing once it is shown.
 */
using JUXFramework;

namespace FOZ;

public class ActionLoadingScreenUI : UI;
