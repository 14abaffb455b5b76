using Newtonsoft.Json;

namespace Ostrevan;

public sealed partial class GameVariables
{
    public partial class TutorialVariables
    {
        public int MultipleMatchMinimumTurnCount { get; private set; } = 4;
        public int MultipleMatchTurnsWithMultipleMatchesToIgnore { get; private set; } = 2;
        public int SpellCastReminderTurnCount { get; private set; } = 1;
        public int DiagonalMatchTurnCount { get; private set; } = 3;
        public int MatchReminderTurnCount { get; private set; } = 3;
        public int BadMatchesReminderTurnCount { get; private set; } = 2;
        public int MarkMatchTutorialsAsCompleteAfterNumMatches { get; private set; } = 3;
        public float LowHealthTutorialHealthValue { get; private set; } = 0.3f;
        public int EquipArmorTutorialItemId { get; private set; } = 300035;
        public int LevelGearTutorialItemId { get; private set; } = 300033;
        public int MissionTutorialMinionId { get; private set; } = 500022;
        public int MassSalvageCollectableAmount { get; private set; } = 3;
        public int GoalsTutorialNudgeGoalsReadyToCollectCount { get; private set; } = 5;

        public int PrologueQuestId { get; private set; } = 700000;
        public int PrologueBattleHeroId { get; private set; } = 6;
        public int PrologueBattleHeroSkinId { get; private set; } = -1;
        public int[] PrologueBattleSpellIds { get; private set; } = [200025, 200020, 200021, 200173, 200171];
        public int[] PrologueBattleSpellSlots { get; private set; } = [0, 1, 2, 3, 4];
        public int PrologueBattleHeroLevel { get; private set; } = 35;
        public int PrologueBattleHeroGearScore { get; private set; } = 1960;

        public int[] PrologueBattleItemLoadout { get; private set; } =
            [300008, 300020, 300051, 300070, 300045, 300060, 300086, 300094, 300068, 300040, 300089, 300089, 0, 0, 0];

        public int PrologueBattleLoadoutLevel { get; private set; } = 30;
        public RarityType PrologueBattleLoadoutRarity { get; private set; } = RarityType.Epic;

        public int GearSetTutorialLevel { get; private set; } = 10;
        public int AdvancedBattleMechanicsBattleId { get; private set; } = 400231;
        public int BasicSpellsBattleId { get; private set; } = 400452;
        public int MaxLevelForGearGuidePopup { get; private set; } = 2;
        public int MaxChapterIndexForEquipGearPrompt { get; private set; } = 1;
        public int MaxChapterIndexForLevelGearPrompt { get; private set; } = 1;

        public BattleChallengeDifficulty BattleDifficultyForEquipGearPrompt { get; private set; } =
            BattleChallengeDifficulty.Hard;

        /// <summary>The chests that battles award, by battle.</summary>
        public Dictionary<int, Tutorials.ChestData> BattleTriggeringTutorial { get; private set; } = [];

        /// <summary>The rarity of the story chests, by battle. A file tells another story, and so has all of its own.</summary>
        [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
        public Dictionary<int, RarityType> BattleChestRarity { get; private set; } = new()
        {
            [400235] = RarityType.Epic, [400240] = RarityType.Epic, [400246] = RarityType.Legendary,
            [400254] = RarityType.Epic, [400260] = RarityType.Epic, [400267] = RarityType.Legendary,
            [400277] = RarityType.Epic, [400283] = RarityType.Epic, [400290] = RarityType.Legendary,
            [400403] = RarityType.Epic, [400409] = RarityType.Epic, [400416] = RarityType.Legendary,
            [400430] = RarityType.Epic, [400435] = RarityType.Epic, [400442] = RarityType.Legendary,
            [400026] = RarityType.Epic, [400032] = RarityType.Epic, [400038] = RarityType.Legendary,
            [400057] = RarityType.Epic, [400063] = RarityType.Epic, [400070] = RarityType.Legendary,
            [400089] = RarityType.Epic, [400094] = RarityType.Epic, [400100] = RarityType.Legendary,
            [400117] = RarityType.Epic, [400122] = RarityType.Epic, [400129] = RarityType.Legendary,
            [400147] = RarityType.Epic, [400152] = RarityType.Epic, [400159] = RarityType.Legendary,
            [400177] = RarityType.Epic, [400182] = RarityType.Epic, [400189] = RarityType.Legendary,
            [400207] = RarityType.Epic, [400213] = RarityType.Epic, [400219] = RarityType.Legendary,
            [400302] = RarityType.Epic, [400308] = RarityType.Epic, [400315] = RarityType.Legendary,
            [400335] = RarityType.Epic, [400341] = RarityType.Epic, [400348] = RarityType.Legendary,
            [400368] = RarityType.Epic, [400374] = RarityType.Epic, [400381] = RarityType.Legendary,
        };

        public bool IsTutorialChestRecipe(string chestRecipe) =>
            BattleTriggeringTutorial.Values
                .Any(chest => Tutorials.TutorialChestRecipe(chest.TutorialId) == chestRecipe);
    }
}
