using System.Globalization;
using SettingsChanger = Ostrevan.Client.SettingsUtility.SettingsChangerUtility;

namespace Ostrevan.Client;

/// <summary>The battles of the game, one after the other.</summary>
public class BenchmarkBattleDataTest : BenchmarkPlannedTest
{
    public string CurrentBattleId { get; set; } = "N/A";

    public override string BenchmarkName => $"{base.BenchmarkName}_{CurrentBattleId}";

    protected override IEnumerable<IEnumerator<Wait>> PlanFights(InitData initData)
    {
        var data = initData as BattleDataInitData ?? new BattleDataInitData();
        foreach (var _ in Use(data.TestSettings ?? []))
            foreach (var id in data.TestBattleIds ?? [])
            {
                if (DataManager<BattleData>.Get(int.Parse(id, CultureInfo.InvariantCulture)) is not { } place)
                {
                    Debug.LogWarning($"There is no battle {id}.");
                    continue;
                }
                CurrentBattleId = id;
                yield return DressForAsync(place, data);
                yield return FightAsync(BenchmarkUtilities.EnterBattleAsync(place.Id), data, battle => new BenchmarkBattleDataHeaderData(id)
                {
                    BattleLoadTime = BenchmarkUtilities.LastBattleLoadTime,
                    HeroCharacterId = battle.PlayerCharacter.CharacterProgress!.Id,
                    HeroGearScore = battle.NetMember!.GetActiveHero()!.GetGearScore(),
                });
            }
    }

    protected override void OnTestComplete()
    {
        if (CurrentReport?.HeaderData is BenchmarkBattleDataHeaderData header)
            header.DidWin = BenchmarkUtilities.Find<BattleGameController>() is { GameVictory: true };
        base.OnTestComplete();
    }

    static IEnumerator<Wait> DressForAsync(BattleData battle, BattleDataInitData data) => BenchmarkUtilities.ApplyTemplateAsync(new()
    {
        HeroLevel = battle.GetGearScore(0).Level,
        GearLevelRange = BenchmarkUtilities.FindGearLevels(battle, data.GearScoreMinMultiplier, data.GearScoreMaxMultiplier),
        GearLoadoutElements = data.PreferredHeroElementTypes is { } elements ? Array.ConvertAll(elements, static type => (int)type) : null,
    });

    public sealed class BattleDataInitData : InitData
    {
        public enum SortBattleIdType { None, Alphabetical, Level, Shuffle, Count }

        public bool UseOnlyDefaultQualitySettings = true;
        public SortBattleIdType SortType = SortBattleIdType.Shuffle;
        public ElementType[]? PreferredHeroElementTypes;

        /// <summary>Six digits each.</summary>
        public string[]? TestBattleIds;
        public SettingsChanger[]? TestSettings;

        /// <summary>How strong the hero is, measured by the battle.</summary>
        public float GearScoreMinMultiplier = -1;
        public float GearScoreMaxMultiplier = -1;
        public bool IgnoreCampaignBattles = true;

        public override void InitDefaultValues()
        {
            if (TestBattleIds is not { Length: > 0 }) TestBattleIds = [.. FindBattles()];
            TestSettings = FillSettings(TestSettings, UseOnlyDefaultQualitySettings);
            var min = GearScoreMinMultiplier > 0 ? GearScoreMinMultiplier : 0.75f;
            var max = GearScoreMaxMultiplier > 0 ? GearScoreMaxMultiplier : 1;
            GearScoreMinMultiplier = MathF.Min(min, max);
            GearScoreMaxMultiplier = MathF.Max(min, max);
            TestBattleIds = SortBattleIdsByType(TestBattleIds, SortType);
            base.InitDefaultValues();
        }

        /// <summary>Battles of the followers' chapters stay.</summary>
        IEnumerable<string> FindBattles() =>
            from battle in DataManager<BattleData>.Inst!.AllData!
            where battle != null && battle.BattleType != BattleData.Type.LiveEvent
                && !(IgnoreCampaignBattles && StoryQuestDataManager.GetChapterFromBattleId(battle.Id) is { IsStoryQuest: true })
            select $"{battle.Id:000000}";

        public static string[]? SortBattleIdsByType(string[]? ids, SortBattleIdType sortType)
        {
            if (ids == null) return null;
            switch (sortType)
            {
                case SortBattleIdType.Alphabetical: return [.. ids.Order(StringComparer.Ordinal)];
                case SortBattleIdType.Level:
                    return [.. ids.Select(static id => (Id: id, Level: FindLevel(id))).Order(strongestFirst).Select(battle => battle.Id)];
                case SortBattleIdType.Shuffle:
                    string[] shuffled = [.. ids];
                    shuffled.Shuffle(StructureController.RNG);
                    return shuffled;
                default: return ids;
            }
        }

        static readonly Comparer<(string Id, int? Level)> strongestFirst = Comparer<(string Id, int? Level)>.Create(static (a, b) =>
            a.Level is { } level && b.Level is { } other && level != other
                ? other.CompareTo(level) : string.CompareOrdinal(b.Id, a.Id));

        static int? FindLevel(string id) => DataManager<BattleData>.Get(int.Parse(id, CultureInfo.InvariantCulture))?.GetGearScore(0).Level;
    }
}
