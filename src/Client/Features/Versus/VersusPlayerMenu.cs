using TourneyType = Ostrevan.PvPTourneyData.TourneyType;

namespace Ostrevan.Client;

/// <summary>Before a duel: both heroes, what they bring, and what is at stake.</summary>
public sealed partial class VersusPlayerMenu : EnvironmentMenu, IOwnInventory
{
    const float DetailsFadeSeconds = 0.15f;

    Hold? start;
    long challenger;

    public required Label HeaderLabel { get; init; }
    public required VersusPlayerSummaryPanel PlayerSummaryPanel { get; init; }
    public required VersusPlayerSummaryPanel OpponentSummaryPanel { get; init; }
    public required PuzzleCharacterStatList OpponentDetailsList { get; init; }
    /// <summary>What the list stands on.</summary>
    public required CanvasGroupController OpponentDetails { get; init; }
    public bool AreDetailsShown { get; private set; }
    public required Dropdown LoadoutDropdown { get; init; }

    /// <summary>The name of the contest, and its rules.</summary>
    public required Label DetailsTitle { get; init; }

    /// <inheritdoc cref="DetailsTitle"/>
    public required Label DetailsLabel { get; init; }

    /// <summary>Points and trophies; for tourneys only.</summary>
    public required Label StakeLabel { get; init; }
    public required Label PvPTokensRegenLabel { get; init; }
    public required Button BattleButton { get; init; }
    public required Label BattleLabel { get; init; }
    /// <summary>For quick duels only; it has a price where the server asks for one.</summary>
    public TWButton? RefreshOpponentButton { get; init; }

    /// <summary>None before a rematch was asked for or the room has offered somebody.</summary>
    public Opponent? OpponentMember { get; private set; }

    /// <summary>Among those on offer; -1 for a rematch.</summary>
    public int OpponentIndex { get; private set; } = -1;

    /// <exception cref="InvalidOperationException">Duels begin in their own rooms only.</exception>
    PvPRoomController Controller => Owner?.GetCurrentRoomController<PvPRoomController>()
        ?? throw new InvalidOperationException("Unknown Room controller?!");

    ResourceChange[] RefreshCost => Controller.PvPRoom!.NetRoomInfo.RefreshCost?.Changes ?? [];

    /// <summary>None in a quick duel.</summary>
    PvPTourneyData? Tourney => (Controller.PvPRoom as ClientRoom_PvPTourney)?.NetTourneyRoomInfo.TourneyData;

    TourneyProgressResource Progress => NetMember!.GetTourneyProgress(Tourney!.TourneyId)
        ?? throw new InvalidOperationException($"Tourney progress for {Tourney.Type} Tourney Id {Tourney.TourneyId} does not exist!");

    public override void LoadData(MenuData? menuData)
    {
        (OpponentMember, OpponentIndex) = menuData is InitData data
            ? (data.ChosenOpponent, data.OpponentIndex) : (Controller.PvPRoom!.NetRoomInfo.CurrentOpponent, -1);
        base.LoadData(menuData);
    }

    public override void OnPush()
    {
        base.OnPush();
        if (OpponentMember?.HeroDataProgress == null)
        {
            OpponentMember = null;
            MessageDialog.ShowError("[ERROR_NO_OPPONENT]", "[ERROR]", "[OKAY]");
            CloseMenu();
            return;
        }
        ShowOpponent(OpponentMember);
    }

    void ShowOpponent(Opponent opponent)
    {
        var hero = NetMember!.GetActiveHero()!.ResourceId;
        OpponentSummaryPanel.SetData(opponent, NetMember, forceUpdate: hero != challenger);
        challenger = hero;
        OpponentDetailsList.UpdateDisplayStats(LocalizationUtility.GetName(opponent, NetMember), opponent.HeroDataProgress!);
        ShowDetails(isOn: false, seconds: 0);
        OpponentSummaryPanel.Appear();
    }

