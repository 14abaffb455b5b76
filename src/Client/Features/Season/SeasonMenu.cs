namespace Ostrevan.Client;

/// <summary>Everything that one season has: its story, its battles, its goals and its pass.</summary>
public sealed partial class SeasonMenu
    : EnvironmentTabbedMenu, IGuideEnemyIdContainer, IStoryMenu, IShopItemListMenu, IReusableMenu, ILinkedMenu
{
    const int DefaultEnvironment = 6;

    bool hasWon;
    (int QuestId, int Flags) placeBefore;
    TaskHandle ending;

    public SeasonData SeasonData { get; private set; } = null!;
    public SeasonProgressResource SeasonProgress { get; private set; } = null!;

    /// <summary>None while the player is elsewhere, in a battle for one.</summary>
    public SeasonRoomInfo? SeasonRoomInfo => Owner?.GetCurrentRoomController<SeasonRoomController>()?.SeasonRoom?.NetRoomInfo;

    public QuestProgressResource? Quest => NetMember?.GetSeasonQuestProgress(SeasonData.Id);
    public SeasonAdventureMapHandler AdventureMapHandler =>
        ((SeasonMenuTabPanelStory)TabButtons[(int)TabType.Story]!.ActivatedPanel!).AdventureMapHandler;
    public bool IsArchivedSeason => SeasonData.Id != SeasonDataManager.GetActiveSeasonId(NetMember!.GetDate());

    /// <summary>The menu may stay open longer than the season.</summary>
    public bool IsSeasonOpen => !IsArchivedSeason || NetMember!.CanReturnToSeason(SeasonData.Id, NetMember.GetDate());

    /// <summary>A past season is open for as long as its event lasts, but always to those who have bought it.</summary>
    public long? SeasonEnd => !IsArchivedSeason ? SeasonData.EndDate
        : NetMember!.HasPurchasedSeasonPassForSeasonId(SeasonData.Id) ? null
        : EventIdDataManager.GetActiveArchiveSeason(SeasonData.Id, NetMember.GetDate())?.EndDate;

    public override bool AwaitsNewDay => ActiveTabIndex == (int)TabType.Battles;
    public override string ActiveTabTypeName => $"{(TabType)ActiveTabIndex}";

    public override int ActiveTabIndex
    {
        get => base.ActiveTabIndex;
        set => base.ActiveTabIndex = Math.Min(value, TabButtons.Length - 1);
    }

    /// <exception cref="InvalidOperationException">Nobody has said which season, or the player has no part in it.</exception>
    public override void LoadData(MenuData? menuData)
    {
        var given = menuData as InitData ?? new InitData();
        SeasonData = (given.SeasonId >= 0 ? SeasonDataManager.Get(given.SeasonId) : SeasonRoomInfo?.SeasonData)
            ?? throw new InvalidOperationException("There is no season to show.");
        SeasonProgress = NetMember?.GetSeasonProgress(SeasonData.Id)
            ?? throw new InvalidOperationException($"No season progress for {SeasonData.Id}");
        TabButtons[(int)(SeasonData.HasAdventureData ? TabType.StoryQuest : TabType.Story)]!.Object.SetActive(false);
        SetInitialTab(FindTab(given.InitialTab));
        // The goals and the pass of a past season are settled.
        foreach (var tab in new[] { TabType.Goals, TabType.SeasonPass }) TabButtons[(int)tab]!.Object.SetActive(!IsArchivedSeason);
        base.LoadData(menuData);
    }

    /// <summary>A season's story is told in chapters, or played on a map.</summary>
    int FindTab(TabType wanted) => (int)(wanted is not (TabType.Count or TabType.Story or TabType.StoryQuest) ? wanted
        : SeasonData.HasAdventureData ? TabType.Story : TabType.StoryQuest);

    // Links that lead on from here.

    public bool TryReuse(MenuData data)
    {
        if (data is not InitData { SeasonId: < 0 } wanted) return false;
        if (wanted.InitialTab != TabType.Count) ToggleOnTab(FindTab(wanted.InitialTab));
        return true;
    }

    public void FollowLink(string data)
    {
        if (data == "Bank") ButtonOpenSeasonBank();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        this.RefreshStates();
        ending = MecUtility.DoActionAtNextDate(this, ending, [SeasonEnd ?? 0], NetMember!.GetDate(), RefreshData);
        if (!WorldMapController.IsShown) AudioManager.SetGameState("Menu");
        var hasWonStory = hasWon && placeBefore != Place;
        if (hasWonStory && IsPartNearlyOver)
            ContinueStory();
        else ShowInterstitialPopup();
        hasWon = false;
    }

    /// <summary>Goals are also reached, and coins gained, in offers that lie over the table.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject)
    {
        base.OnChangeSetApplied(changeSet, sneakyObject);
        this.RefreshStates();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        placeBefore = Place;
        base.OnExit(willBePoppedOrReplaced);
    }

    /// <summary>The tabs say where one is.</summary>
    public void SetHeaderText(string text)
    {
    }

    public int[] GetEnemyIds() => (ActivePanel as SeasonMenuTabPanel)?.GetEnemyIds() ?? Constants.EMPTY_ARRAY_INT;
    public CharacterPreviewDetailedMenu.DetailedInitData? DescribeEnemy(int enemyId) =>
        (ActivePanel as SeasonMenuTabPanel)?.DescribeEnemy(enemyId);

    /// <summary>The open page, and what all tabs tell.</summary>
    public void RefreshData()
    {
        ActivePanel?.RefreshData();
        this.RefreshStates();
    }

    public void ButtonOpenSeasonBank() => MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_Season_Bank);
    public void ButtonLearnMore() => MenuSystem.BeginOpenMenu(
        MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_Season_WhatsNew, new SeasonWhatsNewMenu.InitData(SeasonData));

    protected override void OnLoadoutChosen() => RefreshData();

    /// <summary>Where the story goes on, if it does now.</summary>
    public override int GetEnvironmentId()
    {
        if (Quest is not { } quest || SeasonChapter.FindNext(SeasonData, quest) is not { } next || !next.IsOpen(NetMember!.GetDate()))
            return DefaultEnvironment;
        var (chapter, flags) = next.IsRepeated ? (next.Place.QuestId, QuestData.InvalidProgress) : (quest.QuestId, quest.ProgressFlags);
        return StructureController.GetEnvironmentId(chapter, flags, conversationStep: -1);
    }

    /// <summary>Once in a season the player reads that the bank is full, and is led to it, or to the passes that bring a token.</summary>
    void ShowInterstitialPopup()
    {
        if (IsArchivedSeason || !SeasonProgress.HasReachedBankCap() || SeasonRoomInfo?.InterstitialPopupIds is not { } popups) return;
        var hasToken = SeasonProgress.BankTokens > 0;
        if (!hasToken && SeasonProgress.HasBestPass) return;
        var mail = hasToken ? SeasonData.GetSeasonBankFullPassMailIdentifier() : SeasonData.GetSeasonBankFullFreeMailIdentifier();
        if (popups.Values.Any(id => NetMember!.InterstitialViewed.Exists(viewed => viewed.InterstitialId == id))
            || !popups.TryGetValue(mail, out var news)) return;
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Interstitials,
            new InterstitialsMenu.InterstitialMenuData(news, forceAddToInterstitialsViewed: true));
    }

    // The story.

    protected override bool OnMenuControllerEvent(string message, object? data)
    {
        if (message == "BattleComplete") hasWon = true;
        return base.OnMenuControllerEvent(message, data);
    }

    (int QuestId, int Flags) Place => (Quest?.QuestId ?? -1, Quest?.ProgressFlags ?? -1);
    StructureController.QuestStepType NextStep => StoryUtility.GetNextQuestStepType(Quest);

    bool IsPartNearlyOver => NextStep is StructureController.QuestStepType.Reward or StructureController.QuestStepType.LastConversation;

    void ContinueStory() => StoryUtility.ContinueStoryForced(this, Quest);

    void IStoryMenu.EndTalk(ConversationMenu.ConversationCompleteData talk) =>
        Ask((ClientRoom_Season room) => room.Do_ConversationCompleted(talk.DialogueId, talk.Skipped, talk.TimePlayed), _ => LeaveTalk(),
            ConversationMenu.CloseCurrent);

    void LeaveTalk()
    {
        if (NextStep is StructureController.QuestStepType.Battle or StructureController.QuestStepType.Reward) ContinueStory();
        else ConversationMenu.CloseCurrent();
    }

    void IStoryMenu.CollectRewards(QuestProgressResource quest, int questId, int partIndex) =>
        Ask((ClientRoom_Season room) => room.Do_AcceptQuestRewards(quest.ResourceId, questId), answer => MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RewardsList_QuestRewards,
            new MapRewardsMenu.InitData(
                answer.Rewards, questId, partIndex, openingAudioEvent: "Play_OpenLoot", seasonName: SeasonData.Name)
            {
                LevelUpRewards = answer.Following,
            }),
            ConversationMenu.CloseCurrent);
}
