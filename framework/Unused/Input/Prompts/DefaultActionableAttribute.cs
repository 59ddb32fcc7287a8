/*
 * Presets an ActionableAttribute as an icon-less default, leaving just the priority to choose.
 */
namespace JUXFramework;

public sealed class DefaultActionableAttribute(int priority = 0)
    : ActionableAttribute(ActionableType.None, isDefaultActionable: true, priority, canShowIcon: false);
