using System.Numerics;
using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

/// <summary>A live event: its battle, what is left of the hero there, the way to its rewards, and what it sells.</summary>
public sealed partial class LiveEventMenu : EnvironmentMenu, IGuideEnemyIdContainer
{
    TaskHandle tutorial;

    public required Label HeaderText { get; init; }
    public required Label TimeRemainingText { get; init; }
    public required TWResourceIcon EnergyTokenIcon { get; init; }
    public required Label EnergyTokensCountLabel { get; init; }
    public required Label EnergyTokensRegenLabel { get; init; }
    public required StatusEffectList BattleMods { get; init; }
    public required MetroTileBattleDetails BattleDetails { get; init; }
    public required TWButton BattleButton { get; init; }
    public required Label PlayerHeroNameLabel { get; init; }
    public required ProgressBar PlayerHealthBar { get; init; }
    public required Label WinStreakLabel { get; init; }
    public required Label TotalScoreLabel { get; init; }
    public required ProgressBar RewardProgressBar { get; init; }
    public required TWImage RewardChestImage { get; init; }
    public required Label RewardChestLevel { get; init; }
    public required VyrnButton CollectRewardsButton { get; init; }
    public required VyrnButton LeaderboardButton { get; init; }
    public required ShopItemCellViewMetroDailyReward Offer { get; init; }
    public required HeaderLoadoutItems Equipment { get; init; }
    public SceneObject BattleModsArea { get; private set; } = null!;
    public SceneObject EnergyTokensArea { get; private set; } = null!;

    public LiveEventData EventData { get; private set; } = null!;

    /// <summary>The next reward; −1 when there is none left.</summary>
    public int CollectingRewardTier { get; private set; } = -1;
    public bool RewardsAvailableToCollect { get; private set; }

    static GameVariables.LiveEventVariables Rules => GameVariables.Inst.LiveEvent;

    /// <summary>None while the player is elsewhere, in a battle for one.</summary>
    LiveEventRoomInfo? Room => Owner?.GetCurrentRoomController<EventRoomController>()?.EventsRoom?.NetRoomInfo;
    int Tier => Rules.FindTier(NetMember!, EventData);
    LiveEventData.Rewards Rewards => EventData.RewardsPerTier!.ClampedGet(Tier);
    LiveEventProgressResource Progress => NetMember!.GetLiveEventProgress(EventData.EventId)
        ?? throw new InvalidOperationException($"Failed to get member progress for live event {EventData.EventId}");

    HeroResource Hero => NetMember!.GetActiveHero()!;

    public int[] GetEnemyIds() => BattleDetails.GetCharacterIds();
    public CharacterPreviewDetailedMenu.DetailedInitData? DescribeEnemy(int enemyId) => BattleDetails.DescribeEnemy(enemyId);

    public override bool AwaitsNewDay => true;
    public override int GetEnvironmentId() => DataManager<BattleData>.Get(EventData.BattleId)?.EnvironmentId ?? base.GetEnvironmentId();

