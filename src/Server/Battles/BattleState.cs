using System.Globalization;
using System.Text;

namespace Ostrevan.Server.Battles;

/// <summary>Everything that the moves of a battle change, as named values: what two machines must have alike.</summary>
public static class BattleState
{
    public static Dictionary<string, string> Of(BattleInstance instance)
    {
        var state = new Dictionary<string, string>();
        Add("rng", instance.InstanceRNG.GetNextSeed());
        Add("complete", instance.Complete);
        foreach (var enemy in instance.PuzzleCharacters) AddCharacter($"enemy{enemy.CharacterId}", enemy);
        foreach (var game in instance.PuzzleGames.OfType<BattleGame>())
        {
            var name = $"game{game.PuzzleGameId}";
            Add($"{name}.rng", game.GameRNGoddess.GetNextSeed());
            Add($"{name}.turn", game.TurnCount);
            Add($"{name}.active", game.ActiveCharacterId);
            Add($"{name}.kills", game.EnemyKillCount);
            for (var y = game.PuzzleBoard.BoardHeight - 1; y >= 0; y--) Add($"{name}.row{y}", Row(game.PuzzleBoard, y));
            foreach (var (id, moves) in game.PuzzleBoard.MoveCounters) Add($"{name}.moves{id}", moves);
            AddCharacter($"{name}.hero", game.PlayerCharacter);
            AddCharacter($"{name}.foe", game.EnemyCharacter);
        }
        return state;

        void Add(string name, object value) =>
            state[name] = Convert.ToString(value, CultureInfo.InvariantCulture)!;

        void AddCharacter(string name, PuzzleCharacter character)
        {
            Add($"{name}.id", character.CharacterId);
            Add($"{name}.life", character.LifePoints.Current);
            Add($"{name}.armor", character.Armor.Current);
            Add($"{name}.resistance", character.Resistance.Current);
            Add($"{name}.mana", string.Join(',', character.SpellManaPools.Select(pool => pool.Current)));
            Add($"{name}.effects",
                string.Join(',', character.CurrentStatusEffects.OrderBy(effect => effect.Key, StringComparer.Ordinal).Select(Effect)));
        }
    }

    /// <summary>One number for the whole state.</summary>
    public static string Hash(Dictionary<string, string> state)
    {
        var hash = 14695981039346656037;
        foreach (var (name, value) in state)
            foreach (var part in Encoding.UTF8.GetBytes($"{name}={value}\n"))
                hash = (hash ^ part) * 1099511628211;
        return hash.ToString("x16", CultureInfo.InvariantCulture);
    }

    static string Effect(KeyValuePair<string, List<StatusEffectTracker>> effect) =>
        effect.Key + ":" + string.Join('+', effect.Value.Select(tracker => $"{tracker.StackValue}x{tracker.Duration}"));

    /// <summary>Each gem by its type, with its level when it is a big one and a star when it is locked.</summary>
    static string Row(PuzzleBoard board, int y)
    {
        var row = new StringBuilder();
        for (var x = 0; x < board.BoardWidth; x++)
        {
            if (x > 0) row.Append(' ');
            if (board.GetGem(x, y) is not { } gem)
            {
                row.Append('-');
                continue;
            }
            row.Append(gem.Type);
            if (gem.GemLevel > 0) row.Append('^').Append(gem.GemLevel);
            if (gem.IsLockedForMatch) row.Append('*');
        }
        return row.ToString();
    }
}
