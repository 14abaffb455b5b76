using System.Reflection;
using System.Text;

namespace Ostrevan;

/// <summary>One member's board game without a battle.</summary>
public class MinigameGame : PuzzleGame
{
    public MinigameGame(
        MinigameInstance minigameInstance, int puzzleGameId, PuzzleBoard.Data puzzleBoardInitData, long memberId,
        string memberName, string? heroName, PlayerSocialData? ownerSocialData, uint rngSeed)
        : base(minigameInstance, puzzleGameId, puzzleBoardInitData, memberId, memberName, rngSeed)
    {
        MinigameInstance = minigameInstance;
        OwnerSocialData = ownerSocialData;
    }

    public MinigameGame(MinigameInstance minigameInstance, Blob blob) : base(blob, minigameInstance) =>
        throw new NotImplementedException();

    public MinigameInstance MinigameInstance { get; }
    public PlayerSocialData? OwnerSocialData { get; private set; }

    protected override Dictionary<string, EventInfo>? LuaEventSubscriptionDictionary =>
        throw new NotImplementedException();

    public override void Pack(Blob blob) => throw new NotImplementedException();

    public override void ApplyMatchEffects(
        int characterId, MatchData[] destroyedMatches, MatchData[] playerMatchesMade, bool resolvingTurn,
        float gemEffectMultiplier, bool endTurnOnNoPotentialMatches) =>
        throw new NotImplementedException();

    public override void OnTurnResolved(int characterId) => throw new NotImplementedException();

    public override void OnMatchMade(int matchCount, MatchData matchData, StringBuilder deepLog) =>
        throw new NotImplementedException();

    public override string GetGameDebugInfo() => throw new NotImplementedException();

    protected void Callback_DoMatch(int characterId) => throw new NotImplementedException();
}
