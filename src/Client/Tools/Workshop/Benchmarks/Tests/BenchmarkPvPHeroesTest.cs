using static Ostrevan.Client.BenchmarkUtilities;
using SettingsChanger = Ostrevan.Client.SettingsUtility.SettingsChangerUtility;

namespace Ostrevan.Client;

/// <summary>Heroes as opponents, with all kinds of weapons.</summary>
public class BenchmarkPvPHeroesTest : BenchmarkPlannedTest
{
    static readonly string[] possibleGenders = ["Male", "Female"];
    static readonly int[] usualRarities = [(int)RarityType.Common, (int)RarityType.Epic, (int)RarityType.Mythic];

    public int CurrentHeroId { get; set; } = -1;

    /// <summary>Of the hero that is being fought.</summary>
    public BenchmarkPvPHeroesIntervalData? CurrentIntervalData { get; set; }

    public override string BenchmarkName => $"{base.BenchmarkName}_{CurrentHeroId}";

    /// <summary>What comes between two fights changes neither's row.</summary>
    protected override BenchmarkIntervalData GetCurrentIntervalData(BenchmarkIntervalData? row)
    {
        row = CurrentIntervalData ?? new(null, 0, RarityType.Common, ElementType.None, -1);
        CurrentIntervalData = null;
        return base.GetCurrentIntervalData(row);
    }

    protected override bool ShouldRecordLog(LogType logType) => logType == LogType.Warning || base.ShouldRecordLog(logType);

    protected override void OnPreProcessTest(InitData initData)
    {
        if (!IsPrepared && initData is PvPHeroesInitData data) SetSpeedUp(data.UsePuzzleSpeedUp);
        base.OnPreProcessTest(initData);
    }

    protected override IEnumerable<IEnumerator<Wait>> PlanFights(InitData initData)
    {
        var data = initData as PvPHeroesInitData ?? new PvPHeroesInitData();
        return from _ in Use(data.TestSettings ?? [], data.PlatformSpecificTestSettings)
               from place in data.TestEnvironments ?? []
               let header = new BenchmarkPvPHeroesHeader(
                   GameDataUtility.GetEnvironmentIndexFromName(place, localized: false), place, data.TestHeroes, data.TestWeapons,
                   data.TestWeaponRarities, data.PossibleElements)
               select MeasureFightsAsync(
                   header, from hero in data.TestHeroes ?? []
                           from skin in data.TestSkinIds is { Length: > 0 } skins ? skins : [-1]
                           from weapon in data.TestWeapons ?? []
                           from rarity in data.TestWeaponRarities ?? []
                           from element in data.PossibleElements ?? []
                           select FightAsync([hero, data.EnemyLevelModifier, weapon, rarity, element, skin], header, data));
    }

    /// <param name="opponent">Hero, levels above the player's, weapon with rarity and element, and skin.</param>
    IEnumerator<Wait> FightAsync(int[] opponent, BenchmarkPvPHeroesHeader header, PvPHeroesInitData data) => FightToEndAsync(
        EnterTestFightAsync("FightHero", opponent),
        battle =>
        {
            if (header.EnvironmentId >= 0) battle.ChangeEnvironment(header.EnvironmentId);
            (CurrentHeroId, header.BattleLoadTime) = (opponent[0], LastBattleLoadTime);
            var hero = battle.EnemyCharacter;
            var row = CurrentIntervalData = new BenchmarkPvPHeroesIntervalData(
                hero, opponent[2], (RarityType)opponent[3], (ElementType)opponent[4], opponent[5]);
            return seconds => row.AddOnEndData(hero, hero.IsDead ? seconds : row.TimeAlive);
        },
        isHeroNursed: true, longest: data.ResetTimeSeconds);

    public sealed class PvPHeroesInitData : InitData
    {
        public int DefaultNumHeroes = -1;
        public int DefaultNumEnvironments = -1;
        public int EnemyLevelModifier;
        public bool UseOnlyDefaultQualitySettings = true;
        public bool UsePuzzleSpeedUp = true;
        public bool UseRandomElements = true;
        public bool LimitHeroesByRandomGender = true;
        public bool LimitWeaponRarityByRandomRarity = true;

        /// <summary>Empty for all.</summary>
        public string[]? PossibleGenders;
        public bool ShuffleHeroOrder;
        public bool ShuffleWeaponOrder;
        public string[]? TestEnvironments;
        public int[]? TestHeroes;
        public int[]? TestWeapons;
        public int[]? TestWeaponRarities;
        public int[]? PossibleElements;
        public int[]? TestSkinIds;

        /// <summary>After so long a fight is broken off, and the next one begins.</summary>
        public int ResetTimeSeconds = 300;
        public SettingsChanger[]? TestSettings;
        public Dictionary<string, SettingsChanger[]>? PlatformSpecificTestSettings;

        public override void InitDefaultValues()
        {
            var random = StructureController.RNG;
            var latestRelease = Utc.GetDate() + GameVariables.Inst.CharacterUnlockLookAheadDate;
            TestEnvironments = FillEnvironments(TestEnvironments, DefaultNumEnvironments);
            if (LimitHeroesByRandomGender) PossibleGenders ??= [possibleGenders.GetRandom(random)!];
            TestHeroes = FillIds(
                TestHeroes, from hero in CharacterDataManager.GetAllPlayerCharacterData()!
                            where hero.ReleaseDate <= latestRelease
                            select hero.Id,
                DefaultNumHeroes);
            if (PossibleGenders is { Length: > 0 } genders) TestHeroes = Array.FindAll(TestHeroes, hero => IsOneOf(genders, hero));
            TestWeapons = FillIds(
                TestWeapons, from item in DataManager<ItemData>.Inst!.AllData!
                             where item.Type == GearType.Weapon && item.IsReleased(latestRelease)
                             select item.Id,
                count: 0);
            if (TestWeaponRarities is not { Length: > 0 }) TestWeaponRarities = [usualRarities.GetRandom(random)];
            if (LimitWeaponRarityByRandomRarity) TestWeaponRarities = [TestWeaponRarities.GetRandom(random)];
            TestSettings = FillSettings(TestSettings, UseOnlyDefaultQualitySettings);
            if (PossibleElements is not { Length: > 0 }) PossibleElements = UseRandomElements ? [-1, 0, 1, 2, 3, 4] : [-1];
            if (ShuffleHeroOrder) TestHeroes.Shuffle(random);
            if (ShuffleWeaponOrder) TestWeapons.Shuffle(random);
            base.InitDefaultValues();
        }

        static bool IsOneOf(string[] genders, int hero) =>
            DataManager<CharacterData>.Get(hero) is not { } character || genders.Contains(character.Gender);
    }
}
