namespace Ostrevan.Client;

/// <summary>What the battles of the season have saved up. A token opens it once.</summary>
public sealed class SeasonBankMenu : WalletMenu
{
    const int BankResourcesPerRow = 2;
    const float Width = 1040, JarWidth = 140, JarHeight = 170;

    public required JarPicture Jar { get; init; }
    public required TWButton WithdrawButton { get; init; }
    public required Label BattleGainLabel { get; init; }

    public SeasonProgressResource SeasonProgress { get; private set; } = null!;

    /// <summary>Without a token the button leads to where there are some.</summary>
    public bool RedirectToSeasonPass { get; private set; }

    static GameVariables.SeasonVariables Variables => GameVariables.Inst.Season;

    [Template(AssetAddressConstants.Menu_Season_Bank)]
    static SceneObject Build()
    {
        SeasonBankMenu menu = null!;
        var rows = Kit.List("", () => new WalletRow());
        menu = new SeasonBankMenu
        {
            Rows = rows, ContentPanel = rows.Object, Jar = JarPicture.Create(),
            BattleGainLabel = Kit.Text("", FontSizes.Note, alignment: Anchor.MiddleCenter),
            WithdrawButton = TWButton.On(Kit.CallToAction("", () => menu.ButtonWithdraw())),
        };
        var about = Kit.Text("[SEASON_BANK_DESC]", color: Palette.Ink, bold: true).Object.Growing();
        var host = Kit.Spokesman(
            AssetAddressConstants.SeasonHostFileBase,
            Kit.Row(16, about, menu.Jar.Object.Sized(JarWidth, JarHeight, flexible: 0)).Tall(JarHeight));
        return Kit.Popup(
            "[SEASON_BANK]", menu, Width, host, rows.Object, menu.BattleGainLabel.Object, menu.WithdrawButton.Object);
    }

    /// <exception cref="InvalidOperationException">The player has no part in the season.</exception>
    public override void LoadData(MenuData? menuData)
    {
        var season = Owner?.GetCurrentRoomController<SeasonRoomController>()?.SeasonRoom?.NetRoomInfo.SeasonData?.Id ?? -1;
        SeasonProgress = NetMember?.GetSeasonProgress(season) ?? throw new InvalidOperationException($"No season progress for id {season}");
        var filled = (float)SeasonProgress.GetBankedGold() / SeasonProgress.GetResourceCap(ResourceCapType.Coin);
        Jar.Show(filled);
        if (SeasonProgress.HasReachedBankCap()) BattleGainLabel.SetLocalizedText("[NEWS_SEASON_BANK_FULL_HEADING]");
        else BattleGainLabel.SetLocalizedText(
            "[SEASON_BANK_RESOURCES_PER_BATTLE_HELP]",
            RewardUtility.GetDisplayResourceRewards(Variables.GetBattleBankRewards(), iconFirst: true));

        var cost = new PurchasableItemBank(SeasonProgress).BankResources[0];
        var canOpen = NetMember.EvaluateChange(cost, NetMember.GetDate());
        WithdrawButton.SetText(
            SeasonProgress.GetBankedGold() == 0 ? "[SEASON_BANK_EMPTY]"
            : canOpen || SeasonProgress.HasBestPass
                ? "[OPEN_CHEST]".Localize() + " "
                    + RewardUtility.GetDisplayResourceCosts(cost, iconFirst: true, iconScale: 1.2f, member: NetMember)
                : "[GET_TOKENS_HEADER]");
        WithdrawButton.SetInteratable(SeasonProgress.GetBankedGold() > 0 && (canOpen || !SeasonProgress.HasBestPass));
        // A token opens it once, and is worth the more the later it does. Before, a press too many would waste it.
        WithdrawButton.Button!.SetCallToAction(filled >= 1);
        if (filled >= 1) InitialSelection = WithdrawButton.Button!.Rectangle;
        RedirectToSeasonPass = !canOpen;
        base.LoadData(menuData);
        FitContent();
    }

    protected override void CreateWalletData() => WalletData =
        [.. Variables.SeasonBankResourceCaps.Keys.Select(name => new WalletEntryData(name, SeasonProgress)).Chunk(BankResourcesPerRow)];

    /// <summary>What comes out of it is counted in the player's own wallet.</summary>
    public override bool TryReuse(MenuData data) => false;

    public void ButtonWithdraw()
    {
        if (RedirectToSeasonPass)
        {
            Send(MenuMessages.ShowSeasonPass);
            CloseMenu();
        }
        else Ask((ClientRoom_Season room) => room.Do_ClaimSeasonBank(SeasonProgress.BankTokens), ShowWithdrawn);
    }

    void ShowWithdrawn(List<ResourceChange> changes)
    {
        CloseMenu();
        StructureController.UpdateDisplayedCurrenciesWithRewards(RewardUtility.GetDisplayResourceChangeRewards(changes));
        if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.TryGetMenu<SeasonMenu>(out var season) == true) season!.RefreshData();
    }
}
