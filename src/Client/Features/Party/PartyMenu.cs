namespace Ostrevan.Client;

/// <summary>The party at its table: who is there, what they will fight, and whether all are ready.</summary>
public sealed partial class PartyMenu : EnvironmentMenu
{
    const string LeaveConfirmationDialogTag = "LeaveConfirmationDialog";

    readonly SecondClick secondClick = new();
    TaskHandle tutorialHandle;
    ClientRoom_Party? heardRoom;

    public required PartyInfoPanel PanelPartyInfo { get; init; }
    public required PartyMemberSlot[] PartyMembers { get; init; }
    public required Button StartBattleButton { get; init; }
    public required Label StartBattleLabel { get; init; }
    public required SceneObject PartyInviteNotificationGroup { get; init; }
    public required Dropdown LoadoutOptions { get; init; }
    public required SceneObject InPartyGroup { get; init; }
    public required Label NoPartyNoBattleHelpLabel { get; init; }
    public required Label BattleNameLabel { get; init; }
    public required Label DifficultyLabel { get; init; }
    public required Label LevelLabel { get; init; }
    public required GearScoreRow EnemyGearScore { get; init; }

    PartyRoomController Controller => Owner!.GetCurrentRoomController<PartyRoomController>()!;
    ClientRoom_Party Room => Controller.PartyRoom!;
    PartyRoomInfo Party => Room.NetRoomInfo;

    public override void OnEnter()
    {
        if (NetClient?.PrimaryRoom is ClientRoom_Party room && room != Room) Send(MenuMessages.ReloadRoom);
        LoadoutOptions.SetLoadoutDropdownOptions(NetMember!.GetActiveHero()!);
        Controller.OnRoomEntered -= HearNewRoom;
        Controller.OnRoomEntered += HearNewRoom;
        Hear(Room);
        RefreshData(instantTransitions: true);
        TryRunTutorials();
        RichPresence.Set(RichPresence.Party);
        base.OnEnter();
    }

    public override void OnPop()
    {
        StopHearing();
        RichPresence.Set(RichPresence.Home);
        base.OnPop();
    }

    protected override void OnDestroyed()
    {
        StopHearing();
        base.OnDestroyed();
    }

    /// <summary>A battle waits for nobody, nor does the server that has led the player elsewhere.</summary>
    public override bool OnControllerEvent(string message, object? data) =>
        message != MenuMessages.JoinPartyBattle.Name && message != MenuMessages.ReloadRoom.Name && base.OnControllerEvent(message, data);

    // What the party's room tells.

    void HearNewRoom()
    {
        Hear(Room);
        RefreshData();
    }

    void Hear(ClientRoom_Party room)
    {
        if (heardRoom == room) return;
        StopHearingRoom();
        heardRoom = room;
        room.OnPartyUpdated += RefreshData;
        room.OnPartyBattleStarted += JoinBattle;
        room.OnBattleChanged += RefreshData;
        room.OnKickedFromParty += ShowKick;
    }

    void StopHearing()
    {
        if (Owner.Exists() && Owner.GetCurrentRoomController<PartyRoomController>() is { } controller)
            controller.OnRoomEntered -= HearNewRoom;
        StopHearingRoom();
    }

    void StopHearingRoom()
    {
        if (heardRoom is not { } room) return;
        room.OnPartyUpdated -= RefreshData;
        room.OnPartyBattleStarted -= JoinBattle;
        room.OnBattleChanged -= RefreshData;
        room.OnKickedFromParty -= ShowKick;
        heardRoom = null;
    }

    /// <summary>Whoever is on the way out goes there.</summary>
    void JoinBattle()
    {
        LoadoutOptions.Close();
        if (Room.CanBeAsked && Party.CanJoinBattle(NetMember!.MemberId)) Send(MenuMessages.JoinPartyBattle);
        else RefreshData();
        PartyJoinDisabled(true);
    }

