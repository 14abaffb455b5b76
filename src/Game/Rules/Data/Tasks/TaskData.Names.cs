namespace Ostrevan;

public partial class TaskData
{
    /// <summary>Splits the parts of a task id.</summary>
    public const string LinearTaskIdSplitter = "_";

    public const string REQUIREMENT_LEVEL = "Level";
    public const string REQUIREMENT_TASK_ID = "CompletedTaskId";

    public const string CONTEXT_GOALS_HEROES = "Goals_Heroes";
    public const string CONTEXT_GOALS_COLLECTION = "Goals_Collection";
    public const string CONTEXT_GOALS_BATTLE = "Goals_Battle";
    public const string CONTEXT_GOALS_PROGRESS = "Goals_Progress";

    public const string TYPE_WIN_BATTLE = "WinBattle";
    public const string TYPE_COMPLETE_QUEST = "CompleteQuest";
    public const string TYPE_COMPLETE_ADVENTURE_NODE = "CompleteAdventureNode";
    public const string TYPE_UNLOCK_FOLLOWERS = "UnlockFollowers";
    public const string TYPE_LEVEL = "Level";
    public const string TYPE_EVOLVE = "Evolve";
    public const string TYPE_OWN = "Own";
    public const string TYPE_EARN_RESOURCE = "EarnResource";
    public const string TYPE_KILL_ENEMIES = "KillEnemies";
    public const string TYPE_OPEN_CHESTS = "OpenChests";
    public const string TYPE_DESTROY_GEMS = "DestroyGems";
    public const string TYPE_CAST_SPELL = "CastSpell";
    public const string TYPE_TOURNEYS = "Tourneys";
    public const string TYPE_TOURNEY_BATTLE = "TourneyBattle";
    public const string TYPE_CRAFT = "Craft";
    public const string TYPE_SALVAGE = "Salvage";
    public const string TYPE_USE_ALTAR = "UseAltar";
    public const string TYPE_COMPLETE_CHALLENGES = "CompleteChallenges";
    public const string TYPE_EVENT_WIN_STREAK = "EventWinStreak";
    public const string TYPE_SHOP_PURCHASE = "ShopPurchase";
    public const string TYPE_JOIN_KINGDOM = "JoinKingdom";
    public const string TYPE_EQUIP_ITEM = "EquipItem";
    public const string TYPE_JOIN_TOURNEY = "JoinTourney";
    public const string TYPE_COMPLETE_HUNT = "CompleteHunt";

    public const string CONDITION_BATTLE_TYPE = "BattleType";
    public const string CONDITION_HERO_CLASS = "HeroClass";
    public const string CONDITION_WEAPON_TYPE = "WeaponType";
    public const string CONDITION_ENEMY_TYPE = "EnemyType";
    public const string CONDITION_ENEMY_TYPE_COUNT = "EnemyTypeCount";
    public const string CONDITION_CO_OP = "CoOp";
    public const string CONDITION_FULL_LIFE = "FullLife";
    public const string CONDITION_ELEMENT_GEAR = "ElementGear";
    public const string CONDITION_ELEMENT_GEAR_COUNT = "ElementGearCount";
    public const string CONDITION_ENEMY_TYPE_LEVEL = "EnemyTypeLevel";
    public const string CONDITION_ENEMY_TYPE_TURNS = "EnemyTypeTurns";
    public const string CONDITION_ENEMY_ELEMENT = "EnemyElement";
    public const string CONDITION_DUNGEON_DIFFICULTY = "DungeonDifficulty";
    public const string CONDITION_DIFFICULTY = "Difficulty";
    public const string CONDITION_BATTLE_ID = "BattleId";
    public const string CONDITION_DAILY_CHALLENGE = "DailyChallenge";
    public const string CONDITION_SEASON_DAILY_BATTLE = "SeasonDailyBattle";
    public const string CONDITION_LEVEL = "Level";
    public const string CONDITION_ADVENTURE_ID = "AdventureId";
    public const string CONDITION_ADVENTURE_NODE_ID = "AdventureNodeId";
    public const string CONDITION_ADVENTURE_NODE_STEP_INDEX = "AdventureNodeStepIndex";
    public const string CONDITION_QUEST_ID = "QuestId";
    public const string CONDITION_QUEST_IDS = "QuestIds";
    public const string CONDITION_FOLLOWER_ROLE = "FollowerRole";
    public const string CONDITION_EVOLVE_TYPE = "EvolveType";
    public const string CONDITION_LEVEL_TYPE = "LevelType";
    public const string CONDITION_OWN_TYPE = "OwnType";
    public const string CONDITION_OWN_SUB_TYPE = "OwnSubType";
    public const string CONDITION_OWN_MINIMUM_LEVEL = "OwnMinimumLevel";
    public const string CONDITION_UNIQUE = "Unique";
    public const string CONDITION_MINIMUM_LEVEL = "MinimumLevel";
    public const string CONDITION_MINIMUM_RARITY = "MinimumRarity";
    public const string CONDITION_MINIMUM_TIER = "MinimumTier";
    public const string CONDITION_RESOURCE_TYPE = "ResourceType";
    public const string CONDITION_MINION_MISSION = "MinionMission";
    public const string CONDITION_EVENT_REWARD = "EventReward";
    public const string CONDITION_GEM_COLOR = "GemColor";
    public const string CONDITION_MANA_SOURCE = "ManaSource";
    public const string CONDITION_MANA_SOURCE_MULTIPLE = "ManaSourceMultiple";
    public const string CONDITION_SPELL_ID = "SpellId";
    public const string CONDITION_TOURNEY_PERFECT_RUN = "TourneyPerfectRun";
    public const string CONDITION_TOURNEY_LEADERBOARD_RANK = "TourneyLeaderboardRank";
    public const string CONDITION_TOURNEY_TYPE = "TourneyType";
    public const string CONDITION_TOURNEY_LEAGUE = "TourneyLeague";
    public const string CONDITION_UNLOCK_TOURNEY_LEAGUE = "UnlockTourneyLeague";
    public const string CONDITION_TOURNEY_REWARD_TIER = "TourneyRewardTier";
    public const string CONDITION_ALTAR_TYPE = "AltarType";
    public const string CONDITION_IN_ONE_DAY = "InOneDay";
    public const string CONDITION_FREE_PRODUCT = "FreeProduct";
    public const string CONDITION_PRODUCT_ID = "ProductId";
    public const string CONDITION_PRODUCT_IDS = "ProductIds";
    public const string CONDITION_EQUIP_TYPE = "EquipType";

    public const string CONDITION_TYPE_HERO = "Hero";
    public const string CONDITION_TYPE_FOLLOWER = "Follower";
    public const string CONDITION_TYPE_CITADEL = "Citadel";
    public const string CONDITION_TYPE_COLLECTABLE = "Collectable";
    public const string CONDITION_TYPE_HEROORCITADEL = "HeroOrCitadel";
}
