namespace Ostrevan;

/// <summary>A swap that makes a match.</summary>
public class MatchAIAction(int characterId, MatchData? boardMatch) : BaseAIAction(characterId)
{
    public MatchData? BoardMatch { get; protected set; } = boardMatch;

    public override ActionType Type => ActionType.GemMatch;

    public override void CalculateWeighting(BattleGame battleGame) => throw new NotImplementedException();

    public override bool PerformAction(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