    void ShowKick()
    {
        MessageDialog.DismissDialog(tag: LeaveConfirmationDialogTag);
        MessageDialog.ShowMessage("[REMOVED_FROM_PARTY]", "[REMOVED_FROM_PARTY_MESSAGE]", "[OKAY]", resultsDelegate: _ =>
        {
            if (this.Exists()) Engine.Tasks.Start(ReloadWhenMovedAsync(), under: Object);
        });
        OnlineSessionManager.Inst?.StopMultiplayerSession();
    }

    /// <summary>The server leads whoever was sent away into a room without a party. On the way there the player is in none.</summary>
    IEnumerator<Wait> ReloadWhenMovedAsync()
    {
        yield return Wait.While(() => NetClient?.PrimaryRoom is not { } room || room == Room, mayLast: true);
        Send(MenuMessages.ReloadRoom);
    }

    // What is shown.

    void RefreshData() => RefreshData(instantTransitions: false);

    public void RefreshData(bool instantTransitions)
    {
        var party = Party;
        var isLeader = NetClient!.PartyLeader;
        var member = NetMember!;
        PanelPartyInfo.SetData(party, isLeader);
        OpenOrUpdateOnlineSession();
        if (isLeader && !party.InBattle) PartyJoinDisabled(false);
        ShowMembers(party, isLeader, instantTransitions);
        PartyInviteNotificationGroup.SetActive(NetClient.ShowPendingPartyInvite);
        var mayFight = member.CanStartBattle(out var obstacle, addErrorParameters: false);
        var hasBattle = party.PartyId != 0 && mayFight && BattleData.IsInBattleIdRange(party.BattleId);
        InPartyGroup.SetActive(hasBattle);
        NoPartyNoBattleHelpLabel.Object.SetActive(!hasBattle);
        if (hasBattle)
        {
            ShowBattle(party);
            ShowStart(party, isLeader);
        }
        else if (party.PartyId == 0) NoPartyNoBattleHelpLabel.SetLocalizedText("[JOIN_PARTY_HELP]");
        else if (!mayFight) NoPartyNoBattleHelpLabel.Text = TextUtility.ColorString(Palette.BadInk, obstacle.Localize());
        else NoPartyNoBattleHelpLabel.SetLocalizedText(isLeader ? "[PARTY_SELECT_BATTLE_HELP]" : "[PARTY_SELECT_BATTLE_WAIT_FOR_LEADER]");
        ShowInvitation(party);
    }

    void ShowMembers(PartyRoomInfo party, bool isLeader, bool instant)
    {
        var members = party.PartyId == 0 ? [] : party.MemberInfos ?? [];
        foreach (var (place, slot) in PartyMembers.Index())
        {
            if (party.PartyId == 0 && place == 0) slot.SetMember(NetMember!, instant);
            else if (place < members.Count) slot.SetMember(members[place], party.BattleId > 0, isLeader, instant);
            else if (isLeader && party.PartyId != 0 && place == members.Count) slot.SetInvites(NetMember!.IsInKingdom, instant);
            else slot.SetEmpty(instant);
        }
    }

    void ShowBattle(PartyRoomInfo party)
    {
        var battle = DataManager<BattleData>.Get(party.BattleId)!;
        var heroLevel = party.GetBasicBattleLevel();
        var level = battle.GetGearScoreDataForBattle(party.Difficulty, heroLevel);
        BattleNameLabel.Text = PartyTexts.DescribeBattle(party.BattleId);
        LevelLabel.Text = PartyTexts.DescribeLevel(party, party.BattleId, party.Difficulty);
        DifficultyLabel.SetLocalizedText(LocalizationCodesUtility.GetDifficulty(party.Difficulty),
            (party.Difficulty - GameVariables.Inst.DifficultyNumberOffset).ToNumeral());
        EnemyGearScore.SetData(
            NetMember!.GetActiveHero()!.GetGearScore(), MeasuredScores.OfChoice(battle.BattleType, level, heroLevel));
    }

