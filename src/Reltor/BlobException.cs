namespace Reltor;

/// <summary>Bytes that cannot be read, or a value that cannot be written.</summary>
public sealed class BlobException(string message) : InvalidOperationException(message);
