namespace Ostrevan.Client;

/// <summary>All rewards of a live event, tier by tier, and what its enemies drop there.</summary>
public sealed class LiveEventRewardPopupMenu : VyrnMenu
{
    const float Width = 1000, ListHeight = 512, LootHeight = 60, MarksHeight = 134, PerEnemyHeight = 164;

    InitData given = null!;
    int shownTier;

    public required Label LiveEventNameLabel { get; init; }
    public required Label CurrentDifficultyLabel { get; init; }
    public required Label BattleGoldLabel { get; init; }
    public required CycleValueInt TierOptions { get; init; }
    public required ItemList<LiveEventReward> Rewards { get; init; }
    public required SceneObject RewardsToCollectGroup { get; init; }
    public required ResourceList LootMarkResourceList { get; init; }

    [Template(AssetAddressConstants.Menu_LiveEvent_Rewards)]
    static SceneObject Build()
    {
        LiveEventRewardPopupMenu menu = null!;
        var name = Kit.Heading("");
        menu = new LiveEventRewardPopupMenu
        {
            LiveEventNameLabel = name, CurrentDifficultyLabel = Kit.Text("", FontSizes.Note, alignment: Anchor.MiddleCenter),
            BattleGoldLabel = Kit.Text("", bold: true), TierOptions = TierChoice.Create(tier => menu.SetDifficulty(tier)),
            RewardsToCollectGroup = Kit.Text(
                "[YOU_HAVE_REWARDS_TO_COLLECT]", FontSizes.Note, Palette.Light, bold: true, Anchor.MiddleCenter).Object,
            Rewards = Kit.List("", () => new LiveEventRewardItem()), LootMarkResourceList = ResourceList.Create(MarksHeight),
        };
        menu.LootMarkResourceList.IncludeDivider = false;
        return Kit.Popup(
            name, menu, Width, menu.TierOptions.Object, menu.CurrentDifficultyLabel.Object, menu.RewardsToCollectGroup,
            menu.Rewards.Object.Sized(height: ListHeight),
            Kit.Row(20, Kit.Column(4, Kit.Note("[LIVE_EVENT_PER_ENEMY]").Object, menu.BattleGoldLabel.Object,
                Kit.Button("[LOOT_HEADER]", () => menu.ButtonShowEventLootMenu()).Object.Tall(LootHeight)).Sized(260),
                Kit.Column(4, Kit.Text("[LIVE_EVENT_LAST_ENEMY]", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter).Object,
                    menu.LootMarkResourceList.Object).Growing()).Tall(PerEnemyHeight));
    }

    [Sample]
    static InitData CreateSample() => new(new LiveEventData
    {
        EventId = 1, Name = "[LIVEEVENT_HIGHTIDE_NAME]", RewardsPerTier =
        [
            new() { Scores = [450, 1300, 3900, 7500, 14000], ChestTiers = [0, 1, 2, 3, 4] },
        ],
    }, difficulty: 3);

    public override void LoadData(MenuData? menuData)
    {
        given = menuData!.As<InitData>();
        LiveEventNameLabel.SetLocalizedText(given.EventData.Name ?? "");
        var progress = NetMember!.GetLiveEventProgress(given.EventData.EventId);
        RewardsToCollectGroup.SetActive(progress?.CollectedRewardTier < progress?.UncollectedRewardTier);
        SetDifficulty(given.DifficultyIndex);
        base.LoadData(menuData);
    }

    /// <summary>What was collected is marked in each tier: there is one way through all of them. What waits is in the own one.
    /// </summary>
    public void SetDifficulty(int tier)
    {
        TierChoice.Show(TierOptions, shownTier = tier);
        var isOwn = tier == given.DifficultyIndex;
        var rules = GameVariables.Inst.LiveEvent;
        CurrentDifficultyLabel.SetLocalizedText(
            isOwn ? "[CURRENT_DIFFICULTY]" : "[NOT_CURRENT_DIFFICULTY]", Describe(rules.GetHeroLevels(tier)));
        CurrentDifficultyLabel.Color = isOwn ? Palette.Quiet : ColorPaletteManager.GetColor("Text_Red");
        var progress = NetMember!.GetLiveEventProgress(given.EventData.EventId);
        var rewards = given.EventData.RewardsPerTier!.ClampedGet(tier);
        Rewards.Items = [.. rewards.Scores!.Zip(rewards.ChestTiers!).Select((reward, index) => new LiveEventReward(
            index, reward.First, reward.Second, progress?.CollectedRewardTier >= index, isOwn && progress?.Score >= reward.First))];
        var gold = rules.FindPurses(NetMember!, given.EventData, tier);
        BattleGoldLabel.SetLocalizedText("[N-N_GOLD]", gold.Min, gold.Max);
        var chances = rules.EventMarkTypeChancesPerTier.ClampedGet(tier);
        var amounts = rules.NumEventMarksPerTier.ClampedGet(tier);
        LootMarkResourceList.SetResourcesWithChances(chances.Select(mark => new ResourceList.SubEntry(
            new ChangeIntAddRandom(ResourceCache.GetDungeonMarkResourceName(mark.Data), amounts[mark.Data].Min, amounts[mark.Data].Max),
            chances.GetPercentage(mark))));
    }

    static string Describe(IntRange levels) =>
        levels.Min == levels.Max ? levels.Min.Localize() : "[VALUE_RANGE]".Localize(levels.Min, levels.Max);

    void ButtonShowEventLootMenu() => MenuSystem.BeginOpenMenu(
        MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_LiveEvent_Loot,
        new LiveEventLootPopupMenu.InitData(given.EventData, shownTier));

    /// <param name="difficulty">The player's own tier; −1 for the difficulty that was chosen last.</param>
    public sealed class InitData(LiveEventData eventData, int difficulty) : MenuData
    {
        public LiveEventData EventData { get; } = eventData;
        public int DifficultyIndex { get; } = difficulty < 0 ? UserPreferences.PuzzleGame.SelectedBattleDifficulty : difficulty;
    }
}
