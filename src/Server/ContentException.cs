namespace Ostrevan.Server;

/// <summary>An authored file cannot be used; the message begins with its address.</summary>
public sealed class ContentException(string address, string fault, Exception? cause = null) : Exception($"{address} ({fault})", cause);