    /// <summary>Whoever comes back from another menu begins with both fighters.</summary>
    public override void OnEnter()
    {
        // Whoever went elsewhere before the duel was asked for gets no answer.
        start?.Dispose();
        HeaderLabel.Text = GetBaseHeaderText();
        MeetWhoIsOffered();
        RefreshData();
        ShowDetails(isOn: false, seconds: 0);
        PlayerSummaryPanel.Appear();
        OpponentSummaryPanel.Appear();
        base.OnEnter();
    }

    /// <summary>In a quick duel somebody else waits for a player who has been in another room, as for their letters. In a tourney it is
    /// the same one, but about as strong as the hero whom the player has brought.</summary>
    void MeetWhoIsOffered()
    {
        var room = Controller.PvPRoom!.NetRoomInfo;
        var isAnotherHero = Tourney != null && challenger != NetMember!.GetActiveHero()!.ResourceId;
        var offered = Tourney == null ? room.CurrentOpponent
            : isAnotherHero ? ((TourneyRoomInfo)room).PossibleOpponents.ElementAtOrDefault(OpponentIndex) : OpponentMember;
        if (offered is { HeroDataProgress: not null } && offered != OpponentMember) ShowOpponent(OpponentMember = offered);
        else if (isAnotherHero && OpponentMember is { } rival) AskAndShow(
            (ClientRoom_PvPTourney tourney) => tourney.Get_OpponentDataForRematch(rival.MemberId), again =>
            {
                ShowOpponent(OpponentMember = again);
                RefreshData();
            });
    }

    string GetBaseHeaderText()
    {
        var context = Controller.PvPRoom!.NetRoomInfo.Context.ToUpperInvariant();
        string[] parts = Tourney == null ? ["[VERSUS_HEADER]", $"[{context}_HEADER]"]
            : ["[VERSUS_HEADER]", $"[{context}_TOURNEY_HEADER]", "[SETUP_HEADER]"];
        return string.Join("[HEADER_TITLE_DIVIDER]".Localize(), parts.Select(part => part.Localize()));
    }

    protected override void OnLoadoutChosen() => RefreshData();

    /// <summary>What is worn may have changed while another menu lay over this one.</summary>
    public void RefreshData()
    {
        var member = NetMember!;
        PlayerSummaryPanel.SetData(member, forceUpdate: true);
        LoadoutDropdown.SetLoadoutDropdownOptions(member.GetActiveHero()!);
        foreach (var label in new[] { StakeLabel, PvPTokensRegenLabel }) label.Object.SetActive(Tourney != null);
        if (Tourney is not { } tourney)
        {
            RefreshOpponentButton?.SetText(
                $"{"[DUEL_OTHER]".Localize()} {RewardUtility.GetDisplayResourceCosts(RefreshCost, emptyIsFree: false)}".TrimEnd());
            DetailsTitle.SetLocalizedText("[QUICKBATTLE_NAME]");
            DetailsLabel.SetLocalizedText("[QUICKBATTLE_HELP]");
        }
        else if (OpponentMember is { } opponent) ShowTourney(tourney, opponent);
    }

    void ShowTourney(PvPTourneyData tourney, Opponent opponent)
    {
        DetailsTitle.Text = tourney.Type == TourneyType.Open
            ? LocalizationCodesUtility.TourneyName(TourneyType.Open).Localize() : tourney.LocalizeTourneySubtitle();
        DetailsLabel.Text = tourney.LocalizeRules(NetMember!);
        var progress = Progress;
        var beaten = progress.TourneyBattleResultsTop.Find(result => result.MemberId == opponent.MemberId);
        var trophies = NetMember!.GetTourneyTrophies(tourney.Type);
        var changes = GameVariables.Inst.PvP.GetTrophyChanges(trophies, opponent.TrophyCount);
        PlayerSummaryPanel.ShowTrophies(tourney.Type, trophies);
        OpponentSummaryPanel.ShowTrophies(tourney.Type, opponent.TrophyCount);
        var points = opponent.GetPointValue(NetMember);
        StakeLabel.SetLocalizedText(beaten?.CanBeImproved(points) == true ? "[DUEL_STAKE_BETTER]" : "[DUEL_STAKE]", points.Localize(),
            changes.IfWon.Localize(true), changes.IfLost.Localize(true));
        ShowTokens(tourney, progress, beaten == null ? "[DUEL_FIGHT_FOR_TOKEN]" : "[DUEL_REMATCH_FOR_TOKEN]");
        // In a party, or in the wrong gear, it only tells why there is no fight.
        BattleButton.SetCallToAction(NetClient?.InParty != true && DressCode.FindBreach(tourney, NetMember) == null);
    }

