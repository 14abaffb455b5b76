namespace Ostrevan;

/// <summary>The ways in which developers see whether a server's trouble is told well.</summary>
public enum ServerCrashType { None, Handled, ThrowServerException, Timeout, ForceReset, NoServerResponse }