    /// <summary>One button for all that comes next: to be ready, to begin, to come along.</summary>
    void ShowStart(PartyRoomInfo party, bool isLeader)
    {
        var own = party.GetPartyMember(NetMember!.MemberId) ?? throw new InvalidOperationException("I'm not in this party?!");
        var isEveryoneReady = party.IsEveryoneReady(out var readyCount);
        var canJoin = party.CanJoinBattle(own.MemberId);
        var isStart = isEveryoneReady && isLeader && !party.InBattle;
        StartBattleButton.Interactable = canJoin || !party.InBattle;
        StartBattleButton.SetCallToAction(canJoin || isStart || !party.InBattle && !own.Ready);
        if (canJoin) StartBattleLabel.SetLocalizedText("[JOIN_BATTLE_HEADER]");
        else if (isStart) StartBattleLabel.SetLocalizedText("[START_BATTLE_HEADER]");
        else if (party.InBattle) StartBattleLabel.SetLocalizedText("[PARTY_IN_BATTLE_HEADER]");
        else StartBattleLabel.SetLocalizedText("[READY_N/N]", readyCount, party.MemberInfos!.Count);
    }

    /// <summary>The others must not begin with somebody who cannot fight.</summary>
    protected override void OnLoadoutChosen()
    {
        if (Party.GetPartyMember(NetMember!.MemberId) is { Ready: true } && !NetMember.CanStartBattle(out _, addErrorParameters: false))
            Ask((ClientRoom_Party room) => room.Do_ReadyChange(false));
        RefreshData();
    }

    // What the player does.

    /// <summary>A double click only tells whether the player is ready: it takes nothing back, and begins no fight.</summary>
    public void ButtonStartBattle()
    {
        if (InputBlocked || secondClick.MayCome) return;
        var party = Party;
        var own = Party.GetPartyMember(NetMember!.MemberId)!;
        if (party.CanJoinBattle(own.MemberId)) Send(MenuMessages.JoinPartyBattle);
        else if (party.CanStartBattle(own.MemberId)) Send(MenuMessages.StartPartyBattle);
        else
        {
            StartBattleButton.Interactable = false;
            Send(MenuMessages.SetPartyReady, !own.Ready);
        }
    }

    public void ButtonLeaveParty()
    {
        if (InputBlocked) return;
        if (Party.GetPartyMember(NetMember!.MemberId) is { Ready: true }) Send(MenuMessages.SetPartyReady, false);
        var question = Party.MemberInfos!.Count == 1 ? "[LEAVE_PARTY_ALONE_CONFIRM]" : "[LEAVE_PARTY_CONFIRM]";
        MessageDialog.ShowMessage("[LEAVE_PARTY_HEADER]", question, "[CANCEL_HEADER]", "[LEAVE_HEADER]", result =>
        {
            if (result == MessageDialog.Result.Accept && this.Exists()) Send(MenuMessages.LeaveParty);
        }, layoutData: new MessageDialog.LayoutData { IsRisky = true }, tag: LeaveConfirmationDialogTag);
    }

