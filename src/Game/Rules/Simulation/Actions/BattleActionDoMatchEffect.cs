namespace Ostrevan;

/// <summary>Turns the gems destroyed in a turn into moves, mana and damage.</summary>
public class BattleActionDoMatchEffect : BattleAction
{
    /// <summary>The destroyed gems by colour.</summary>
    public readonly List<MatchData.GemInfo>?[] GemPool = new List<MatchData.GemInfo>?[(int)GemColor.BaseGemTypeCount];

    /// <summary>By spell.</summary>
    public int[]? ActiveCharacterManaGained;

    public int TotalBonusMoves;
    public PuzzleBattleDamageData[]? DamageData;

    readonly float GemEffectMultiplier;
    readonly bool ResolvingTurn;

    public BattleActionDoMatchEffect(
        BattleGame battleGame, MatchData[]? matchesDestroyed, MatchData[]? matchesMade, int activeCharacterId,
        int opponentCharacterId, float gemEffectMultiplier, bool resolvingPlayerTurn)
        : base(battleGame)
    {
        MatchesDestroyed = matchesDestroyed;
        MatchesMade = matchesMade;
        ActiveCharacterId = activeCharacterId;
        OpponentCharacterId = opponentCharacterId;
        GemEffectMultiplier = gemEffectMultiplier;
        ResolvingTurn = resolvingPlayerTurn;
    }

    public MatchData[]? MatchesDestroyed { get; private set; }
    public MatchData[]? MatchesMade { get; private set; }
    public int ActiveCharacterId { get; private set; }
    public int OpponentCharacterId { get; private set; }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException($"{GemEffectMultiplier} {ResolvingTurn}");
}
