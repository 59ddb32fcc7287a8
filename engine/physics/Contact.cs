namespace EngineLayer;

/// <summary>One touching pair, as seen from one side.</summary>
public sealed class Contact;
