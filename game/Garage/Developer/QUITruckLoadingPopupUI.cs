/*
 * Gives the loading popup its own screen type, with no widgets to reach.
 */
using JUXFramework;

namespace FOZ;

public class QUITruckLoadingPopupUI : UI;
