namespace Ostrevan.Client;

/// <summary>What a kingdom says about itself to others, and the way in for those without one.</summary>
public sealed partial class KingdomProfileMenu : VyrnMenu
{
    const string Unranked = "-";

    public required TWImage KingdomBackground { get; init; }
    public required Label KingdomNameLabel { get; init; }
    public required Label KingdomNameAuthorLabel { get; init; }
    public required Label MemberLabel { get; init; }
    public required SceneObject InvitedGroup { get; init; }
    public required Label InvitedLabel { get; init; }
    public required Label GlobalRankLabel { get; init; }
    public required Label SeasonRankLabel { get; init; }
    public required Label RecruitmentLabel { get; init; }
    public required Label RecruitmentAuthorLabel { get; init; }
    public required Label OverallCrestsLabel { get; init; }
    public required Label SeasonCrestsHeadingLabel { get; init; }
    public required Label SeasonCrestsLabel { get; init; }
    public required Label WeeklyRequirementsCrestsLabel { get; init; }
    public required Label MinHeroLevelLabel { get; init; }
    public required Label MinCitadelLevelLabel { get; init; }
    public required SceneObject CasualIcon { get; init; }
    public required SceneObject BalancedIcon { get; init; }
    public required SceneObject HardcoreIcon { get; init; }
    public required Label PlayStyleLabel { get; init; }
    public required Button JoinButton { get; init; }
    /// <summary>Why nobody can join, or not yet.</summary>
    public required Label ObstacleLabel { get; init; }
    public required Button DeleteInviteButton { get; init; }

    public KingdomInfo? CurrentKingdomInfo { get; private set; }

    /// <summary>The mail that invites the player; 0 for none.</summary>
    public long InviteMailResourceId { get; private set; }

    bool FromInviteMail => InviteMailResourceId != 0;

    public override void LoadData(MenuData? menuData)
    {
        var given = menuData!.As<InitData>();
        CurrentKingdomInfo = given.KingdomInfo;
        InviteMailResourceId = given.InviteMailResourceId;
        if (CurrentKingdomInfo != null) ShowKingdom(CurrentKingdomInfo);
        var canAnswer = FromInviteMail || Owner?.GetCurrentRoomController() is SocialRoomController;
        JoinButton.Object.SetActive(canAnswer && CurrentKingdomInfo != null && NetMember is not { IsInKingdom: true });
        // Some kingdoms stay open to whom they once wrote, also without a letter to decline.
        DeleteInviteButton.Object.SetActive(canAnswer && CurrentKingdomInfo is { HasInvite: true } kingdom
            && NetMember?.Mails.Exists(mail => mail.IsInvite && mail.InviteId == kingdom.KingdomId) == true);
        ShowObstacle();
        base.LoadData(menuData);
    }

    void ShowObstacle()
    {
        var obstacle = CurrentKingdomInfo is { } kingdom && NetMember is { IsInKingdom: false } member
            ? FindObstacle(kingdom, member) ?? (JoinButton.Object.ActiveSelf ? null : "[KINGDOM_JOIN_ELSEWHERE]") : null;
        JoinButton.Interactable = obstacle == null;
        ObstacleLabel.Object.SetActive(obstacle != null);
        ObstacleLabel.SetLocalizedText(obstacle ?? "");
        // Keys would begin at the button that declines.
        if (obstacle != null) InitialSelection = CloseButton?.Rectangle;
    }

    /// <summary>A letter also reaches those who have only just begun.</summary>
    static string? FindObstacle(KingdomInfo kingdom, Member member) => member.HasUnlockedSocial()
        ? kingdom.FindObstacle(kingdom.MemberCount, member, kingdom.HasInvite) : LocalizationUtility.CompanyComesLater();

    void ShowKingdom(KingdomInfo kingdom)
    {
        KingdomBackground.SetImageAddress(AssetAddressUtility.DungeonBackground(kingdom.KingdomChapterIndex));
        KingdomNameLabel.PlainText = LocalizationUtility.GetName(kingdom, NetMember);
        MemberLabel.SetLocalizedText("[KINGDOM_MEMBERS_N]", kingdom.MemberCount, GameVariables.Inst.KingdomMaxMemberCount);
        RecruitmentLabel.PlainText = LocalizationUtility.GetRecruitmentMessage(kingdom, NetMember);
        ShowAuthor(KingdomNameAuthorLabel, kingdom, kingdom.LastEditedKingdomNameId, "[KINGDOM_NAMED_BY]");
        ShowAuthor(RecruitmentAuthorLabel, kingdom, kingdom.LastEditedRecruitmentMessageId, "- %1");
        InvitedGroup.SetActive(kingdom.HasInvite);
        InvitedLabel.SetLocalizedText(NetMember is { IsInKingdom: true } ? "[KINGDOM_INVITED_MEMBER]" : "[KINGDOM_INVITED]");
        ShowNumbers(kingdom);
        ShowPlayStyle((int)MathF.Round(kingdom.PlayStyle));
    }

