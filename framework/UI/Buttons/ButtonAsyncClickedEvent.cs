using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>
/// The work of a button. No screen takes input until it is done, so it must not wait for an answer on one.
/// </summary>
public delegate Task? ButtonAsyncClickedEvent();
