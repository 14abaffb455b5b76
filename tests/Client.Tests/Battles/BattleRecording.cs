using System.Globalization;
using System.Text;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>A battle as text: how it was set up, each move of the player, and below it each action with every value
/// that it has changed.</summary>
sealed class BattleRecording
{
    readonly PlayedBattle battle;
    readonly StringBuilder text = new();
    Dictionary<string, string> state;

    BattleRecording(BattleSetup setup, PlayedBattle battle)
    {
        this.battle = battle;
        state = BattleState.Of(battle.Instance);
        text.Append(setup).Append('\n');
        battle.Instance.OnClientActionExecute += Write;
    }

    /// <summary>Lets the automatic player play a battle.</summary>
    public static string Record(BattleSetup setup, ITextAssets scripts)
    {
        using var battle = new PlayedBattle(setup, scripts);
        var recording = new BattleRecording(setup, battle);
        battle.PlayToEnd(new AutoPlayer(battle.Game, setup.Seed), move => recording.text.Append(ToText(move)).Append('\n'));
        return recording.Finish();
    }

    /// <summary>Plays the moves of a recording again and tells the first action and value that differ; none when all
    /// are alike.</summary>
    public static string? Replay(string recorded, ITextAssets scripts)
    {
        var lines = recorded.Split('\n');
        var setup = BattleSetup.Parse(lines[0]);
        using var battle = new PlayedBattle(setup, scripts);
        var recording = new BattleRecording(setup, battle);
        foreach (var line in lines.Skip(1)
            .Where(line => line.Length > 0 && line[0] != ' ' && !line.StartsWith("end ", StringComparison.Ordinal)))
        {
            recording.text.Append(line).Append('\n');
            battle.Play(ToMove(line, battle.Game));
            if (FindDifference(lines, recording.text.ToString()) is { } difference) return difference;
        }
        return FindDifference(lines, recording.Finish());
    }

    static string? FindDifference(string[] expected, string played)
    {
        var lines = played.TrimEnd('\n').Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            var expectedLine = i < expected.Length ? expected[i] : "";
            if (lines[i] == expectedLine) continue;
            var (was, now) = expectedLine.Split("; ").Zip(lines[i].Split("; ")).FirstOrDefault(pair => pair.First != pair.Second);
            return string.Create(
                CultureInfo.InvariantCulture,
                $"Line {i + 1}, {lines[i].Split("; ")[0].Trim()}: recorded \"{was ?? expectedLine}\", now \"{now ?? lines[i]}\"");
        }
        return null;
    }

    static string ToText(PuzzleGameAction move) =>
        move switch
        {
            PuzzleBoardActionSwapGems swap => string.Create(
                CultureInfo.InvariantCulture,
                $"swap {swap.OriginPoint.X} {swap.OriginPoint.Y} {swap.SwapPoint.X} {swap.SwapPoint.Y}"),
            BattleActionCastSpell cast => string.Create(CultureInfo.InvariantCulture, $"cast {cast.SpellIndex}"),
            PuzzleBoardActionEndTurn => "rest",
            _ => throw new ArgumentException($"{move.GetType().Name} is not a move."),
        };

    static PuzzleGameAction ToMove(string line, BattleGame game)
    {
        var words = line.Split(' ');
        var numbers = words.Skip(1).Select(word => int.Parse(word, CultureInfo.InvariantCulture)).ToArray();
        var hero = game.PlayerCharacter.CharacterId;
        return words[0] switch
        {
            "swap" => new PuzzleBoardActionSwapGems(
                hero, game.PuzzleBoard, new Point(numbers[0], numbers[1]), new Point(numbers[2], numbers[3])),
            "cast" => new BattleActionCastSpell(game, hero, numbers[0], game.EnemyCharacter.CharacterId, null),
            "rest" => new PuzzleBoardActionEndTurn(hero, game.PuzzleBoard),
            _ => throw new FormatException($"\"{line}\" is not a move."),
        };
    }

    void Write(PuzzleInstanceAction action)
    {
        var next = BattleState.Of(battle.Instance);
        text.Append("  ").Append(action.GetType().Name);
        foreach (var (name, value) in next)
            if (state.GetValueOrDefault(name) != value) text.Append("; ").Append(name).Append('=').Append(value);
        text.Append('\n');
        state = next;
    }

    string Finish() =>
        text.Append(
                CultureInfo.InvariantCulture,
                $"end {(battle.IsVictory == true ? "victory" : "defeat")} {BattleState.Hash(battle.Game):x8}\n")
            .ToString();
}
