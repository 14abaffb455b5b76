namespace Ostrevan.Client;

// For a ticket the player gets what a battle gives that they have won before.
public abstract partial class ChapterBattleMenu
{
    const string Result = "PuzzleGame/PF_Menu_GameResult", Rewards = "PuzzleGame/PF_Menu_GameResults_RewardsDisplay", Shop = "PF_Menu_Shop";

    protected void Loot(Func<ClientRoom_Quests, int, int, SyncInfo<(List<ResourceChange> Found, List<ResourceChange> LevelUps)>> request)
    {
        if (NetMember is not { } member || ChapterData is not { } chapter) return;
        var difficulty = FindLootDifficulty(member);
        if (member.GetNumLootTickets(BattleType) < 1)
            MessageDialog.ShowError($"[ERROR_NOT_ENOUGH_LOOT_TICKETS_{BattleType.ToString().ToUpperInvariant()}]", "[ERROR]", "[OKAY]", Engine.Templates.Exists(Shop) ? "[BUY_MORE]" : null, answer =>
            {
                if (answer == MessageDialog.Result.Accept) MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, Shop);
            });
        else if (difficulty < 0) MessageDialog.ShowError("[ERROR_DIFFICULTY_NOT_COMPLETE]", "[ERROR]", "[OKAY]");
        else
            MessageDialog.ShowMessage("[LOOT_HEADER]", DescribeLoot(difficulty), "[CANCEL_HEADER]", "[LOOT_HEADER]", answer =>
            {
                if (answer == MessageDialog.Result.Accept) Ask((ClientRoom_Quests room) => request(room, chapter.Id, difficulty), ShowLoot);
            });
    }

    protected override void OnLoadoutChosen() => RefreshData();

    void ShowLoot((List<ResourceChange> Found, List<ResourceChange> LevelUps) loot) =>
        Engine.Tasks.Start(ShowLootAsync(loot.Found, loot.LevelUps), under: Object);

    string DescribeLoot(int difficulty)
    {
        var kind = difficulty < GameVariables.Inst.BaseDifficultyCount ? "BASE" : difficulty == GameVariables.Inst.MaxDifficulties - 1 ? "MAX" : "DIFFICULTY";
        return LocalizationManager.GetText($"[LOOT_{BattleType.ToString().ToUpperInvariant()}_CONFIRM_{kind}]", TextUtility.ColorToHex(ColorPaletteManager.GetColor("Label_Text")), DescribeDifficulty(difficulty));
    }

    /// <summary>As after a battle. The rewards lead back here.</summary>
    IEnumerator<Wait> ShowLootAsync(IReadOnlyList<ResourceChange> found, IReadOnlyList<ResourceChange> levelUps)
    {
        var (isOver, menus) = (false, Owner!);
        yield return Wait.For(menus.BeginPushChildMenu(Result, new GameResultMenu.InitData(victory: true, End, End)));
        yield return Wait.While(() => !isOver || menus.Transitioning, mayLast: true);
        yield return Wait.For(menus.BeginPushChildMenu(Rewards, new RewardListGameResultMenu.InitData(
            RewardUtility.GetDisplayResourceChangeRewards(found), levelUps, backgroundAddressOverride: AssetAddressUtility.DungeonBackground(ChapterData!.ChapterIndex),
            onCloseOverride: () => menus.BeginPopToMenu(this), onPushAudioEvent: "Play_OpenLoot")));

        void End() => isOver = true;
    }
}
