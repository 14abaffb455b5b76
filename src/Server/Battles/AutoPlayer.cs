namespace Ostrevan.Server.Battles;

/// <summary>Plays a hero's turns as a sensible player would: spells when they are ready, then the best matches. It
/// draws from numbers of its own, so that a battle goes the same way when its moves are played again.</summary>
public sealed class AutoPlayer(BattleGame game, uint seed)
{
    readonly RNGoddess rng = CreateRng(seed);
    readonly List<float> colorWeightings = [];

    /// <summary>Queues the next move of the turn; none when the battle waits for something else.</summary>
    public PuzzleGameAction? NextMove()
    {
        var hero = game.PlayerCharacter;
        if (game.ActiveCharacter != hero || hero.IsDead || game.EnemyCharacter.IsDead) return null;
        if (game.PuzzleBoard.ShouldTurnEnd(hero.CharacterId, ignoreHasPotentialMatch: false)) return EndTurn(hero);
        if (FindLamp() is { } lamp) return new PuzzleBoardActionActivateGem(lamp.Id, game.PuzzleBoard);
        if (ReadySpell(hero) is { } spell)
            return new BattleActionCastSpell(game, hero.CharacterId, spell, game.EnemyCharacter.CharacterId, null);
        BattleGameUtility.GeneratePriorityManaColorWeightingsForCharacter(
            colorWeightings, hero, game.EnemyCharacter, includeEnemyWeighting: false,
            GameVariables.Inst.BattleAI.EnemyAIMatchingColorMultiplier);
        var match = MatchAIAction.Choose(game, hero.CharacterId, rng, Weigh)?.BoardMatch;
        return match == null
            ? EndTurn(hero)
            : new PuzzleBoardActionSwapGems(
                hero.CharacterId, game.PuzzleBoard, match.ToMatchGemLocation, match.OriginBoardLocation);
    }

    void Weigh(MatchAIAction move) =>
        move.Weighting = BattleGameUtility.GetMatchWeighting(move.BoardMatch, colorWeightings);

    PuzzleBoardActionEndTurn EndTurn(PuzzleCharacter hero) => new(hero.CharacterId, game.PuzzleBoard);

    /// <summary>A gem that does something when it is pressed, and costs nothing.</summary>
    PuzzleGemData? FindLamp() => game.PuzzleBoard.BoardGems.Cast<PuzzleGemData?>().FirstOrDefault(gem => gem != null && game.InvokeCanGemActivate(gem));

    static int? ReadySpell(PuzzleCharacter hero)
    {
        for (var i = 0; i < hero.SpellManaPools.Length; i++)
            if (hero.SpellManaPools[i].Value >= 1) return i;
        return null;
    }

    static RNGoddess CreateRng(uint seed)
    {
        var rng = new RNGoddess(GameVariables.Inst.BoardRNGAlgorithm, true);
        rng.seed(seed);
        return rng;
    }
}
