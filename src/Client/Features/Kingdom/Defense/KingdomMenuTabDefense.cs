namespace Ostrevan.Client;

/// <summary>Somebody large comes for the kingdom, and everybody has a few fights against them.</summary>
public sealed partial class KingdomMenuTabDefense() : KingdomMenuTabPanel(KingdomMenu.TabType.Defense)
{
    const string Nothing = "-";

    bool showsPrevious;

    public required TWImage Boss { get; init; }
    public required TWImage Element { get; init; }
    public required Label Title { get; init; }
    public required Label BossName { get; init; }
    public required SceneObject SpiritShield { get; init; }
    public required ProgressBar Life { get; init; }
    public required Label HelpLabel { get; init; }
    public required Label TimeLabel { get; init; }
    /// <summary>Three lines, each a name and a value.</summary>
    public required (Label Name, Label Value)[] Facts { get; init; }
    public required GearScoreRow GearScores { get; init; }
    public required Dropdown LoadoutDropdown { get; init; }
    public required Label AttacksLabel { get; init; }
    public required Button StartButton { get; init; }
    public required Button RewardsButton { get; init; }
    public required Label LeaderboardTitle { get; init; }
    public required LeaderboardList Leaderboard { get; init; }
    public required SceneObject EmptyLeaderboard { get; init; }
    public required Button PreviousButton { get; init; }
    /// <summary>All that needs somebody at the wall.</summary>
    public required SceneObject[] DefenseParts { get; init; }

    static GameVariables Rules => GameVariables.Inst;
    KingdomDefenseProgressResourceKingdom? Defense => ParentKingdomMenu.KingdomData?.GetActiveKingdomDefenseProgress();
    KingdomDefenseProgressResourceKingdom? PreviousDefense =>
        Defense is { PreviousProgressResourceId: not 0 and var id } ? Kingdom.GetKingdomDefenseProgress(id) : null;

    bool IsOpen => Defense is { } defense && Now >= defense.StartDate;
    public override int News => Defense?.CountFightsToTake(NetMember!, Now) ?? 0;

    bool HasWholeShare => Defense?.HasWholeShare(NetMember!) == true;

    int AttacksLeft => Defense?.CountFightsLeft(NetMember!) ?? 0;

    int OwnDamage => Defense?.GetMemberDefenseProgress(NetMember!.MemberId)?.DamageDealt ?? 0;

    public override int[] GetEnemyIds() => Defense is { } defense ? [defense.BossCharacterId] : base.GetEnemyIds();
    public CharacterPreviewDetailedMenu.DetailedInitData? DescribeEnemy(int enemyId) =>
        Defense is { } defense && defense.BossCharacterId == enemyId ? new(enemyId, GetLevel(defense)) : null;

    static int GetLevel(KingdomDefenseProgressResourceKingdom defense) =>
        GearScoreDataManager.GetDataByDefenseTier(defense.Tier).GetEnemyLevel(0, 1, BattleData.Type.Boss);

    public override void RefreshState() => StateLabel.SetLocalizedText(
        Defense == null ? "[KINGDOM_WALL_QUIET]" : IsOpen ? "[KINGDOM_WALL_ATTACKED]" : "[KINGDOM_WALL_EXPECTS]");

    public override void OnEnter()
    {
        if (NetMember?.GetActiveHero() is { } hero) LoadoutDropdown.SetLoadoutDropdownOptions(hero);
        base.OnEnter();
    }

    public override void RefreshData()
    {
        if (ParentKingdomMenu.KingdomData == null) return;
        DefenseParts.SetActive(Defense != null);
        Title.SetLocalizedText(Defense != null && !IsOpen ? "[AN_ENEMY_APPROACHES_HEADER]" : "[DEFEND_THE_KINGDOM_HEADER]");
        if (Defense is not { } defense) BossName.SetLocalizedText("[NO_KINGDOM_DEFENSE_ACTIVE]");
        else
        {
            ShowBoss(defense);
            if (IsOpen) ShowFight(defense);
            else ShowApproach(defense);
            ShowLeaderboard(defense);
        }
        base.RefreshData();
    }

    void ShowBoss(KingdomDefenseProgressResourceKingdom defense)
    {
        var boss = DataManager<CharacterData>.Get(defense.BossCharacterId)!;
        var hero = NetMember!.GetActiveHero()!;
        BossName.Text = $"{KingdomBossCard.DescribeName(boss)} {"[LV_N]".Localize(GetLevel(defense))}";
        Boss.SetImageAddress(AssetAddressUtility.ConversationPortrait(boss.FileBase));
        Element.SetImageAddress(AssetAddressUtility.MasteryIcon((int)boss.ElementAffinity));
        SpiritShield.SetActive(defense.HasSpiritShield);
        GearScores.SetData(hero.GetGearScore(), MeasuredScores.OfDefense(defense.Tier, hero.Level));
    }

    void ShowApproach(KingdomDefenseProgressResourceKingdom defense)
    {
        Life.Object.SetActive(false);
        HelpLabel.SetLocalizedText("[KINGDOM_STILL_TIME]");
        var highest = Kingdom.KingdomDefenseHighestTier;
        Tell(0, "[KINGDOM_NEXT_TIER]", DescribeTier(defense.Tier));
        Tell(1, "[KINGDOM_HIGHEST_TIER]", highest < 0 ? Nothing : DescribeTier(highest));
        Tell(2, "[KINGDOM_LAST_MVP]", DescribeLastBest());
        CountDown(TimeLabel, defense.StartDate, "[KINGDOM_COMES_IN]");
        ShowAttacks(canStart: false);
    }

