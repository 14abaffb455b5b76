namespace Reltor;

/// <summary>A numbered frame's payload.</summary>
public readonly record struct IdBlob(uint Id, Blob Blob);