    /// <summary>They may come while the player looks at their mail, in another room.</summary>
    void ShowTokens(PvPTourneyData tourney, TourneyProgressResource progress, string offer)
    {
        var tokens = NetMember!.CountTourneyTokens(tourney);
        BattleLabel.SetLocalizedText(offer, tokens);
        BattleButton.Interactable = tokens > 0;
        TourneyCountdown.ShowTokens(
            PvPTokensRegenLabel, NetMember, tourney, progress, onCome: () => ShowTokens(tourney, progress, offer), Close);
    }

    void Close() => BattleButton.Interactable = false;

    /// <summary>They stand where the opponent does, and one fades into the other.</summary>
    void ShowDetails(bool isOn, float seconds = DetailsFadeSeconds)
    {
        AreDetailsShown = isOn;
        OpponentSummaryPanel.Group.BeginSetActivatedStateAndFade(!isOn, seconds, onlyRaycasts: false);
        OpponentDetails.BeginSetActivatedStateAndFade(isOn, seconds, onlyRaycasts: false);
    }

    public void ToggleViewOpponentDetails() => ShowDetails(!AreDetailsShown);

    /// <summary>The details are left before the duel is.</summary>
    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked || message != ControllerEvent_Back || !AreDetailsShown) return base.OnControllerEvent(message, data);
        ShowDetails(isOn: false);
        return true;
    }

    /// <summary>The menu takes no input until the server has answered. A party gets no answer, only a reason.</summary>
    public void ButtonStartBattle()
    {
        if (InputBlocked || OpponentMember == null) return;
        if (Tourney != null && OpponentIndex < 0) Send(MenuMessages.StartRematch, OpponentMember.MemberId);
        else Send(MenuMessages.StartDuel, OpponentIndex);
        if (NetClient?.InParty != true) start = HoldInput(mayLast: true);
    }

    internal void OnStartAnswered() => start?.Dispose();

    /// <summary>In a quick duel nobody has to fight whom they don't like.</summary>
    public void ButtonRefreshOpponent() => ShowResourceSpendConfirmationOrUpsellMenu(RefreshCost, () => AskAndShow(
        (ClientRoom_PvPQuickBattle room) => room.Do_RefreshOpponent(),
        _ => ShowOpponent(OpponentMember = Controller.PvPRoom!.NetRoomInfo.CurrentOpponent!)));

    public void ShowMinionVault(int slot)
    {
        var minion = NetMember!.GetActiveHero()!.ActiveLoadout!.GetEquippedMinionResourceId(slot);
        if (minion != 0) Send(MenuMessages.ShowMinionInDuel, minion);
        else Send(MenuMessages.ChooseMinionForDuel, slot);
    }

    public void ButtonShowHowToPlay() => SendMenuControllerEvent(MenuMessages.ShowHowToPlay.Name);

    public void OpenInventory(InventoryMenu.DisplayModeType displayMode) => DuelInventory.Open(this, displayMode);

    public sealed class InitData(Opponent chosenOpponent, int opponentIndex) : MenuData
    {
        public Opponent ChosenOpponent { get; } = chosenOpponent;

        /// <summary>-1 for a rematch.</summary>
        public int OpponentIndex { get; } = opponentIndex;
    }
}
