/*
 * Signals a refused permission, which FindObstacle turns into a message key for the player.
 */
using System;

namespace JUXFramework.Android;

public class UserPermissionGrantDeniedException(string permission, Exception? innerException = null)
    : Exception($"User did not grant permission {permission}.", innerException)
{
    public string Permission { get; } = permission;
}
