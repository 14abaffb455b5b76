using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>Tells what comes next in a story: who waits there, how strong they are, and what it brings.</summary>
public sealed partial class StoryInfoPopupMenu : VyrnMenu
{
    static readonly Color dimmed = new(0.8f, 0.8f, 0.8f);

    public TWImage? BackgroundImage { get; init; }
    public required EnemyGearScoreDisplay EnemyGearScore { get; init; }
    /// <summary>Holds the enemies' gear score.</summary>
    public required SceneObject EnemyGearScoreGroup { get; init; }
    public Label? HeadingLabel { get; init; }
    public Label? HeadingSubtitleLabel { get; init; }
    public Label? HeadingDifficultyLabel { get; init; }
    public required StoryInfoRewardPanel RewardsPanel { get; init; }
    public required SceneObject EnemyPanelGroup { get; init; }
    public required EnemyStackedDisplay EnemiesPanel { get; init; }

    HeroResource? Hero => NetMember?.GetActiveHero();

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData as StoryInfoPopupData ?? new StoryInfoPopupData(Hero);
        SetBackground(data);
        SetHeading(data);
        if (data.CurrentNode == null) SetBattleDataQuest(data.QuestId, data.ProgressFlags, data.Difficulty);
        else SetBattleOfStop(data.BattleStep?.GetRules(), data.Difficulty);
        SetRewards(data);
        base.LoadData(menuData);
    }

    public void SetBattleDataQuest(int questId, int progressFlags, int difficulty)
    {
        var battle = GetNextBattleDataInPart(questId, progressFlags);
        SetBattle(battle, MeasuredScores.OfStory(battle, Hero?.Level ?? 0, difficulty), difficulty);
    }

    void SetBattleOfStop(BattleRuleSetData? rules, int difficulty) => SetBattle(
        rules?.CreateMapBattle(),
        rules == null ? 0 : MeasuredScores.OfStop(rules, BattleDifficultyData.CreateOriginal(difficulty), Hero?.Level ?? 0), difficulty);

    /// <summary>None when the rest of the part is told without a fight.</summary>
    public static BattleData? GetNextBattleDataInPart(int questId, int progressFlags)
    {
        QuestData.GetProgressIndiciesFromFlags(progressFlags, out var first, out var step);
        for (var part = first; part == first && DataManager<ChapterQuestData>.Get(questId) is { Parts: { Length: > 0 } parts };)
        {
            if (part >= 0 && part < parts.Length && step >= 0 && parts[part].Steps?.ElementAtOrDefault(step) is { } id
                && BattleData.IsInBattleIdRange(id)
                && DataManager<BattleData>.Get(id) is { } battle) return battle;
            StoryQuestDataManager.GetNextStoryQuestProgress(ref questId, ref progressFlags, recurrsive: false);
            QuestData.GetProgressIndiciesFromFlags(progressFlags, out part, out step);
        }
        return null;
    }

    void SetBackground(StoryInfoPopupData data)
    {
        var address = data.BackgroundData;
        var questId = data.QuestId >= 0 ? data.QuestId : Hero?.StoryQuestProgress?.QuestId ?? -1;
        if (address == "" && DataManager<ChapterQuestData>.Get(questId) is { ChapterIndex: >= 0 and var chapter })
            address = AssetAddressUtility.DungeonBackground(chapter);
        if (address == "") address = AssetAddressUtility.EnvironmentRenders(StructureController.GetCurrentEnvironmentId());
        BackgroundImage?.SetImageAddress(ClientAssetManager.Inst.DoesAssetExist<Sprite>(address) ? address : "", dimmed);
    }

    void SetHeading(StoryInfoPopupData data)
    {
        if (data.CurrentNode is { } node)
            SetHeading((node.Name ?? "").Localize(), "", data.CurrentNodeGroup?.Name, data.CurrentNodeGroup?.RegionName);
        else if (data.QuestId >= 0)
            SetHeading(
                LocalizationManager.GetText("[PART_N]", data.PartId + 1),
                LocalizationCodesUtility.QuestChapterPartName(data.QuestId, data.PartId).Localize(),
                LocalizationCodesUtility.QuestChapterName(data.QuestId), LocalizationCodesUtility.QuestChapterRegionName(data.QuestId));
        HeadingDifficultyLabel?.Object.SetActive(data.Difficulty > 0);
        if (data.Difficulty > 0)
            HeadingDifficultyLabel?.SetLocalizedText(LocalizationCodesUtility.GetStoryDifficulty(data.Difficulty, header: true));
    }

    void SetHeading(string title, string name, string? chapter, string? region)
    {
        if (name == "") HeadingLabel?.SetLocalizedText(title);
        else HeadingLabel?.SetLocalizedText("[N:_N]", title, name);
        HeadingSubtitleLabel?.SetLocalizedText("[N:_N]", (chapter ?? "").Localize(), (region ?? "").Localize());
    }

    void SetBattle(BattleData? battle, EnemyGear enemies, int difficulty)
    {
        EnemyPanelGroup.SetActive(battle != null);
        EnemyGearScoreGroup.SetActive(battle != null);
        if (battle == null) return;
        EnemyGearScore.SetEnemyGearScore(enemies, Hero?.GetGearScore() ?? 0);
        EnemiesPanel.SetData(battle, difficulty);
    }

    void SetRewards(StoryInfoPopupData data)
    {
        var (common, first) = FindRewards(data);
        var profession = DataManager<CharacterData>.Get(Hero?.CharacterId ?? -1)?.Profession ?? (ProfessionType)(-1);
        RewardsPanel.SetData(profession, common, first, ShopColorScheme.Gold, backgroundPath: "");
    }

    /// <summary>Only the rooms in which the story is played know them.</summary>
    (ResourceChange[] Common, ResourceChange[] First) FindRewards(StoryInfoPopupData data)
    {
        return Owner?.GetCurrentRoomController()?.NetClientRoom switch
        {
            ClientRoom_Anchor { NetRoomInfo: { } hub } when data.CurrentNode == null =>
                OfQuest(hub.CurrentQuestRewards, hub.CurrentFirstTimeClearQuestRewards),
            ClientRoom_Quests { NetRoomInfo: var quests } when data.CurrentNode == null =>
                OfQuest(quests.CurrentQuestRewards, quests.CurrentFirstTimeClearQuestRewards),
            ClientRoom_Season { NetRoomInfo: var season } when data.CurrentNode == null && data.QuestId >= 0 =>
                (season.StoryQuestRewards ?? [], []),
            ClientRoom_Season => (data.StopRewards, []),
            _ => ([], []),
        };

        (ResourceChange[], ResourceChange[]) OfQuest(Dictionary<int, ResourceChange[]> common, Dictionary<int, ResourceChange[]> first) =>
            (common.GetValueOrDefault(data.QuestId, []), first.GetValueOrDefault(data.QuestId, []));
    }

    /// <summary>A place in a story, or a stop of an adventure.</summary>
    public sealed class StoryInfoPopupData : MenuData
    {
        /// <summary>Where the hero's story goes on.</summary>
        public StoryInfoPopupData(HeroResource? activeHero, string backgroundData = "")
        {
            BackgroundData = backgroundData;
            if (activeHero?.StoryQuestProgress is { } progress) GoOn(progress, difficulty: 0);
        }

        /// <summary>Where the story of a season goes on.</summary>
        public StoryInfoPopupData(QuestProgressResource? progress, string backgroundData)
        {
            BackgroundData = backgroundData;
            if (progress != null) GoOn(progress, progress.Difficulty);
        }

        /// <summary>The next stop of an adventure.</summary>
        /// <param name="findRewards">What is paid for a step at a stop.</param>
        public StoryInfoPopupData(AdventureProgressResource? progress, AdventureData? map, string backgroundData,
            Func<NodeStepReward, int, IEnumerable<ResourceChange>> findRewards)
        {
            BackgroundData = backgroundData;
            if (progress == null || map == null) return;
            progress.GetNextStep(map, out var nodes, out var nextStep, maxDepth: -1);
            if (nodes.Length > 0)
            {
                CurrentNode = map.GetNode(nodes[0], out var group);
                CurrentNodeGroup = group;
                BattleStep = CurrentNode.GetStep<NodeStepBattle>(nextStep);
                RewardStep = (CurrentNode.StepData ?? []).Skip(nextStep).OfType<NodeStepReward>().LastOrDefault();
                if (RewardStep != null) StopRewards = [.. findRewards(RewardStep, CurrentNode.Id)];
            }
            Difficulty = progress.Difficulty;
        }

        /// <summary>Exactly this place.</summary>
        public StoryInfoPopupData(int questId, int progressFlags, string backgroundData)
        {
            BackgroundData = backgroundData;
            SetQuestData(questId, progressFlags, difficulty: 0);
        }

        /// <inheritdoc cref="StoryInfoPopupData(int, int, string)"/>
        public StoryInfoPopupData(int questId, int partIndex, int stepIndex, string backgroundData)
            : this(questId, QuestData.GetProgressFlags(partIndex, stepIndex), backgroundData)
        {
        }

        /// <summary>A picture; empty for that of the place.</summary>
        public string BackgroundData { get; }
        public int QuestId { get; private set; } = -1;
        public int ProgressFlags { get; private set; } = -1;
        public int PartId { get; private set; } = -1;
        public int StepId { get; private set; } = -1;
        public int Difficulty { get; private set; } = -1;
        public NodeGroupData? CurrentNodeGroup { get; }
        public Node? CurrentNode { get; }
        public NodeStepBattle? BattleStep { get; }
        public NodeStepReward? RewardStep { get; }
        public ResourceChange[] StopRewards { get; } = [];

        void GoOn(QuestProgressResource progress, int difficulty)
        {
            progress.GetNextProgress(out var questId, out var flags);
            SetQuestData(questId, flags, difficulty);
        }

        public void SetQuestData(int questId, int progressFlags, int difficulty)
        {
            QuestId = questId;
            ProgressFlags = progressFlags;
            Difficulty = difficulty;
            QuestData.GetProgressIndiciesFromFlags(progressFlags, out var part, out var step);
            PartId = part;
            StepId = step;
        }
    }
}
