using System.Globalization;
using System.Reflection;
using System.Text;

namespace Ostrevan;

/// <summary>One member's board game without a battle: matches have no effect beyond the board.</summary>
public class MinigameGame : PuzzleGame
{
    static readonly Lazy<Dictionary<string, EventInfo>> MinigameGameLuaEventLinks =
        new(() => LuaUtility.CreateLuaEventSubscriptionDictionary(typeof(MinigameGame)));

    public MinigameGame(
        MinigameInstance minigameInstance, int puzzleGameId, PuzzleBoard.Data puzzleBoardInitData, long memberId,
        string memberName, string? heroName, PlayerSocialData? ownerSocialData, uint rngSeed)
        : base(minigameInstance, puzzleGameId, puzzleBoardInitData, memberId, memberName, rngSeed)
    {
        MinigameInstance = minigameInstance;
        OwnerSocialData = ownerSocialData;
    }

    public MinigameGame(MinigameInstance minigameInstance, Blob blob) : base(blob, minigameInstance)
    {
        MinigameInstance = minigameInstance;
        OwnerSocialData = blob.UnpackObject<PlayerSocialData?>();
    }

    public MinigameInstance MinigameInstance { get; }
    public PlayerSocialData? OwnerSocialData { get; }

    protected override Dictionary<string, EventInfo> LuaEventSubscriptionDictionary => MinigameGameLuaEventLinks.Value;

    public override void Pack(Blob blob)
    {
        base.Pack(blob);
        blob.Pack(OwnerSocialData!);
    }

    public override void OnMatchMade(int matchCount, MatchData matchData, StringBuilder deepLog)
    {
        if (matchData.HasCompleteRow) InvokeOnMatchRow(matchData);
        if (matchData.HasCompleteColumn) InvokeOnMatchColumn(matchData);
        deepLog.Append(CultureInfo.InvariantCulture, $"ActiveCharacter ({ActiveCharacterId}).InvokeOnMatchGems\n")
            .Append("\t -> grng: 0 irng: 0 act: 0\n")
            .Append("\t -> grng: 0 irng: 0 act: 0\n");
    }

    public override string GetGameDebugInfo() => $"[{MemberId}] Minigame Game.";

    protected void Callback_DoMatch(int characterId) =>
        MatchAIAction.Choose(this, characterId, GameRNGoddess, null)?.QueueSwap(this);
}
