using static Ostrevan.AISettings;
using static Ostrevan.Client.BenchmarkUtilities;
using static Ostrevan.Client.UserPreferences;
using SettingsChanger = Ostrevan.Client.SettingsUtility.SettingsChangerUtility;

namespace Ostrevan.Client;

/// <summary>The story, as players go through it: its talks and its battles.</summary>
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
            var isIn3d = Settings.Conversation3dEnabled;
            var revive = GetAIReviveOption;
            var altar = GetAIAltarOption;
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
        return from _ in Use(data.TestSettings ?? [], data.PlatformSpecificTestSettings)
               let player = new GuidedPlayer
               {
                   Fighting = data.CampaignAI ?? GameVariables.Inst.BattleAI.BenchmarkAISettings, SkipsTexts = data.SkipConversationText,
               }
               select PlayStoryAsync(
                   player, new BenchmarkCampaignHeaderData($"{Guid.NewGuid():N}", data.SkipConversationText, player.Fighting), data);
    }

    static HeroResource? Hero => StructureController.Inst?.NetClient?.Member?.GetActiveHero();

    IEnumerator<Wait> PlayStoryAsync(GuidedPlayer player, BenchmarkCampaignHeaderData header, CampaignInitData data)
    {
        if (!data.UseCurrentProgress) yield return Wait.For(BeginAnewAsync(data));
        yield return Wait.For(MeasureFightsAsync(header, PlaySteps(player, header, data)));
    }

    /// <summary>With the level and the gear of those who come so far.</summary>
    static IEnumerator<Wait> BeginAnewAsync(CampaignInitData data)
    {
        yield return Wait.For(LoadToAnchorMenu());
        var (chapter, part, step) = data.OverrideStartProgress ?? (1, 0, 0);
        var place = new BenchmarkBrisqBattleTest.StoryProgress { Chapter = chapter, Part = part, Step = step };
        var battle = place.InitData() ? DataManager<BattleData>.Get(place.BattleId) : null;
        yield return Wait.For(ApplyTemplateAsync(new()
        {
            QuestProgress = (chapter, part, step), HeroLevel = battle?.GetGearScore(0).Level,
            GearLevelRange = battle == null ? null : FindGearLevels(battle, data),
        }));
    }

    static (int Lowest, int Highest) FindGearLevels(BattleData battle, CampaignInitData data) =>
        BenchmarkUtilities.FindGearLevels(battle, data.GearScoreMinMultiplier, data.GearScoreMaxMultiplier);

    /// <summary>Talks and battles have a row each, and the ways between them none.</summary>
    IEnumerable<IEnumerator<Wait>> PlaySteps(GuidedPlayer player, BenchmarkCampaignHeaderData header, CampaignInitData data)
    {
        while (Hero?.StoryQuestProgress is { } progress
            && QuestProgressUtility.GetCurrentProgressData(progress) is { QuestComplete: false } place)
            yield return GuidedPlayer.Screen switch
            {
                ConversationMenu talk => TalkAsync(talk, place, player),
                BattleGameController { IsGameOver: false } => FightAsync(place, player, header, data),
                StoryMapMenu map when place.NextBattleData is { } next => SetOutAsync(map, next, player, data),
                _ => player.GoOnAsync(),
            };
    }

    /// <summary>Whom the map would send away to practise gets the level and the gear for the battle, and sets out all the same.</summary>
    static IEnumerator<Wait> SetOutAsync(StoryMapMenu map, BattleData battle, GuidedPlayer player, CampaignInitData data)
    {
        yield return Wait.Until(() => GuidedPlayer.Screen != map || GuidedPlayer.IsAtRest, mayLast: true);
        if (GuidedPlayer.Screen != map) yield break;
        if (map.Summary.FightButton?.IsCallToAction() != false)
        {
            yield return Wait.For(player.GoOnAsync());
            yield break;
        }
        yield return Wait.For(ApplyTemplateAsync(new()
        {
            HeroLevel = Math.Max(Hero!.Level, battle.GetGearScore(0).Level), GearLevelRange = FindGearLevels(battle, data),
        }));
        yield return Wait.Until(() => GuidedPlayer.Screen != map || GuidedPlayer.IsAtRest, mayLast: true);
        if (GuidedPlayer.Screen == map) map.OnButtonContinueStory();
        yield return Wait.Until(() => GuidedPlayer.Screen != map, mayLast: true);
    }

    IEnumerator<Wait> TalkAsync(ConversationMenu talk, QuestProgressUtility.CurrentQuestProgessData place, GuidedPlayer player)
    {
        BeginInterval();
        BeginRow(place, "Conversation", talk.DialogueId);
        var row = CurrentIntervalData;
        var start = Engine.Clock.RealTime;
        yield return Wait.For(player.GoOnAsync());
        row.EstTimeTaken = (float)(Engine.Clock.RealTime - start);
        EndInterval();
        yield return Wait.NextFrame;
    }

    void BeginRow(QuestProgressUtility.CurrentQuestProgessData place, string type, int step)
    {
        var row = CurrentIntervalData;
        row.PartIndex = place.PartId;
        row.StepIndex = place.StepId;
        row.StepType = type;
        row.StepId = step;
        CurrentCampaignChapter = row.ChapterIndex = place.QuestId - QuestData.BASE_STORY_QUEST_ID;
    }

    IEnumerator<Wait> FightAsync(
        QuestProgressUtility.CurrentQuestProgessData place, GuidedPlayer player, BenchmarkCampaignHeaderData header, CampaignInitData data)
    {
        var losses = header.NumLosses;
        BattleData? lost = null;
        yield return Wait.For(FightToEndAsync(ArriveAsync(), battle =>
        {
            lost = battle.GetCurrentBattleData;
            return Describe(battle, place, player, header);
        }, guest: player));
        // Who has been beaten comes back better equipped.
        if (header.NumLosses > losses && lost != null)
            yield return Wait.For(ApplyTemplateAsync(new() { GearLevelRange = FindGearLevels(lost, data) }));
    }

    static IEnumerator<Wait> ArriveAsync()
    {
        yield return Wait.While(static () => AreAnyLoadingScreensOrRoomChangesHappening, mayLast: true);
    }

    Action<float> Describe(BattleGameController battle, QuestProgressUtility.CurrentQuestProgessData place, GuidedPlayer player,
        BenchmarkCampaignHeaderData header)
    {
        var row = CurrentIntervalData;
        var enemies = new BenchmarkCampaignDataIntervalData.BattleDataHolder();
        enemies.AddBattleData(battle.GetCurrentBattleData);
        enemies.AddEnemyData(battle.EnemyCharacter);
        BeginRow(place, "Battle", enemies.BattleId);
        row.BattleData = enemies;
        row.LoadTime = (float)(Engine.Clock.RealTime - player.LastPress);
        if (battle.NetMember is { } member)
        {
            CurrentHeroCharacterId = member.GetActiveHero()?.CharacterId ?? -1;
            row.AddMemberData(member);
            row.AddLoadoutData(member);
        }
        // The battle's own begins anew with each turn.
        var recorder = battle.Object.AddComponent<PerformanceRecorder>();
        return seconds =>
        {
            var hasWon = battle.Exists() && battle.GameVictory;
            row.EstTimeTaken = seconds;
            enemies.DidWin = hasWon;
            if (battle.Exists())
            {
                row.Performance = recorder.GetCurrentData(resetData: false);
                enemies.AddOnEndData(battle.EnemyCharacter);
                enemies.Revives = battle.Game.PlayerRevivesUsed;
                // What was won is shown a little later.
                MecUtility.DoActionWhenTrue(
                    battle, static () => Find<RewardListGameResultMenu>() != null,
                    () => enemies.AddChestData(Find<RewardListGameResultMenu>()!.ChestReward), mayLast: true);
            }
            if (!hasWon && !IsStopped) header.NumLosses++;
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
