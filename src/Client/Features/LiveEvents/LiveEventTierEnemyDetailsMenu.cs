namespace Ostrevan.Client;

/// <summary>Who waits in a live event, and at which levels they are in each tier.</summary>
public sealed class LiveEventTierEnemyDetailsMenu : VyrnMenu
{
    const float Width = 980;

    InitData given = null!;

    public required CycleValueInt TierOptions { get; init; }
    public required CharacterList EnemyList { get; init; }
    public required GearScoreRow GearScores { get; init; }
    public required Label EnemyLevelLabel { get; init; }

    BattleData Battle => DataManager<BattleData>.Get(given.LiveEvent.BattleId) ?? throw new InvalidOperationException("Battle is null!");

    [Template(AssetAddressConstants.Menu_LiveEvent_TierEnemyDetails)]
    static SceneObject Build()
    {
        LiveEventTierEnemyDetailsMenu menu = null!;
        var list = Kit.List(horizontal: true);
        menu = new LiveEventTierEnemyDetailsMenu
        {
            TierOptions = TierChoice.Create(tier => menu.RefreshDisplay(tier)), GearScores = GearScoreRow.Create(),
            EnemyList = new CharacterList { Scroller = list, MaxWidth = Width - 80 },
            EnemyLevelLabel = Kit.Text("", alignment: Anchor.MiddleCenter),
        };
        list.Object.Sized(height: CharacterListItem.Height).Add(menu.EnemyList);
        return Kit.Popup(
            "[LIVE_EVENT_ENEMIES]", menu, Width, menu.TierOptions.Object, list.Object, menu.EnemyLevelLabel.Object, menu.GearScores.Object);
    }

    [Sample]
    static InitData CreateSample() => new(new LiveEventData { BattleId = 400072, EventType = LiveEventType.Siege }, difficulty: 2);

    /// <exception cref="InvalidOperationException">The battle is none of a live event.</exception>
    public override void LoadData(MenuData? menuData)
    {
        given = menuData!.As<InitData>();
        if (Battle.BattleType != BattleData.Type.LiveEvent) throw new InvalidOperationException("Battle is not a live event battle!");
        RefreshDisplay(given.Difficulty);
        base.LoadData(menuData);
    }

    public void RefreshDisplay(int tier)
    {
        TierChoice.Show(TierOptions, tier);
        var battle = Battle;
        var rules = GameVariables.Inst.LiveEvent;
        var band = rules.FindEnemies(NetMember!, given.LiveEvent, tier);
        var levels = band.EnemyLevels!;
        var hero = NetMember!.GetActiveHero()!.GetGearScore();
        var miniBossLevel = rules.GetMiniBossLevel(levels, rules.GetEnemyCount(given.LiveEvent.EventType, given.PlayerCount));
        EnemyList.SetCharacters(
            [.. battle.GetAllEnemyIds().Reverse().Distinct().Select(id => new CharacterListItem.Data(
                DataManager<CharacterData>.Get(id)!, FindLevel(id), battle.EnvironmentId))], 0, []);
        EnemyLevelLabel.SetLocalizedText("[ENEMY_LEVELS:_N]", LocalizationManager.GetText("[VALUE_RANGE]", levels[0], levels[^1]));
        GearScores.SetData(hero, MeasuredScores.OfLiveEvent(NetMember!, given.LiveEvent, tier));

        int FindLevel(int enemy) =>
            enemy == battle.GetLastEnemyId() ? levels[^1] : enemy == battle.MiniBossId ? miniBossLevel : levels[0];
    }

    /// <param name="difficulty">The player's own tier.</param>
    public sealed class InitData(LiveEventData liveEvent, int difficulty, int playerCount = 1) : MenuData
    {
        public LiveEventData LiveEvent { get; } = liveEvent;
        public int Difficulty { get; } = difficulty;
        public int PlayerCount { get; } = playerCount;
    }
}
