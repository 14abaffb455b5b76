using System.Text;

namespace Ostrevan;

public partial class BattleGame
{
    public override void OnTurnStart(int characterId) => throw new NotImplementedException();

    public override void OnTurn(int characterId) => throw new NotImplementedException();

    public override void OnTurnResolved(int characterId) => throw new NotImplementedException();

    public override void ApplyMatchEffects(
        int characterId, MatchData[] destroyedMatches, MatchData[] playerMatchesMade, bool resolvingTurn,
        float gemEffectMultiplier, bool endTurnOnNoPotentialMatches) =>
        throw new NotImplementedException();

    public override void ResetMoveCounter() => throw new NotImplementedException();

    public override void OnMatchMade(int matchCount, MatchData matchData, StringBuilder deepLog) =>
        throw new NotImplementedException();
}