    string DescribeLastBest() => PreviousDefense is { MVPName: not "" } last
        ? LocalizationUtility.GetUgcSafeString(
            FindMember(last.MVPMemberId)?.Name ?? last.MVPName, last.MVPMemberId, NetMember, Rules.UgcSettings.SafeHeroName) : Nothing;

    void ShowFight(KingdomDefenseProgressResourceKingdom defense)
    {
        var life = KingdomBossCard.GetLife(defense);
        // While the player was on another page, the next one may have come.
        var isFirst = Life.TargetValue < 0 || !Life.Object.ActiveSelf || Life.MaxValue != defense.TargetLife;
        Life.Object.SetActive(true);
        if (isFirst) KingdomBossCard.ShowLife(Life, defense);
        else Life.BeginSet(life, 0.4f);
        HelpLabel.Text = defense.BeganWithout(NetMember!) ? "[KINGDOM_BEGAN_WITHOUT_YOU]".Localize()
            : defense.IsOverkillMode ? DescribeThreshold(defense) : "[KINGDOM_DAMAGE_STAYS]".Localize();
        Tell(0, "[KINGDOM_TIER]", DescribeTier(defense.Tier));
        Tell(1, "[KINGDOM_ATTACKS_MADE]",
            defense.MemberDefenseProgresses.Sum(member => Rules.KingdomDefenseMemberEnergy - member.Energy).Localize());
        Tell(2, "[KINGDOM_DAMAGE_DONE]", defense.GetTotalDamage().Localize());
        if (Now < defense.EndDate) CountDown(TimeLabel, defense.EndDate, "[KINGDOM_LEAVES_IN]");
        else TimeLabel.Text = Nothing;
        ShowAttacks(canStart: Now < defense.EndDate && (defense.IsOverkillMode || life > 0));
    }

    /// <summary>From a threshold on, the next boss will be harder.</summary>
    string DescribeThreshold(KingdomDefenseProgressResourceKingdom defense)
    {
        var suffix = defense.Tier + 1 == Rules.KingdomDefenseMaxTier ? "_MAX_TIER" : "";
        if (defense.GetTotalDamage() < defense.TargetLife)
            return $"[KINGDOM_DEFENSE_DAMAGE_THRESHOLD_HELP{suffix}]".Localize(
                Math.Min(defense.Tier + 2, Rules.KingdomDefenseMaxTier).ToNumeral());
        if (HasWholeShare) suffix = "_SHARE_EARNED";
        return TextUtility.ColorString(
            Palette.Good, $"[KINGDOM_DEFENSE_DAMAGE_THRESHOLD_MET{suffix}]".Localize((defense.Tier + 1).ToNumeral()));
    }

    void ShowAttacks(bool canStart)
    {
        if (Defense!.BeganWithout(NetMember!)) AttacksLabel.SetLocalizedText("[KINGDOM_ATTACKS_FROM_NEXT]");
        else AttacksLabel.SetLocalizedText("[KINGDOM_ATTACKS_LEFT]", AttacksLeft, Rules.KingdomDefenseMemberEnergy);
        StartButton.Interactable = canStart && AttacksLeft > 0;
        StartButton.SetCallToAction(StartButton.Interactable && !HasWholeShare);
    }

    void Tell(int line, string name, string value)
    {
        Facts[line].Name.SetLocalizedText(name);
        Facts[line].Value.Text = value;
    }

    static string DescribeTier(int tier) => "[TIER_N]".Localize((tier + 1).ToNumeral());

    /// <summary>Before the fight begins, one can read how the last one went.</summary>
    void ShowLeaderboard(KingdomDefenseProgressResourceKingdom defense)
    {
        PreviousButton.Object.SetActive(!IsOpen && PreviousDefense != null);
        var shown = showsPrevious && !IsOpen && PreviousDefense is { } previous ? previous : defense;
        LeaderboardTitle.SetLocalizedText(shown == defense ? "[LEADERBOARD_HEADER]" : "[PREVIOUS_LEADERBOARD_HEADER]");
        var rows = KingdomDefenseLeaderboardEntry.Compare(shown)
            .Select(entry => FindMember(entry.MemberId) == null ? entry : entry with
            {
                KingdomId = Kingdom.KingdomId, MemberName = KingdomMemberInfo.UpdateName(RoomInfo.MemberInfos, entry.MemberName),
            })
            .Select(entry => new LeaderboardList.Data(entry, EntryHighlighted: entry.MemberId == NetMember!.MemberId)).ToArray();
        EmptyLeaderboard.SetActive(rows.Length == 0);
        Leaderboard.Object.SetActive(rows.Length > 0);
        Leaderboard.SetData(rows, ParentKingdomMenu);
    }

    KingdomMemberInfo? FindMember(long memberId) => KingdomMemberInfo.GetMemberInfoFromMemberId(RoomInfo.MemberInfos, memberId);

    void TogglePreviousEventLeaderboard()
    {
        showsPrevious = !showsPrevious;
        RefreshData();
        Leaderboard.Scroller!.Position = 0;
    }

    void ButtonStartKingdomDefenseBattle() =>
        ParentKingdomMenu.Send(MenuMessages.StartKingdomDefense, (Defense!.ResourceId, AttacksLeft));

    void ButtonShowRewards() => MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_KingdomDefenseRewards,
        new KingdomDefenseRewardsMenu.InitData(RoomInfo.KingdomDefenseRewardRecipes, RoomInfo.KingdomDefenseFailedRewardRecipes,
            Defense!.Tier, OwnDamage));
}
