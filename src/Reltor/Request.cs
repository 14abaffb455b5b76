namespace Reltor;

/// <summary>What a client can ask of its server, declared once for both sides: the name on the wire, what goes with it and what the
/// answer holds. A tuple stands for several values, <see cref="ValueTuple"/> for none.</summary>
/// <param name="MovesPlayer">The answer may put the client into another room.</param>
/// <param name="ForDevelopers">The server refuses it to everybody else.</param>
public sealed record Request<TPayload, TAnswer>(string Name, bool MovesPlayer = false, bool ForDevelopers = false)
    : Request(Name, ForDevelopers);

/// <summary>To tell requests apart by.</summary>
public abstract record Request(string Name, bool ForDevelopers);
