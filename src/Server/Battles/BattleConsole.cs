using System.Collections;

namespace Ostrevan.Server.Battles;

/// <summary>Battles in the terminal.</summary>
public static class BattleConsole
{
    /// <summary>Plays one battle by itself and tells it line by line.</summary>
    public static void Play(BattleSetup setup, TextWriter output)
    {
        var content = LoadContent();
        using var battle = new PlayedBattle(setup, content);
        var narrator = new BattleNarrator(battle.Game, new ContentTexts(content));
        battle.Instance.OnClientActionExecute += action =>
        {
            if (narrator.Tell(action) is { } line) output.WriteLine(line);
        };
        output.WriteLine(setup);
        output.WriteLine(narrator.Opening);
        battle.PlayToEnd(new AutoPlayer(battle.Game, setup.Seed));
        output.WriteLine();
        foreach (var (name, value) in new BattleGameCompleteData(battle.Instance, battle.Game))
            output.WriteLine($"{name}: {(value is IEnumerable many and not string ? string.Join(' ', many.Cast<object>()) : value)}");
        output.WriteLine($"state: {BattleState.Hash(battle.Game):x8}");
    }

    /// <summary>How hard each battle of the story is for so many accounts.</summary>
    public static void Report(int accounts, TextWriter output) => StoryReport.Write(output, LoadContent(), accounts);

    /// <summary>How fair duels are between the professions.</summary>
    public static void ReportDuels(int duels, TextWriter output) => DuelReport.Write(output, LoadContent(), duels);

    static ServerContent LoadContent()
    {
        var content = ServerContent.Find();
        content.LoadTables();
        return content;
    }
}
