using static Ostrevan.AISettings;
using static Ostrevan.Client.BenchmarkUtilities;
using static Ostrevan.Client.UserPreferences;
using SettingsChanger = Ostrevan.Client.SettingsUtility.SettingsChangerUtility;

namespace Ostrevan.Client;

/// <summary>The battles of the story, one after the other.</summary>
public class BenchmarkCampaignTest : BenchmarkPlannedTest
{
    public int CurrentCampaignChapter { get; set; } = -1;
    public int CurrentHeroCharacterId { get; set; } = -1;

    /// <summary>The row that is being filled.</summary>
    public BenchmarkCampaignDataIntervalData CurrentIntervalData { get; private set; } = new();

    public override string BenchmarkName => $"{base.BenchmarkName}_{CurrentCampaignChapter:D3}_{CurrentHeroCharacterId:D3}";

    protected override void RecordIntervalData(List<BenchmarkIntervalData> rows)
    {
        rows.Add(GetCurrentIntervalData(CurrentIntervalData));
        CurrentIntervalData.TimeSinceStartup = (float)Engine.Clock.RealTime;
        CurrentIntervalData.MemoryEnd = BenchmarkHeaderData.GetCurrentMemoryUsage();
        CurrentIntervalData = new();
    }

    protected override void OnPreProcessTest(InitData initData)
    {
        if (!IsPrepared && initData is CampaignInitData data)
        {
            SetSpeedUp(data.UsePuzzleSpeedUp);
            var (isIn3d, revive, altar) = (Settings.Conversation3dEnabled, GetAIReviveOption, GetAIAltarOption);
            PutBackAtEnd(() =>
            {
                Settings.Conversation3dEnabled = isIn3d;
                SetAIReviveOption(revive, settingForBenchmark: false);
                SetAIAltarOption(altar, settingForBenchmark: false);
            });
            Settings.Conversation3dEnabled = data.Use3DConversations;
            SetAIReviveOption(data.ReviveOption, settingForBenchmark: true);
            SetAIAltarOption(data.AltarOption, settingForBenchmark: true);
        }
        base.OnPreProcessTest(initData);
    }

    protected override IEnumerable<IEnumerator<Wait>> PlanFights(InitData initData)
    {
        var data = initData as CampaignInitData ?? new CampaignInitData();
        var (quest, flags) = FindStart(data);
        return from _ in Use(data.TestSettings ?? [])
               let header = new BenchmarkCampaignHeaderData(
                   $"{Guid.NewGuid():N}", data.SkipConversationText, data.CampaignAI ?? GameVariables.Inst.BattleAI.BenchmarkAISettings)
               select MeasureFightsAsync(header, BenchmarkBrisqBattleTest.StoryProgress.FindBattles(quest, flags).Select(place =>
                   FightAsync(place.BattleId, place.QuestId, place.ProgressFlags, header, data)));
    }

    static (int Quest, int Flags) FindStart(CampaignInitData data)
    {
        if (data.OverrideStartProgress is var (chapter, part, step))
        {
            QuestData.CalculateQuestIdFromValues(chapter, part, step, out var quest, out var flags);
            return (quest, flags);
        }
        return data.UseCurrentProgress && StructureController.Inst?.NetClient?.Member?.GetActiveHero()?.StoryQuestProgress is { } progress
            ? (progress.QuestId, progress.ProgressFlags) : (QuestData.BASE_STORY_QUEST_ID, QuestData.InvalidProgress);
    }

    IEnumerator<Wait> FightAsync(int battleId, int quest, int flags, BenchmarkCampaignHeaderData header, CampaignInitData data)
    {
        // Who begins anew grows with the story, and who has come so far only after a defeat.
        if (!data.UseCurrentProgress || header.NumLosses > 0)
            yield return Wait.For(DressHeroAsync(new() { Level = DataManager<BattleData>.Get(battleId)!.GetGearScore(0).Level }));
        yield return Wait.For(FightToEndAsync(
            EnterBattleAsync(battleId), battle => Describe(battle, quest, flags, header), data.CampaignAI));
    }

    Action<float> Describe(BattleGameController battle, int quest, int flags, BenchmarkCampaignHeaderData header)
    {
        var (row, enemies) = (CurrentIntervalData, new BenchmarkCampaignDataIntervalData.BattleDataHolder());
        QuestData.GetProgressIndiciesFromFlags(flags, out row.PartIndex, out row.StepIndex);
        CurrentCampaignChapter = row.ChapterIndex = quest - QuestData.BASE_STORY_QUEST_ID;
        enemies.AddBattleData(battle.GetCurrentBattleData);
        enemies.AddEnemyData(battle.EnemyCharacter);
        (row.StepId, row.StepType, row.BattleData, row.LoadTime) = (enemies.BattleId, "Battle", enemies, LastBattleLoadTime);
        if (battle.NetMember is { } member)
        {
            CurrentHeroCharacterId = member.GetActiveHero()?.CharacterId ?? -1;
            row.AddMemberData(member);
            row.AddLoadoutData(member);
        }
        return seconds =>
        {
            var hasWon = battle.Exists() && battle.GameVictory;
            (row.EstTimeTaken, enemies.DidWin) = (seconds, hasWon);
            if (battle.Exists())
            {
                row.Performance = battle.GetLatestStatsData(resetData: false);
                enemies.AddOnEndData(battle.EnemyCharacter);
            }
            if (!hasWon) header.NumLosses++;
        };
    }

    protected override void OnNextEnemy(PuzzleCharacter fallen, PuzzleCharacter next)
    {
        CurrentIntervalData.BattleData?.AddOnEndData(fallen);
        CurrentIntervalData.BattleData?.AddEnemyData(next);
    }

    public sealed class CampaignInitData : InitData
    {
        public bool Use3DConversations = true;

        /// <summary>How strong the hero is, measured by the battle.</summary>
        public float GearScoreMinMultiplier = -1;
        public float GearScoreMaxMultiplier = -1;
        public bool SkipConversationText = true;
        public bool UsePuzzleSpeedUp = true;
        public bool UseCurrentProgress;
        public ReviveOptions ReviveOption = ReviveOptions.AlwaysRevive;
        public AltarSelectOptions AltarOption = AltarSelectOptions.PickBestAltar;

        /// <summary>Chapter, part and step.</summary>
        public (int, int, int)? OverrideStartProgress;
        public AISettings? CampaignAI;
        public SettingsChanger[]? TestSettings;
        public Dictionary<string, SettingsChanger[]>? PlatformSpecificTestSettings;

        public override void InitDefaultValues()
        {
            if (GearScoreMinMultiplier <= 0) GearScoreMinMultiplier = 0.5f;
            if (GearScoreMaxMultiplier <= 0) GearScoreMaxMultiplier = 1;
            TestSettings = FillSettings(TestSettings, onlyCurrent: true);
            var known = GameVariables.Inst.BattleAI;
            CampaignAI ??= known.BenchmarkAISettings;
            CampaignAI = known.GetAISettingsFromType(CampaignAI.Type ?? "", CampaignAI);
            base.InitDefaultValues();
        }
    }
}
