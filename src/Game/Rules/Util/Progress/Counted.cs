using static Ostrevan.TaskData;

namespace Ostrevan;

/// <summary>Something that is done or reached, and counts on tasks. What stands here is all that a task can ask for.</summary>
/// <param name="type">Of the tasks that it counts on.</param>
/// <param name="conditions">Those that it can be tested for, in the order in which whoever counts it has the tests.</param>
public sealed class Counted(string type, params string[] conditions)
{
    public static readonly Counted
        Victory = new(TYPE_WIN_BATTLE,
            CONDITION_BATTLE_TYPE, CONDITION_FULL_LIFE, CONDITION_CO_OP, CONDITION_BATTLE_ID, CONDITION_SEASON_DAILY_BATTLE),
        Enemy = new(TYPE_KILL_ENEMIES, CONDITION_BATTLE_TYPE, CONDITION_ENEMY_TYPE),
        Gem = new(TYPE_DESTROY_GEMS, CONDITION_GEM_COLOR),
        Cast = new(TYPE_CAST_SPELL),
        Challenge = new(TYPE_COMPLETE_CHALLENGES),
        Hunt = new(TYPE_COMPLETE_HUNT),
        Quest = new(TYPE_COMPLETE_QUEST, CONDITION_QUEST_ID, CONDITION_QUEST_IDS),
        SeasonChapter = new(TYPE_COMPLETE_QUEST, CONDITION_QUEST_ID),
        Chest = new(TYPE_OPEN_CHESTS, CONDITION_MINIMUM_TIER),
        Resource = new(TYPE_EARN_RESOURCE, CONDITION_RESOURCE_TYPE),
        Purchase = new(TYPE_SHOP_PURCHASE, CONDITION_FREE_PRODUCT, CONDITION_PRODUCT_ID),
        Craft = new(TYPE_CRAFT),
        Evolution = new(TYPE_EVOLVE),
        Salvage = new(TYPE_SALVAGE, CONDITION_MINIMUM_RARITY),
        Level = new(TYPE_LEVEL, CONDITION_LEVEL_TYPE),
        Owned = new(TYPE_OWN, CONDITION_OWN_TYPE),
        OwnedSort = new(TYPE_OWN, CONDITION_OWN_TYPE, CONDITION_UNIQUE),
        OwnedOfLevel = new(TYPE_OWN, CONDITION_OWN_TYPE, CONDITION_OWN_MINIMUM_LEVEL),
        WornSet = new(TYPE_EQUIP_ITEM, CONDITION_EQUIP_TYPE),
        Follower = new(TYPE_UNLOCK_FOLLOWERS),
        Kingdom = new(TYPE_JOIN_KINGDOM);

    public bool CanFulfil(TaskData task) => task.Type == type && task.Conditions?.Keys.All(conditions.Contains) != false;

    /// <summary>Whatever a player's tasks ask for: the one that asks for the last condition may come much later.</summary>
    /// <exception cref="ArgumentException">A condition has no test, or a test no condition.</exception>
    internal void Check(Predicate<ConditionPair>[] tests)
    {
        if (tests.Length != conditions.Length)
            throw new ArgumentException($"{type} has {conditions.Length} conditions, but {tests.Length} tests.", nameof(tests));
    }

    /// <param name="tests">One for each condition.</param>
    internal bool Fulfils(TaskData task, Predicate<ConditionPair>[] tests) =>
        CanFulfil(task) && task.Conditions?.All(condition => tests[Array.IndexOf(conditions, condition.Key)](condition.Value)) != false;
}
