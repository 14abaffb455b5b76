using Preferences = Ostrevan.Client.UserPreferences.PuzzleGame;
using SettingsChanger = Ostrevan.Client.SettingsUtility.SettingsChangerUtility;

namespace Ostrevan.Client;

/// <summary>A test that has lists of what to play, and its own rows to report. It plays nothing by itself yet: once started, it fills the
/// lists and ends.</summary>
public abstract class BenchmarkPlannedTest : BenchmarkVirtualTest
{
    readonly Stack<Action> toPutBack = [];

    protected override IEnumerator<Wait> BenchmarkFunctionality(InitData initData)
    {
        initData.InitDefaultValues();
        yield break;
    }

    /// <summary>For what the test changes of the player's.</summary>
    protected void PutBackAtEnd(Action putBack) => toPutBack.Push(putBack);

    protected void SetSpeedUp(bool isEnabled)
    {
        var before = Preferences.PuzzleGameResolutionSpeedUpEnabled;
        PutBackAtEnd(() => Preferences.PuzzleGameResolutionSpeedUpEnabled = before);
        Preferences.PuzzleGameResolutionSpeedUpEnabled = isEnabled;
    }

    protected override void OnPostProcessTest()
    {
        while (toPutBack.TryPop(out var putBack)) putBack();
        base.OnPostProcessTest();
    }

    /// <summary>What is wanted, or how the game is set; and then perhaps each level of quality.</summary>
    protected static SettingsChanger[] FillSettings(SettingsChanger[]? wanted, bool onlyCurrent) => wanted is { Length: > 0 } ? wanted :
    [
        SettingsChanger.GetCurrentSettings(),
        .. onlyCurrent ? [] : QualityLevels.Select(static level => new SettingsChanger { QualityLevel = level }),
    ];

    internal static IEnumerable<int> QualityLevels => Enumerable.Range(0, SystemUtility.GetTotalGraphicsQualityLevels() + 1);

    /// <param name="count">Of the first places; below 2 one. The last place is none.</param>
    protected static string[] FillEnvironments(string[]? wanted, int count) => wanted is { Length: > 0 } ? wanted :
        [.. GameDataUtility.GetEnvironments(localized: false).Append("-1").Take(Math.Max(1, count))];

    /// <param name="count">Below 1 all.</param>
    protected static int[] FillIds(int[]? wanted, IEnumerable<int> known, int count) => wanted is { Length: > 0 } ? wanted :
        [.. count < 1 ? known : known.Take(count)];
}
