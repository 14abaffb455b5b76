namespace Reltor;

/// <summary>What a client can ask of its server, declared once for both sides: the name on the wire, what goes with it and what the
/// answer holds. A tuple stands for several values, <see cref="ValueTuple"/> for none.</summary>
/// <param name="MovesPlayer">The answer may put the client into another room.</param>
public sealed record Request<TPayload, TAnswer>(string Name, bool MovesPlayer = false) : Request(Name);

/// <summary>To tell requests apart by.</summary>
public abstract record Request(string Name);
