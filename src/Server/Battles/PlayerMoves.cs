namespace Ostrevan.Server.Battles;

/// <summary>Says what a player may do. The player's side has done it already, so whatever is legal there must be so here.</summary>
static class PlayerMoves
{
    /// <summary>In milliseconds: how long a move against the clock may be on its way.</summary>
    const long LongestWay = 5000;

    /// <summary>All else, as damage and healing, follows from these by the rules.</summary>
    public static bool Allow(PuzzleInstanceAction action, BattleGame game)
    {
        if (action is not PuzzleGameAction move || move.PuzzleGameId != game.PuzzleGameId) return false;
        if (action is BattleActionSetPlayerEnemy) return game.QueuedEnemyCharacters.Count > 0;
        var hero = game.PlayerCharacter;
        if (game.ActiveCharacter != hero || hero.IsDead) return false;
        return action is BattleActionCastSpell cast
            ? cast.CasterCharacterId == hero.CharacterId && CanAim(cast, game) : AllowOnBoard(action, game, hero.CharacterId);
    }

    /// <summary>What can be done in the turn of a character of one's own.</summary>
    public static bool AllowOnBoard(PuzzleInstanceAction action, PuzzleGame game, int characterId) =>
        action is PuzzleGameAction move && move.PuzzleGameId == game.PuzzleGameId && action switch
        {
            PuzzleBoardActionSwapGems => HasMoves(game, characterId),
            PuzzleBoardActionSwapGemsUndo => game.TurnBasedPuzzleBoard != null,
            PuzzleBoardActionActivateGem { GemId: var id } => game.PuzzleBoard.GetGem(id) is { } gem && game.InvokeCanGemActivate(gem),
            PuzzleBoardActionEndTurn end => end.CharacterId == characterId,
            _ => false,
        };

    static bool HasMoves(PuzzleGame game, int characterId)
    {
        if (game.TimedPuzzleBoard is not { } board) return !game.PuzzleBoard.ShouldTurnEnd(characterId, ignoreHasPotentialMatch: true);
        var variables = GameVariables.Inst;
        return Utc.GetDateMs() - variables.EndTurnGracePeriodMs - variables.EndTurnDraggingGemGracePeriodMs
            - LongestWay <= board.EndTurnDateMs;
    }

    /// <summary>A spell without mana, or against an enemy who has just died, does nothing by the rules.</summary>
    static bool CanAim(BattleActionCastSpell cast, BattleGame game)
    {
        var hero = game.PlayerCharacter;
        if (!cast.SpellIndex.IsInRange(hero.SpellManaPools) || cast.TargetCharacterId != game.EnemyCharacter.CharacterId) return false;
        if (cast.TargetPoints is not { Length: > 0 } points) return true;
        return !points.Except(game.GetGemsIdsInTargetType(hero.CharacterProgress!.Spells![cast.SpellIndex].InvokeGetTarget())).Any();
    }
}
