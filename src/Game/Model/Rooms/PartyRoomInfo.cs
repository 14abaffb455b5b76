namespace Ostrevan;

/// <summary>A party as its members see it; with the id 0 the room of somebody who is in none.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Party+RoomInfo")]
public sealed class PartyRoomInfo
{
    public enum SelectedBattleType { Skirmish = 0, Dungeon = 1, Event = 2, Count = 3 }

    [BlobPack] public bool AllowFriend;
    [BlobPack] public bool AllowKingdom;
    [BlobPack] public bool AllowPublic;
    [BlobPack] public string Battle = "";

    /// <summary>0 or less for none.</summary>
    [BlobPack] public int BattleId;
    [BlobPack] public int Difficulty;
    [BlobPack] public bool InBattle;
    [BlobPack] public List<PartyMemberInfo>? MemberInfos = [];
    [BlobPack] public long PartyId;

    public PartyVisibility Visibility =>
        AllowPublic ? PartyVisibility.Public : AllowFriend ? PartyVisibility.Friends : PartyVisibility.InviteOnly;

    public PartyMemberInfo? GetPartyMember(long memberId) => MemberInfos?.Find(member => member.MemberId == memberId);

    public bool IsPartyLeader(long memberId) => GetPartyMember(memberId)?.Leader == true;

    public bool CanStartBattle(long memberId) =>
        !InBattle && BattleId > 0 && IsPartyLeader(memberId) && IsEveryoneReady(out _);

    public bool CanJoinBattle(long memberId) =>
        InBattle && (GetPartyMember(memberId) ?? throw new InvalidOperationException("wot?")).InBattle;

    public bool IsEveryoneReady(out int readyCount)
    {
        readyCount = MemberInfos?.Count(member => member is { Ready: true, InRoom: true }) ?? 0;
        return readyCount == (MemberInfos?.Count ?? 0);
    }

    public int GetBasicBattleLevel() => Math.Max(1, MemberInfos?.Select(member => member.ActiveHeroLevel).DefaultIfEmpty().Max() ?? 1);

    public SelectedBattleType GetCurrentBattleType() => GetBattleTypeForId(BattleId);

    public static SelectedBattleType GetBattleTypeForId(int battleId)
    {
        var chapter = StoryQuestDataManager.GetStoryQuestDataFromChapterIndex(StoryQuestDataManager.GetChapterIndexFromBattleId(battleId))
            ?? throw new KeyNotFoundException($"Could not get quest data for battle id {battleId}");
        return (chapter.GetDungeonId() ?? 0) == battleId ? SelectedBattleType.Dungeon : SelectedBattleType.Skirmish;
    }
}
