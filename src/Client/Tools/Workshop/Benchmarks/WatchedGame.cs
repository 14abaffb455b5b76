namespace Ostrevan.Client;

/// <summary>Plays without anybody's hands from the first screen on, and then ends the game.</summary>
public static class WatchedGame
{
    static readonly Dictionary<string, Func<(BenchmarkVirtualTest, BenchmarkVirtualTest.InitData)>> parts = new(
        StringComparer.OrdinalIgnoreCase)
    {
        ["Prologue"] = static () => (new BenchmarkCompleteTutorial(), new BenchmarkCompleteTutorial.TutorialInitData()),
        ["Story"] = static () => (new BenchmarkCampaignTest(), new BenchmarkCampaignTest.CampaignInitData
        {
            UseCurrentProgress = true, SkipConversationText = false, CampaignAI = GameVariables.Inst.BattleAI.PlayerAISettings,
        }),
    };

    /// <exception cref="FormatException">There is no such part.</exception>
    public static void Begin(string[] names)
    {
        if (Array.Find(names, static name => !parts.ContainsKey(name)) is { } unknown)
            throw new FormatException($"'{unknown}' cannot be watched. There are: {string.Join(", ", parts.Keys)}.");
        Engine.Current.Tasks.Start(PlayAsync(names));
    }

    static IEnumerator<Wait> PlayAsync(string[] names)
    {
        yield return Wait.Until(static () => IsInGame && GuidedPlayer.IsAtRest, mayLast: true);
        foreach (var name in names)
        {
            var (test, data) = parts[name]();
            test.SendsReports = false;
            yield return Wait.For(BenchmarkManager.GetOrCreateInst().StartBenchmark(test, data));
        }
        SystemUtility.QuitApplicationImmediately();
    }

    static bool IsInGame => StructureController.Inst?.CurrentRoomController is PrologueRoomController or AnchorRoomController;
}
