using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>For a ticket the player gets what a battle gives that they have won before.</summary>
static class TicketLoot
{
    const string Result = Menu_GameResult, Rewards = Menu_GameResults_RewardsDisplay;

    /// <param name="difficulty">-1 when there is nothing to loot.</param>
    /// <param name="besides">What it takes besides the ticket, in words.</param>
    public static void Offer(Member member, BattleData.Type type, int difficulty, Action take, string besides = "")
    {
        if (difficulty < 0) MessageDialog.ShowError("[ERROR_DIFFICULTY_NOT_COMPLETE]", "[LOOT_WITHOUT_FIGHT]", "[OKAY]");
        else if (member.GetNumLootTickets(type) < 1)
            MessageDialog.ShowError(
                $"[ERROR_NOT_ENOUGH_LOOT_TICKETS_{NameOf(type)}]", "[LOOT_WITHOUT_FIGHT]", "[OKAY]", "[BUY_MORE]", answer =>
                {
                    if (answer == MessageDialog.Result.Accept) ShowTickets();
                });
        else
            MessageDialog.ShowMessage(
                "[LOOT_HEADER]", $"{Describe(type, difficulty)}\n{besides}".TrimEnd(), "[CANCEL_HEADER]", "[LOOT_HEADER]", answer =>
                {
                    if (answer == MessageDialog.Result.Accept) take();
                });
    }

    public static string DescribeDifficulty(int difficulty) => LocalizationManager.GetText(
            LocalizationCodesUtility.GetDifficulty(difficulty), (difficulty - GameVariables.Inst.DifficultyNumberOffset).ToNumeral());

    static string Describe(BattleData.Type type, int difficulty)
    {
        var kind = difficulty < GameVariables.Inst.BaseDifficultyCount ? "BASE"
            : difficulty == GameVariables.Inst.MaxDifficulties - 1 ? "MAX" : "DIFFICULTY";
        return LocalizationManager.GetText(
            $"[LOOT_{NameOf(type)}_CONFIRM_{kind}]", TextUtility.ColorToHex(ColorPaletteManager.GetColor("Label_Text")),
                DescribeDifficulty(difficulty));
    }

    /// <summary>Over the menu, to which the player comes back.</summary>
    static void ShowTickets() => ShopItemListMenu.PushWithCategory(
        MenuSystem.Get(MenuSystem.LayerType.Primary), ShopMinorCategory.OtherBundles, [ShopMinorCategory.OtherBundles], popOver: true,
        focusedProductId: DeepLinkConstants.LootTickets);

    static string NameOf(BattleData.Type type) => type.ToString().ToUpperInvariant();

    /// <summary>As after a battle. The rewards lead back to the menu.</summary>
    public static void Show(VyrnMenu menu, (List<ResourceChange> Found, List<ResourceChange> LevelUps) loot, string background) =>
        Engine.Current.Tasks.Start(ShowAsync(menu, loot.Found, loot.LevelUps, background), under: menu.Object);

    static IEnumerator<Wait> ShowAsync(
        VyrnMenu menu, IReadOnlyList<ResourceChange> found, IReadOnlyList<ResourceChange> levelUps, string background)
    {
        var isOver = false;
        var menus = menu.Owner!;
        yield return Wait.For(menus.BeginPushChildMenu(Result, new GameResultMenu.InitData(victory: true, End, End, background)));
        yield return Wait.While(() => !isOver || menus.Transitioning, mayLast: true);
        yield return Wait.For(menus.BeginPushChildMenu(Rewards, new RewardListGameResultMenu.InitData(
            RewardUtility.GetDisplayResourceChangeRewards(found), levelUps, backgroundAddressOverride: background,
            onCloseOverride: () => menus.BeginPopToMenu(menu), onPushAudioEvent: "Play_OpenLoot")));

        void End() => isOver = true;
    }
}
