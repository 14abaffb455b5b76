namespace Ostrevan.Client;

public abstract partial class ChapterBattleMenu
{
    protected void Loot(Func<ClientRoom_Quests, int, int, SyncInfo<(List<ResourceChange> Found, List<ResourceChange> LevelUps)>> request)
    {
        if (NetMember is not { } member || ChapterData is not { } chapter) return;
        var difficulty = FindLootDifficulty(member);
        TicketLoot.Offer(
            member, BattleType, difficulty, () => Ask((ClientRoom_Quests room) => request(room, chapter.Id, difficulty), ShowLoot));
    }

    protected override void OnLoadoutChosen() => RefreshData();

    void ShowLoot((List<ResourceChange> Found, List<ResourceChange> LevelUps) loot) =>
        TicketLoot.Show(this, loot, AssetAddressUtility.DungeonBackground(ChapterData!.ChapterIndex));
}
