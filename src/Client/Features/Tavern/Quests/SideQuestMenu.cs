namespace Ostrevan.Client;

/// <summary>What comes next in the quest that a follower has for the hero. Talks and battles lead away from here, and back.</summary>
public sealed partial class SideQuestMenu : EnvironmentMenu, IReusableMenu
{
    public required PanelQuestData QuestPanel { get; init; }

    /// <summary>Its role.</summary>
    public string Follower { get; private set; } = "";

    HeroResource? Hero => NetMember?.GetActiveHero();
    /// <summary>Of another hero it may still wait for an earlier one.</summary>
    QuestProgressResource? Quest => Hero is { } hero && hero.IsFollowerSideQuestActive(Follower, hero.GetActiveSideQuestChapterIndex())
        ? hero.GetNextSideQuest(Follower) : null;

    public override int GetEnvironmentId() => QuestPanel.EnvironmentId;

    public override void LoadData(MenuData? menuData)
    {
        Follower = menuData!.As<InitData>().Follower;
        base.LoadData(menuData);
    }

    public bool TryReuse(MenuData data)
    {
        if (data is not InitData { Follower: var follower }) return false;
        Follower = follower;
        ShowNextStep();
        return true;
    }

    public override void OnEnter()
    {
        AudioManager.SetGameState("Menu");
        if (ShowNextStep()) base.OnEnter();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        QuestPanel.Hide(instant: true);
        base.OnExit(willBePoppedOrReplaced);
    }

    protected override void OnLoadoutChosen() => QuestPanel.OnPlayerLoadoutChanged(Hero!);

    /// <summary>Without a quest that can be told the menu closes.</summary>
    bool ShowNextStep()
    {
        if (Quest is not { } quest)
        {
            CloseMenu();
            return false;
        }
        quest.GetNextProgress(out var questId, out var flags);
        QuestPanel.Equipment.SetData(NetMember!);
        QuestPanel.SetStoryData(
            new DisplayableQuestData
            {
                DataId = questId, QuestProgressFlags = flags, QuestProgressResourceId = quest.ResourceId,
                NameText = LocalizationCodesUtility.QuestChapterName(questId),
                ChapterNumber = DataManager<ChapterQuestData>.Get(questId)!.ChapterIndex,
            },
            Hero!, RoomInfo?.CurrentSideQuestRewards.GetValueOrDefault(questId),
            RoomInfo?.CurrentFirstTimeClearSideQuestRewards.GetValueOrDefault(questId), NetClient?.InParty == true);
        // Until it stands, keys and gamepads would find only the bar above it.
        MecUtility.DoActionWhenFalse(this, () => QuestPanel.IsSliding, HoldInput().Dispose);
        return true;
    }

    TavernRoomInfo? RoomInfo => (NetClient?.PrimaryRoom as ClientRoom_Tavern)?.NetRoomInfo;

    // What the player does about it.

    public void OnRequestStartSideQuest()
    {
        if (InputBlocked || Quest is not { } quest) return;
        quest.GetNextProgress(out var questId, out var flags);
        var part = DataManager<ChapterQuestData>.Get(questId)!.GetPart(QuestData.GetPartIndexByFlag(flags))!;
        var reached = QuestData.GetStepIndexByFlag(flags);
        if (part.CanCollectRewards(reached - 1))
            AskAndShow(
                (ClientRoom_Tavern room) => room.Do_AcceptQuestRewards(quest.ResourceId, questId),
                given => ShowRewards(given.Rewards, given.Following));
        else if (!BattleData.IsInBattleIdRange(part.Steps![reached]))
            StoryUtility.Talk(part.Steps[reached], QuestPanel.EnvironmentId, isFirst: reached == 0, EndTalk);
        else if (NetClient?.InParty == true) StoryUtility.RefuseInParty();
        else Send(MenuMessages.StartSideQuestBattle, new TavernRoomController.SideQuestBattleData(Follower, part.Steps[reached]));
    }

    void EndTalk(ConversationMenu.ConversationCompleteData talk)
    {
        if (Quest is { } quest)
            Ask((ClientRoom_Tavern room) => room.Do_ConversationCompleted(
                quest, talk.StandingInfluences, talk.DialogueId, talk.Skipped, talk.TimePlayed),
                _ => ConversationMenu.CloseCurrent(), ConversationMenu.CloseCurrent);
        else ConversationMenu.CloseCurrent();
    }

    /// <summary>They are the end of a part, and of the menu.</summary>
    void ShowRewards(List<ResourceChange> rewards, List<ResourceChange> levelUpRewards)
    {
        var chapter = StoryQuestDataManager.GetChapterIndexFromQuestId(QuestPanel.SelectedQuestId);
        Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_RewardsDisplay,
            new RewardListData(RewardUtility.GetDisplayResourceChangeRewards(rewards))
            {
                BackgroundImageAddress = chapter < 0 ? "" : AssetAddressUtility.DungeonBackground(chapter), LevelUpRewards = levelUpRewards,
            },
            _ => Leave());
    }

    /// <summary>For newcomers the house has nothing more to do. In the town they read that the story goes on.</summary>
    void Leave()
    {
        if (TavernTabPanelFollowers.IsNewcomer(NetMember!) && Owner!.TryGetMenu<BuildingMenu>(out var house)) house.CloseMenu();
        CloseMenu();
    }

    public sealed class InitData(string follower) : MenuData
    {
        public string Follower { get; } = follower;
    }
}
