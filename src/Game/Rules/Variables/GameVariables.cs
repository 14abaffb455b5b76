using Newtonsoft.Json;

namespace Ostrevan;

/// <summary>Every tuning value and live setting that the rules and the client read. An object is built with the
/// defaults, overlaid by the game-variables file and then made current by <see cref="Initialise"/>. Battle scripts
/// read the public int, float and bool properties by name, so their names and types are fixed.</summary>
public sealed partial class GameVariables : IDisposable
{
    public const string DYNAMIC_COLLECTABLE_EVOLUTION_MATERIAL = "CollectableEvolutionMaterial";
    public const string DYNAMIC_COLLECTABLE = "Collectable";
    public const string DYNAMIC_SHARD = "Shard";
    public const string DYNAMIC_GLYPH = "Glyph";
    public const string DYNAMIC_RELIC = "Relic";
    public const string DYNAMIC_SUPERIOR_RELIC = "Relic3";
    public const string SPECIFIC_SUPERIOR_RELIC = "SpecificRelic3";

    /// <summary>The current variables. Null until they are loaded; what runs before the login has to test it.</summary>
    public static GameVariables Inst { get; private set; } = null!;

    /// <summary>Raised each time variables become current.</summary>
    public static event Action? Initialised;

    /// <summary>The hashed name under which the file was found; the loader skips a file that has not changed.</summary>
    [JsonIgnore]
    public string VariableHash = "";

    public void Initialise()
    {
        if (Inst != null) throw new InvalidOperationException("Game variables is already set!");

        Inst = this;
        MaxBigGemLevelMultiplier = BigGemLevelMultipliers?[^1] ?? 0;
        InitialisePuzzle();
        InitialiseKingdoms();
        InitialiseGoals();
        Party.Initialise();
        Initialised?.Invoke();
    }

    public void Dispose()
    {
        if (Inst == this) Inst = null!;
    }
}
