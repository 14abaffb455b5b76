namespace Ostrevan.Server.Battles;

/// <summary>Plays a hero's turns. It draws from numbers of its own, so that a battle goes the same way when its moves are played
/// again.</summary>
/// <param name="thinks">Whether it plays as a sensible player would; else it takes any match.</param>
public sealed class AutoPlayer(BattleGame game, uint seed, bool thinks = true)
{
    readonly RNGoddess rng = CreateRng(seed);
    int turn, answers;

    /// <summary>Queues the next move of the turn; none when the battle waits for something else.</summary>
    public PuzzleGameAction? NextMove()
    {
        var hero = game.PlayerCharacter;
        if (game.ActiveCharacter != hero || hero.IsDead || game.EnemyCharacter.IsDead) return null;
        if (turn != game.TurnCount) (turn, answers) = (game.TurnCount, 0);
        if (game.PuzzleBoard.ShouldTurnEnd(hero.CharacterId, ignoreHasPotentialMatch: false)) return EndTurn(hero);
        if (FindLamp() is { } lamp) return new PuzzleBoardActionActivateGem(lamp.Id, game.PuzzleBoard);
        if (FindSpell(hero) is { } spell)
            return new BattleActionCastSpell(game, hero.CharacterId, spell, game.EnemyCharacter.CharacterId, null);
        var judge = thinks ? new MatchJudge(game, answers) : null;
        var match = MatchAIAction.Choose(
            game, hero.CharacterId, rng, move => move.Weighting = judge?.Weigh(move.BoardMatch!) ?? 0)?.BoardMatch;
        if (match == null) return EndTurn(hero);
        if (judge?.IsAnswer(match) == true) answers++;
        return new PuzzleBoardActionSwapGems(hero.CharacterId, game.PuzzleBoard, match.ToMatchGemLocation, match.OriginBoardLocation);
    }

    PuzzleBoardActionEndTurn EndTurn(PuzzleCharacter hero) => new(hero.CharacterId, game.PuzzleBoard);

    /// <summary>A gem that does something when it is pressed, and costs nothing.</summary>
    PuzzleGemData? FindLamp() =>
        game.PuzzleBoard.BoardGems.Cast<PuzzleGemData?>().FirstOrDefault(gem => gem != null && game.InvokeCanGemActivate(gem));

    /// <summary>Who thinks keeps a remedy until it is needed.</summary>
    int? FindSpell(PuzzleCharacter hero)
    {
        for (var i = 0; i < hero.SpellManaPools.Length; i++)
            if (hero.SpellManaPools[i].Value >= 1 && CanCast(hero, hero.CharacterProgress!.Spells![i]!)) return i;
        return null;
    }

    bool CanCast(PuzzleCharacter hero, SpellDataProgress spell) =>
        spell.InvokeIsSpellCastLegal(hero.CharacterId, game.EnemyCharacter.CharacterId, targetBoardIds: default)
        && (!thinks || IsUseful(hero, spell.SpellData!));

    static bool IsUseful(PuzzleCharacter hero, SpellData spell) =>
        spell.ScalingBuffMultiplier <= 0 || hero.LifePoints.Current < 0.8f * hero.LifePoints.TotalMax;

    static RNGoddess CreateRng(uint seed)
    {
        var rng = new RNGoddess(GameVariables.Inst.BoardRNGAlgorithm, reseed: true);
        rng.seed(seed);
        return rng;
    }
}