    public void ButtonChooseBattle()
    {
        if (InputBlocked) return;
        var battle = BattleData.IsInBattleIdRange(Party.BattleId)
            ? Party.BattleId : NetMember!.GetSkirmishBattleId(StoryQuestDataManager.GetFirstQuestIdFromChapter(1));
        if (!NetClient!.PartyLeader) MessageDialog.ShowError("[ERROR_ONLY_PARTY_LEADER_CHOOSE_BATTLE]", "[ERROR]", "[OKAY]");
        else if (!BattleData.IsInBattleIdRange(battle)) MessageDialog.ShowError("[ERROR_NO_BATTLES_TO_SELECT]", "[ERROR]", "[OKAY]");
        else MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_PartySelectBattle,
            new SelectPartyBattleMenu.InitData(battle, Party, () =>
            {
                if (this.Exists() && heardRoom != null) RefreshData();
            }));
    }

    public void ButtonCreateParty()
    {
        if (!InputBlocked) MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_CreateParty);
    }

    public void ButtonSearchForParty()
    {
        if (!InputBlocked) AskAndShow((ClientRoom_Party room) => room.Do_PartySearch(ClientRoom_Party.OwnPlatform), ShowFound);
    }

    public void ButtonInviteFriend()
    {
        if (!InputBlocked) SendMenuControllerEvent(MenuEvent_ShowFriendsMenu);
    }

    public void ButtonInviteKingdom()
    {
        if (!InputBlocked) GameServices.Links.FollowDeepLink(DeepLinkConstants.KingdomRoster);
    }

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        // The table waits below the battle, too.
        if (Owner?.GetCurrentRoomController() is not PartyRoomController) return;
        if (sync.Is(Requests.SetPartyReady)) secondClick.Expect();
        if (sync.Is(Requests.SetPartyReady, Requests.PromotePartyMember, Requests.DismissPartyInvites, Requests.BlockMember,
            Requests.UnblockMember)) RefreshData();
        else if (sync.Is(Requests.CreateParty, Requests.JoinParty) && sync.GetResult() is string { Length: > 0 } refusal)
            MessageDialog.ShowError(refusal, "[ERROR]", "[OKAY]");
        else if (sync.Is(Requests.LeaveParty)) OnlineSessionManager.Inst?.StopMultiplayerSession();
    }

    protected override void OnRequestRefused(SyncInfo sync)
    {
        if (Owner?.GetCurrentRoomController() is PartyRoomController) RefreshData();
    }

    // What newcomers are told.

    void TryRunTutorials()
    {
        if (!tutorialHandle.IsRunning && !TutorialMenu.TutorialActive && NetMember?.HasCompletedTutorial(Tutorials.Id.Party) == false)
            tutorialHandle = Engine.Tasks.Start(ExplainAsync(), under: Object);
    }

    IEnumerator<Wait> ExplainAsync()
    {
        var info = PanelPartyInfo;
        yield return Wait.For(TutorialMenu.HighlightTutorial(Tutorials.StepId.Party1, default, this, null, mandatory: true));
        yield return Wait.For(TutorialMenu.HighlightTutorial(
            Tutorials.StepId.Party2, default, this, [info.BonusesArea], showArrow: true, mandatory: true));
        var (step, about) = Party.PartyId == 0
            ? (Tutorials.StepId.Party3, new Selectable[] { info.CreatePartyButton, info.SearchForPartyButton })
            : (Tutorials.StepId.Party4, InPartyGroup.ActiveSelf ? [StartBattleButton] : []);
        yield return Wait.For(TutorialMenu.HighlightTutorial(
            step, default, this, [.. about.Select(button => button.Object)], showArrow: true, tutorialDismissButtons: about,
            tutorialCompleteId: Tutorials.Id.Party));
    }

    // Parties that were found.

    void ShowFound(PartySearchResult found)
    {
        if (GameVariables.Inst.Party.ValidatePartySearchResultsBeforeShowingMenu) DismissStrangers(found);
        if (found.InvitedParties.Count + found.FriendParties.Count + found.KingdomParties.Count + found.PublicParties.Count == 0)
            MessageDialog.ShowMessage("[NO_PARTIES_FOUND_HEADER]", "[ERROR_NO_PARTIES_FOUND]", "[OKAY]");
        else MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_PartySearchResults,
            new PartySearchResultMenu.InitData(found));
    }

    /// <summary>Invitations of those with whom the player may not speak are no invitations.</summary>
    void DismissStrangers(PartySearchResult found)
    {
        var strangers = found.InvitedParties.FindAll(
            party => party.GetLeader() is not { } leader || GameServices.Platform.IsPlatformUserBlocked(leader.MemberId));
        if (strangers.Count == 0) return;
        found.InvitedParties.RemoveAll(strangers.Contains);
        Room.Do_DismissPartyInvites([.. strangers.Select(party => party.PartyId)]);
    }
}
