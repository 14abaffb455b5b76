/*
 * Views a hero's single battle, draws new ones and turns a stored one into battle data. The first
 * CreateResource makes the random choices and hands them to the second, which writes the fields.
 * OnAdd and OnRemove keep the hero's SingleBattles list, with BattleIndex as the slot number.
 */
using System.Numerics;

namespace Ostrevan;

/// <summary>A battle of one hero against an enemy defeated before.</summary>
public class SingleBattleResource : WrappedResource
{
    public const int EnvironmentIdMin = 1;

    /// <summary>The first id beyond the environments.</summary>
    public const int EnvironmentIdMax = 6;

    /// <summary>How far the enemy's level may be from the hero's.</summary>
    const int LevelSpread = 5;

    public int BattleIndex => GetInt(NameHash.BattleIndex);
    public int EnemyId => GetInt(NameHash.EnemyId);
    public int EnvironmentId => GetInt(NameHash.EnvironmentId);
    public int Level => GetInt(NameHash.Level);

    /// <summary>
    /// Environment 2 and any unlisted id fall to Forest.
    /// </summary>
    public static string EnvironmentIdToLitterFileBase(int environmentId) => environmentId switch
    {
        1 => "Dungeon",
        3 => "Snow",
        4 => "Ruins",
        5 => "Desert",
        _ => "Forest",
    };

    public string GetLitterName() => EnvironmentIdToLitterFileBase(EnvironmentId);

    /// <summary>Where the battle's marker stands.</summary>
    public Vector3 GetLocation() => BattleIndex switch
    {
        0 => new Vector3(127.0f, 0, -103.0f),
        1 => new Vector3(-85.2f, 0, 99.0f),
        2 => new Vector3(-24.45f, 0, -21.5f),
        _ => Vector3.Zero,
    };

    /// <summary>Draws the enemy, the environment and the enemy's level.</summary>
    /// <param name="levelOverride">From 1 on, the level that counts instead of the hero's.</param>
    public static ResourceChange CreateResource(
        int battleIndex, HeroResource hero, RNGoddess serverRNG, int levelOverride)
    {
        var level = levelOverride >= 1 ? levelOverride : hero.Level;
        // With no defeated enemy the draw gives 0, so the enemy is the base id itself. The three
        // draws share one generator, so changing their order changes the results for a given state
        // of it.
        var enemyId = CharacterData.BASE_ENEMY_CHARACTER_ID + hero.DefeatedEnemyFlags.GetRandomSetValue(serverRNG);
        var environmentId = serverRNG.Range(EnvironmentIdMin, EnvironmentIdMax);
        // For level 3 the draw runs from -2 to 8, and the results -2 to 0 are raised to 1.
        var enemyLevel = Math.Max(1, serverRNG.RangeInclusive(level - LevelSpread, level + LevelSpread));
        return CreateResource(battleIndex, enemyId, enemyLevel, environmentId, hero);
    }

    public static ResourceChange CreateResource(
        int battleIndex, int enemyid, int enemyLevel, int environmentId, HeroResource hero)
    {
        ResourceChange[] fields =
        [
            new ChangeIntSet("BattleIndex", battleIndex),
            new ChangeIntSet("EnemyId", enemyid),
            new ChangeIntSet("EnvironmentId", environmentId),
            new ChangeIntSet("Level", enemyLevel),
        ];
        // A slot in use gets the new values under its present resource id, so the hero keeps one
        // battle per index.
        return hero.GetSingleBattle(battleIndex) is { } current
            ? new ChangeNavigate(current.ResourceId, fields)
            : new ChangeObjectAdd("SingleBattle", fields);
    }

    /// <summary>
    /// The slot index serves as the battle id, and the enemy's level as the battle score.
    /// </summary>
    public BattleData CreateBattleData() => new()
    {
        Id = BattleIndex,
        EnemyIds = [EnemyId],
        EnvironmentId = EnvironmentId,
        BattleScore = Level,
        BattleLuaScript = "Game/BattleGameSeasonOne.lua",
        BattleType = BattleData.Type.Single,
        ChestRecipe = "genericchest",
    };

    public override void OnAdd(WrappedResource? parentResource)
    {
        if (parentResource is not HeroResource hero)
            throw new InvalidOperationException("Hero does not exist!");
        // Both checks run before the list is touched, so a rejected battle leaves it unchanged.
        if (BattleIndex is < 0 or >= Constants.MaxSingleBattleSlots)
            throw new InvalidOperationException("Invalid battle index!");
        hero.SingleBattles.Add(this);
    }

    /// <summary>
    /// Unlike OnAdd, this does nothing when the parent is not a hero.
    /// </summary>
    public override void OnRemove(WrappedResource? parentResource) =>
        (parentResource as HeroResource)?.SingleBattles.Remove(this);
}
