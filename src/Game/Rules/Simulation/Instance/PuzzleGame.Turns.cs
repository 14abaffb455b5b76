using System.Text;

namespace Ostrevan;

// What happens at the fixed points of a turn. Battles and minigames play by rules of their own here.
public partial class PuzzleGame
{
    /// <summary>Whether this is the player, who plays a timed board against the clock.</summary>
    public virtual bool IsPlayerId(int characterId) => false;

    public virtual void OnTurnStart(int characterId) => throw new NotImplementedException();

    public virtual void OnTurn(int characterId) { }

    public virtual void OnTurnEnd(int characterId, MatchData[] cumulativeMatchesDestroyed, MatchData[] matchesMade) =>
        throw new NotImplementedException();

    public virtual void OnTurnResolved(int characterId) => throw new NotImplementedException();

    public virtual void ApplyMatchEffects(
        int characterId, MatchData[] destroyedMatches, MatchData[] playerMatchesMade, bool resolvingTurn,
        float gemEffectMultiplier, bool endTurnOnNoPotentialMatches) =>
        throw new NotImplementedException();

    public virtual int GetBaseCharacterActionPoints(int characterSpeed) => throw new NotImplementedException();

    public virtual void ResetMoveCounter() => throw new NotImplementedException();

    public virtual bool ShouldGameFinish() => false;

    public virtual void OnMatchMade(int matchCount, MatchData matchData, StringBuilder deepLog) { }
}
