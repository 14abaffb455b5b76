using static Ostrevan.AISettings;
using static Ostrevan.Client.BenchmarkUtilities;
using static Ostrevan.Client.UserPreferences;
using SettingsChanger = Ostrevan.Client.SettingsUtility.SettingsChangerUtility;

namespace Ostrevan.Client;

/// <summary>The way through the story, step by step.</summary>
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
