using Newtonsoft.Json.Linq;
using static Ostrevan.AISettings;

namespace Ostrevan.Client;

/// <summary>What the server wants measured, one after the other. The names of the fields are its JSON.</summary>
public sealed class BenchmarkOnLoadMetaData
{
    public bool CloseGameOnEnd = true;

    /// <summary>Seconds, for each test; without it a test has its own.</summary>
    public float GlobalTimeOutTime = -1;
    public bool ShowFPSCounter;
    public bool DestroyReporter;

    /// <summary>How fast battles are that a test speeds up; 1 or less for as fast as players have it.</summary>
    public float OverrideSpeedUpMultiplier = -1;

    /// <summary>Heroes for tests that leave the choice.</summary>
    public int[]? PossibleCharacterIds;
    public ReviveOptions? OverrideRevive = ReviveOptions.AlwaysRevive;
    public AltarSelectOptions? OverrideAltar = AltarSelectOptions.PickBestAltar;
    public ConsumableSelectOptions? OverrideConsumable = ConsumableSelectOptions.NoConsumables;
    public BaseBenchmarkReport.OutputFormat OverrideOutputFormat = BaseBenchmarkReport.OutputFormat.Count;
    public BenchmarkOnLoadData?[]? Benchmarks;

    public int GetRandomPossibleCharacter(int defaultValue) =>
        PossibleCharacterIds is { Length: > 0 } heroes ? heroes.GetRandom(StructureController.RNG) : defaultValue;
}

public sealed class BenchmarkOnLoadData
{
    /// <summary>The name of a test's class.</summary>
    public string? BenchmarkType;
    public JToken? BenchmarkData;

    /// <summary>The test runs with each of them; without any, as the player has set the game.</summary>
    public SettingsUtility.SettingsChangerUtility?[]? GraphicsSettings;
}
