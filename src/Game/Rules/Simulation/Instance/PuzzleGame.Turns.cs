using System.Text;

namespace Ostrevan;

// What happens at the fixed points of a turn. Battles and minigames play by rules of their own here.
public partial class PuzzleGame
{
    /// <summary>Whether this is the player, who plays a timed board against the clock.</summary>
    public virtual bool IsPlayerId(int characterId) => false;

    public virtual void OnTurnStart(int characterId)
    {
        ActiveCharacterId = characterId;
        ResetMoveCounter();
        Instance.QueueAction(new PuzzleBoardActionDoTurn(characterId, PuzzleBoard));
    }

    public virtual void OnTurn(int characterId) { }

    public void OnTurnEnd(int characterId, MatchData[] cumulativeMatchesDestroyed, MatchData[] matchesMade)
    {
        ApplyMatchEffects(characterId, cumulativeMatchesDestroyed, matchesMade, true, 1, false);
        PuzzleBoard.ResetCascadeCount();
        ActiveCharacterMatches = [];
        TurnCount++;
    }

    /// <summary>The same character plays again.</summary>
    public virtual void OnTurnResolved(int characterId) =>
        Instance.QueueAction(new PuzzleBoardActionStartTurn(characterId, PuzzleBoard));

    public virtual void ApplyMatchEffects(
        int characterId, MatchData[] destroyedMatches, MatchData[] playerMatchesMade, bool resolvingTurn,
        float gemEffectMultiplier, bool endTurnOnNoPotentialMatches) =>
        Instance.QueueAction(new PuzzleBoardActionTurnResolved(characterId, PuzzleBoard));

    public int GetBaseCharacterActionPoints(int characterSpeed) =>
        PuzzleBoard.GetBaseCharacterActionPoints(characterSpeed);

    public virtual void ResetMoveCounter() => PuzzleBoard.ResetMoveCounter(ActiveCharacterId, 0);

    public virtual bool ShouldGameFinish() => false;

    /// <param name="matchCount">The number of the match in this turn, from 1.</param>
    public virtual void OnMatchMade(int matchCount, MatchData matchData, StringBuilder deepLog) { }
}
