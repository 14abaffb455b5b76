namespace Reltor;

/// <summary>What a server tells its clients unasked, declared once for both sides.</summary>
public sealed record Notice<TPayload>(string Name);
