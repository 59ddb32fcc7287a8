using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>
/// Answers one request of a <see cref="WebServer"/>. It runs on a worker thread, in parallel with others.
/// </summary>
public delegate Task<Response?> Route(Request request);
