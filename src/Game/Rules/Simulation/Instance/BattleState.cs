using System.Globalization;

namespace Ostrevan;

/// <summary>Everything that both sides of a game must have alike after each action, whatever else only one of them knows.</summary>
public static class BattleState
{
    /// <summary>The same number on every machine. It costs no memory.</summary>
    public static int Hash(PuzzleGame game)
    {
        var hash = new StateHash();
        Read(game, ref hash);
        return hash.Value;
    }

    /// <summary>The values by their names.</summary>
    public static Dictionary<string, string> Of(PuzzleGame game)
    {
        var prefix = $"game{game.PuzzleGameId}.";
        var values = new Dictionary<string, string>();
        values.Add($"{prefix}rng", game.GameRNGoddess.GetNextSeed().ToString(CultureInfo.InvariantCulture));
        var text = new StateText(prefix, values);
        Read(game, ref text);
        return values;
    }

    /// <inheritdoc cref="Of(PuzzleGame)"/>
    public static Dictionary<string, string> Of(PuzzleInstance instance) =>
        instance.PuzzleGames.OfType<PuzzleGame>().SelectMany(Of).ToDictionary();

    static void Read<T>(PuzzleGame game, ref T reader) where T : struct, IStateReader
    {
        reader.Read("turn", "count", game.TurnCount);
        reader.Read("turn", "of", game.ActiveCharacterId);
        reader.Read("instance", "rng", (int)game.Instance.InstanceRNG.GetNextSeed());
        var board = game.PuzzleBoard;
        for (var y = board.BoardHeight - 1; y >= 0; y--)
            for (var x = 0; x < board.BoardWidth; x++) reader.Read(y, board.BoardGems[x, y]);
        foreach (var match in game.GetActiveCharacterMatches())
        {
            reader.Read("turn", "staged", (int)match.MatchColor);
            reader.Read("turn", "staged", match.Size);
        }
        if (game is not BattleGame battle) return;
        reader.Read("hero", "kills", battle.EnemyKillCount);
        reader.Read("hero", "revives", battle.PlayerRevivesAvailable - battle.PlayerRevivesUsed);
        ReadFighter("hero", battle.PlayerCharacter, battle, ref reader);
        ReadFighter("foe", battle.EnemyCharacter, battle, ref reader);

        // In a party each side hears of the blows against those on nobody's board in an order of its own.
        if (battle.Instance.Coop) return;
        foreach (var enemy in battle.BattleInstance.PuzzleCharacters) ReadLife("enemies", enemy, ref reader);
    }

    static void ReadFighter<T>(string name, PuzzleCharacter fighter, BattleGame game, ref T reader) where T : struct, IStateReader
    {
        reader.Read(name, "id", fighter.CharacterId);
        ReadLife(name, fighter, ref reader);
        foreach (var pool in fighter.SpellManaPools) reader.Read(name, "mana", pool.Current);
        // Who casts spells in turn goes on with the next one.
        reader.Read(name, "spells", fighter.SpellsCast);
        ReadMoves(name, fighter, game, ref reader);
        for (var id = NextEffect(fighter, ""); id != null; id = NextEffect(fighter, id))
            foreach (var effect in fighter.CurrentStatusEffects[id]) reader.Read(name, effect);
        reader.Read(name, "power", SumUpEffectModifiers(fighter));
    }

    /// <summary>How strongly effects act on a fighter. A sum, since the order of a map is nobody's.</summary>
    static int SumUpEffectModifiers(PuzzleCharacter fighter)
    {
        var sum = 3 * ToBits(fighter.StatusEffectBuffModifier) + 5 * ToBits(fighter.StatusEffectDebuffModifier);
        foreach (var (id, factor) in fighter.StatusEffectModifiers) sum += Crypto.DumbHash(id) ^ ToBits(factor);
        return sum;

        static int ToBits(float factor) => BitConverter.SingleToInt32Bits(factor);
    }

    static void ReadLife<T>(string name, PuzzleCharacter character, ref T reader) where T : struct, IStateReader
    {
        reader.Read(name, "life", character.LifePoints.Current);
        reader.Read(name, "armor", character.Armor.Current);
        reader.Read(name, "resistance", character.Resistance.Current);
    }

    /// <summary>Against the clock each side counts the player's moves by its own.</summary>
    static void ReadMoves<T>(string name, PuzzleCharacter fighter, BattleGame game, ref T reader) where T : struct, IStateReader
    {
        if (fighter.IsPlayer && game.TimedPuzzleBoard != null) return;
        reader.Read(name, "moves", game.PuzzleBoard.MoveCounters.GetValueOrDefault(fighter.CharacterId));
        reader.Read(name, "extraMoves", game.PuzzleBoard.ExtraMoves.GetValueOrDefault(fighter.CharacterId));
    }

    /// <summary>By their names, since the order of a map is nobody's.</summary>
    static string? NextEffect(PuzzleCharacter fighter, string last)
    {
        string? next = null;
        foreach (var (id, _) in fighter.CurrentStatusEffects)
            if (string.CompareOrdinal(id, last) > 0 && (next == null || string.CompareOrdinal(id, next) < 0)) next = id;
        return next;
    }
}