    void ShowAuthor(Label label, KingdomInfo kingdom, long memberId, string format)
    {
        var name = kingdom.GetUgcMemberName(memberId, NetMember);
        label.Object.SetActive(name != "");
        label.PlainText = format.Localize(name);
    }

    void ShowNumbers(KingdomInfo kingdom)
    {
        GlobalRankLabel.Text = DescribeRank(kingdom.GlobalRank);
        SeasonRankLabel.Text = DescribeRank(kingdom.SeasonRank);
        OverallCrestsLabel.SetLocalizedText(kingdom.Crests);
        var isInSeason = kingdom.CrestsSeason > 0;
        SeasonCrestsHeadingLabel.SetLocalizedText(isInSeason ? "[KINGDOM_CRESTS_SEASON]" : "[KINGDOM_CRESTS_WEEK]");
        SeasonCrestsLabel.SetLocalizedText(isInSeason ? kingdom.CrestsSeason : kingdom.CrestsWeekly);
        WeeklyRequirementsCrestsLabel.SetLocalizedText(kingdom.WeeklyCrestRequirement);
        // Who is invited need not meet them.
        var reader = kingdom.HasInvite ? null : NetMember;
        ShowAsked(MinHeroLevelLabel, kingdom.MinimumHeroLevelRequirement, reader?.GetHighestHeroLevel(forceCalculate: false));
        ShowAsked(MinCitadelLevelLabel, kingdom.MinimumCitadelLevelRequirement, reader?.CitadelLevel);
    }

    static void ShowAsked(Label label, int asked, int? own)
    {
        label.SetLocalizedText(asked);
        label.Color = own < asked ? Palette.Bad : Palette.Cream;
    }

    static string DescribeRank(int rank) => rank < 0 ? Unranked : (rank + 1).Localize();

    void ShowPlayStyle(int style)
    {
        var rules = GameVariables.Inst;
        CasualIcon.SetActive(rules.KingdomPlayStyleCasualIndexes.Contains(style));
        BalancedIcon.SetActive(rules.KingdomPlayStyleBalancedIndexes.Contains(style));
        HardcoreIcon.SetActive(rules.KingdomPlayStyleHardcoreIndexes.Contains(style));
        PlayStyleLabel.Text = KingdomInfoPanel.DescribePlayStyle(style);
    }

    public void ButtonJoin()
    {
        if (TellWhenGone()) return;
        if (FromInviteMail) Send(MenuMessages.AcceptKingdomInvite, InviteMailResourceId);
        else
        {
            Send(MenuMessages.JoinKingdom, CurrentKingdomInfo!.KingdomId);
            CloseMenu();
        }
    }

    public void ButtonDeleteInvite()
    {
        if (TellWhenGone()) return;
        if (FromInviteMail) Send(MenuMessages.DeclineKingdomInvite, InviteMailResourceId);
        else Send(MenuMessages.DismissKingdomInvite, CurrentKingdomInfo!.KingdomId);
    }

    /// <summary>A kingdom that closes for good takes its letters back.</summary>
    bool TellWhenGone()
    {
        if (!FromInviteMail || NetMember!.GetMail(InviteMailResourceId) != null) return false;
        MessageDialog.ShowError("[ERROR_KINGDOM_GONE]");
        CloseMenu();
        return true;
    }

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.AnswerKingdomInvite))
        {
            CloseMenu();
            if (NetMember!.KingdomId == CurrentKingdomInfo!.KingdomId) EnterKingdom();
        }
        if (!sync.Is(Requests.DismissKingdomInvite)) return;
        // The list that the player has come from shows the same kingdom.
        CurrentKingdomInfo!.HasInvite = false;
        CloseMenu();
    }

    /// <summary>The mailbox may have been opened from there.</summary>
    static void EnterKingdom()
    {
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        if (primary.TryGetMenu<KingdomLandingMenu>(out var open)) primary.BringForward(open);
        else primary.BeginPushChildMenu(AssetAddressConstants.Menu_KingdomLanding);
    }

    /// <summary>Opened again, the letter shows how the kingdom is now.</summary>
    protected override void OnRequestRefused(SyncInfo sync)
    {
        if (sync.Is(Requests.AnswerKingdomInvite)) CloseMenu();
    }

    /// <param name="inviteMailResourceId">The mail that invites the player; 0 for none.</param>
    public sealed class InitData(KingdomInfo? kingdomInfo, long inviteMailResourceId) : MenuData
    {
        public KingdomInfo? KingdomInfo { get; } = kingdomInfo;
        public long InviteMailResourceId { get; } = inviteMailResourceId;
    }
}