    public override void LoadData(MenuData? menuData)
    {
        EventData = Room?.ActiveLiveEvent ?? throw new InvalidOperationException("There is no live event to show.");
        StructureController.Inst?.LastLiveEventId = EventData.EventId;
        Offer.Initialise(NetMember, OnConfirmProductPurchase, shopFrontDisplay: false);
        MakeRoomForModifiers(EventData.BattleMods?.Length ?? 0);
        BattleMods.Initialize(EventData.BattleMods, HoldInput().Dispose, (int)EventData.Element);
        MecUtility.DoActionWhenFalse(this, GetIsBusy, () =>
        {
            BattleDetails.ShowSummary(instant: true);
            RefreshData();
            base.LoadData(menuData);
        });
    }

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
    }

    protected override void OnLoadoutChosen() => RefreshData();

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.BuyLiveEventProduct)) RefreshData();
        else if (sync.Is(Requests.EquipItem, Requests.EquipSpell)) RefreshPlayerHealthDisplay();
    }

    // What there is to see.

    public void RefreshData()
    {
        HeaderText.SetLocalizedText(EventData.EventType.Localize(header: true));
        RefreshEnergy();
        MecUtility.BeginUpdateCountdownLabel(
            TimeRemainingText, EventData.EndDate, NetMember!.GetDateOffset(), ShowEnd, "[EVENT_ENDS_IN]");
        RefreshRewards();
        RefreshBattle();
        RefreshPlayerHealthDisplay();
        Equipment.SetData(NetMember!);
        ShowPrices(ShowOffer);
    }

    /// <summary>A new day takes an event that is over, also from whoever still looks at it.</summary>
    void ShowOffer()
    {
        if (Room?.CurrentShopCacheItem is { } offer && NetMember!.GetLiveEventProgress(EventData.EventId) is { } progress)
            Offer.SetData(new PurchasableLiveEventProduct(offer, progress.ShopPurchaseCount, EventData.Element));
    }

    /// <summary>Only what was won can still be taken.</summary>
    void ShowEnd()
    {
        TimeRemainingText.SetLocalizedText("[EXPIRED]");
        BattleButton.SetInteratable(false);
    }

    /// <summary>Each day's fights are given out at home. On the last day nothing comes back.</summary>
    void RefreshEnergy()
    {
        var member = NetMember!;
        var progress = Progress;
        EnergyTokenIcon.SetImage(new ChangeIntAddEnergy(EventData.EventType.ToString(), progress.Energy));
        EnergyTokensCountLabel.SetLocalizedText("[N_SLASH_N_STYLED]", progress.Energy, progress.EnergyMax);
        var today = member.LastResetDate;
        var reset = GameVariables.GetNextDailyReset(today);
        EnergyTokensRegenLabel.Object.SetActive(reset < EventData.EndDate);
        if (reset < EventData.EndDate)
            MecUtility.BeginUpdateCountdownLabel(
                EnergyTokensRegenLabel, reset, member.GetDateOffset(), null, "[EVENT_ENERGY_RECHARGE]",
                parameters: [progress.EnergyMax, Chances.Count(progress.Energy, progress.EnergyMax, today, EventData.EndDate)]);
        BattleButton.SetText(LocalizationManager.GetText(
            "[LIVE_EVENT_FIGHT]", RewardUtility.BuildCostString(
                EnergyFileBase(EventData.EventType.ToString()), 1, progress.Energy, showPlayerOwnedAmount: false)));
        BattleButton.SetInteratable(progress.Energy > 0 && member.GetDate() < EventData.EndDate);
    }

    void RefreshRewards()
    {
        var next = Progress.CollectedRewardTier + 1;
        var score = Progress.Score;
        var scores = Rewards.Scores!;
        var isLeft = next < scores.Length;
        CollectingRewardTier = isLeft ? next : -1;
        RewardsAvailableToCollect = isLeft && score >= scores[next];
        TotalScoreLabel.SetLocalizedText("[SCORE:_N]", score.Localize());
        // The bar tells it, but ends where the chest can be opened.
        TotalScoreLabel.Object.SetActive(!isLeft || score > scores[next]);
        RewardProgressBar.Object.SetActive(isLeft);
        if (isLeft) RewardProgressBar.Initialise(Math.Min(score, scores[next]), scores[next]);
        RewardChestImage.SetImageAddress(AssetAddressUtility.ChestKeyComboImage(Rewards.ChestTiers!.ClampedGet(next)));
        RewardChestLevel.SetLocalizedText(isLeft ? "[CHEST_N]" : "[ALL_REWARDS_COLLECTED]", (next + 1).ToNumeral());
        CollectRewardsButton.Object.SetActive(RewardsAvailableToCollect);
        ShowNextStep(CollectRewardsButton, BattleButton.Button!, isFirstDue: RewardsAvailableToCollect);
    }

    void RefreshBattle()
    {
        var battle = DataManager<BattleData>.Get(EventData.BattleId)
            ?? throw new InvalidOperationException($"Unknown battle id {EventData.BattleId}");
        var (won, _) = Progress.GetStandingOf(Hero);
        var band = Rules.FindEnemies(NetMember!, EventData, Tier);
        BattleDetails.SetData(this, Hero, band, playerCount: 1, EventData, new MetroTile.Config(EventData)
        {
            BackgroundImageOverride = BattlePictures.AddressOf(battle, isUpright: false),
        }, MeasuredScores.OfLiveEvent(NetMember!, EventData, Tier));
        WinStreakLabel.Object.SetActive(won > 0);
        WinStreakLabel.SetLocalizedText("[WIN_STREAK:_N]", won);
    }

    public void RefreshPlayerHealthDisplay()
    {
        var most = Hero.GetCharacterDataProgress(
            NetMember!, isPvP: false, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: true)
            .CurrentStats!.GetMaxLife(true);
        var (_, life) = Progress.GetStandingOf(Hero);
        PlayerHealthBar.Initialise(life < 1 ? most : Math.Min(life, most), most);
        PlayerHeroNameLabel.SetLocalizedText("[HERO_HEALTH]", Hero.Name);
    }

    // What the player does.

    public void ButtonStartBattle() => Send(MenuMessages.StartLiveEventBattle, EventData.EventId);

    public void ButtonCollectRewards() =>
        AskAndShow((ClientRoom_Event room) => room.Do_CollectRewards(CollectingRewardTier), ShowCollected);

    /// <summary>To what the marks of events buy.</summary>
    public void ButtonGoToShop()
    {
        if (!InputBlocked)
            ShopItemListMenu.PushWithCategory(Owner, ShopMinorCategory.DungeonMarks, [ShopMinorCategory.DungeonMarks], popOver: true);
    }

    public void ButtonHowToPlay() => SendMenuControllerEvent(MenuMessages.ShowHowToPlay.Name);
    public void ButtonShowEventModifiersMenu() => BeginOpenMenu(LayerType.Popup, Menu_LiveEvent_Modifiers,
        new LiveEventModifiersPopupMenu.InitData(EventData, ButtonShowSelectTierMenu, ButtonHowToPlay));
    public void ButtonShowSelectTierMenu() =>
        BeginOpenMenu(LayerType.Popup, Menu_LiveEvent_TierEnemyDetails, new LiveEventTierEnemyDetailsMenu.InitData(EventData, Tier));
    public void ButtonShowEventRewards() =>
        BeginOpenMenu(LayerType.Popup, Menu_LiveEvent_Rewards, new LiveEventRewardPopupMenu.InitData(EventData, Tier));

    void ShowCollected(List<ResourceChange> rewards)
    {
        if (Get(LayerType.Primary)?.TryGetMenu<IHomeMenu>(out var hub) == true) hub.RefreshAnchorTabNotifications();
        var rarity = Rewards.ChestTiers!.ClampedGet(CollectingRewardTier);
        Engine.Tasks.Start(ShowAsync(), under: Object);

        IEnumerator<Wait> ShowAsync()
        {
            yield return Wait.For(BeginPushChildMenu(LayerType.Popup, Menu_OpenChest, new OpenChestData(
                ResourceCache.TypeHash["ChestRegular"], rarity, rewards, "", Tutorials.StepId.Invalid, isFromRewardsList: false,
                onRewardListCloseOverride: null)));
            RefreshData();
        }
    }

    void OnConfirmProductPurchase(PurchaseConfirmationBaseMenu.InitData offer)
    {
        var changes = offer.ShopItem!.GetResourceChanges() ?? [];
        if (NetMember!.EvaluateChanges(changes, NetMember.GetDate(), out var showUpsell)) Send(MenuMessages.AskToBuy, offer);
        else if (showUpsell) Send(MenuMessages.ShowWhatIsMissing, changes);
    }

    public void ButtonShowLeaderboards()
    {
        if (Room is not { LeaderboardEntries: { Length: > 0 } entries } room)
        {
            MessageDialog.ShowMessage("[LEADERBOARDS_HEADER]", "[EVENT_NO_LEADERBOARDS_AVAILABLE]", "[OKAY]");
            return;
        }
        var member = NetMember!;
        var prizes = room.LeaderboardRewards ?? [];
        var startIndex = 0;
        var own = Array.FindIndex(entries, entry => entry.OwnerId == member.MemberId);
        var unranked = own >= 0 ? null : new LeaderboardList.Data(
            new LiveEventLeaderboardEntry { MemberId = member.MemberId, Name = member.Name, Points = Progress.Score, Rank = Progress.Rank },
            LeaderboardMenu.GetLeaderboardRewardsForRank(prizes, Progress.Rank, ref startIndex));
        BeginOpenMenu(LayerType.Popup, LeaderboardMenu.Address, new LeaderboardMenu.InitData(
            LocalizationManager.GetText("[LEADERBOARDS_TIER_N_HEADER]", (Tier + 1).ToNumeral()),
            LocalizationManager.GetText(
                "[LIVE_EVENT_DUNGEON_LEADERBOARD_HELP]", Rules.GetScoreRequiredForLeaderboard(Tier, EventData).Localize()),
            entries, prizes, own, unranked));
    }

    // The first time.

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == MenuEvent_OnPushComplete && !tutorial.IsRunning && NetMember?.HasCompletedTutorial(Tutorials.Id.LiveEvents) == false)
            tutorial = Engine.Tasks.Start(ExplainAsync(), under: Object);
        return base.OnControllerEvent(message, data);
    }

    IEnumerator<Wait> ExplainAsync()
    {
        yield return Wait.For(Explain(Tutorials.StepId.LiveEvents1, BattleModsArea));
        yield return Wait.For(Explain(Tutorials.StepId.LiveEvents2, EnergyTokensArea));
        yield return Wait.For(Explain(Tutorials.StepId.LiveEvents3, PlayerHealthBar.Object, Tutorials.Id.LiveEvents));
    }

    IEnumerator<Wait> Explain(Tutorials.StepId step, SceneObject about, Tutorials.Id completed = Tutorials.Id.Invalid)
    {
        var (place, along) = TutorialMenu.FindFreeSide(this, about);
        return TutorialMenu.HighlightTutorial(
            step, place, this, [about], TutorialMenu.HorizontalAlignments.Center, along, showArrow: true, enableInputBlocker: true,
            tutorialCompleteId: completed);
    }
}
