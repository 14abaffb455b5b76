namespace Ostrevan.Client;

/// <summary>Tells who waits in a challenge.</summary>
public sealed class ChallengeEnemiesMenu : VyrnMenu
{
    const float Width = 980;

    public required Label HeaderText { get; init; }
    public required Label PlaceText { get; init; }
    /// <summary>Skirmishes are fought again where the story led.</summary>
    public required Label PartText { get; init; }
    public required GearScoreRow GearScores { get; init; }
    public required EnemyStackedDisplay Enemies { get; init; }
    /// <summary>Dungeons with a chest tell what that may hold.</summary>
    public required SceneObject DungeonFooterGroup { get; init; }

    public DailyBattleResource? DailyBattle { get; private set; }

    [Template(AssetAddressConstants.Menu_ChallengeEnemies)]
    static SceneObject Build()
    {
        ChallengeEnemiesMenu menu = null!;
        Label place = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter),
            part = Kit.Text("", FontSizes.Note, Palette.Light, bold: true, alignment: Anchor.MiddleCenter);
        var header = Kit.Heading("");
        var scores = GearScoreRow.Create();
        menu = new ChallengeEnemiesMenu
        {
            HeaderText = header, PlaceText = place, PartText = part, GearScores = scores,
            Enemies = EnemyStackedDisplay.Create(Width - 120),
            DungeonFooterGroup = Kit.Row(Kit.Button("[REWARDS]", () => menu.OnShowDungeonRewards())),
        };
        return Kit.Popup(header, menu, Width, place, part, scores, menu.Enemies.Object, menu.DungeonFooterGroup);
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(member.GetDailyBattle(1, BattleData.Type.ChallengeDungeon)!);

    public override void LoadData(MenuData? menuData)
    {
        var challenge = DailyBattle = menuData!.As<InitData>().DailyBattle;
        var isDungeon = challenge.BattleType == BattleData.Type.ChallengeDungeon;
        HeaderText.SetLocalizedText(isDungeon ? "[ENEMIES_HEADER]" : ChallengeBattleButton.GetTitle(challenge));
        DungeonFooterGroup.SetActive(
            isDungeon && GameVariables.Inst.ChestChancesPerGameMode.ElementAtOrDefault((int)challenge.BattleType) != null);
        PlaceText.SetLocalizedText("[QUEST_CHAPTER_NAME_WITH_REGION]", LocalizationCodesUtility.QuestChapterName(challenge.ChapterId)
            .Localize(), LocalizationCodesUtility.QuestChapterRegionName(challenge.ChapterId).Localize());
        var part = Array.FindIndex(
            DataManager<ChapterQuestData>.Get(challenge.ChapterId)?.Parts ?? [], part => part.Steps?.Contains(challenge.BattleId) == true);
        PartText.Object.SetActive(part >= 0);
        if (part >= 0) PartText.SetLocalizedText(
            "[PART_N:_NAME]", part + 1, LocalizationCodesUtility.QuestChapterPartName(challenge.ChapterId, part).Localize());
        if (DataManager<BattleData>.Get(challenge.BattleId) is { } known)
        {
            var band = GearScoreDataManager.GetDataByLevel(challenge.BattleLevel);
            var battle = known.Match(band, challenge.BattleType);
            if (NetMember?.GetActiveHero() is { } hero)
                GearScores.SetData(hero.GetGearScore(), MeasuredScores.OfChallenge(challenge, hero.Level));
            Enemies.SetData(BattleCast.Of(battle, band), battle.EnvironmentId);
        }
        base.LoadData(menuData);
    }

    public void OnShowDungeonRewards()
    {
        if (DailyBattle is { } challenge) Owner!.BeginPushChildMenu(
            AssetAddressConstants.Menu_Dungeon_Rewards, new DungeonPopupMenu.InitData(challenge.BattleId, challenge.ChapterId));
    }

    public sealed class InitData(DailyBattleResource dailyBattle) : MenuData
    {
        public DailyBattleResource DailyBattle { get; } = dailyBattle;
    }
}
