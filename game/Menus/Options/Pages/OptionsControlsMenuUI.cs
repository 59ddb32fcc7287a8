/*
 * Gives the controls page a UI type without adding any parts.
 */
namespace FOZ;

public class OptionsControlsMenuUI : OptionsPageUI;
