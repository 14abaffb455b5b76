using System.Globalization;

namespace Ostrevan;

[BlobPack]
public class BattleData : IGameData
{
    public const int BASE_BATTLE_ID = 400000;
    public const int MAX_BASE_BATTLE_ID = 499999;

    public enum Type
    {
        Regular = 0,
        PvP = 1,
        PvPInterception = 2,
        Dungeon = 3,
        Single = 4,
        Skirmish = 5,
        Tutorial = 6,
        LiveEvent = 7,
        ChallengeSkirmish = 8,
        ChallengeDungeon = 9,
        Boss = 10,
        RuleSet = 11,
        Debug = 12,
        Count = 13,
    }

    /// <summary>Generated battles use -1.</summary>
    [BlobPack] public int Id;
    [BlobPack] public int[]? EnemyIds;
    [BlobPack] public int EnvironmentId;
    [BlobPack] public int BattleScore;

    /// <summary>The battle score by difficulty; it selects the levels of the enemies.</summary>
    [BlobPack] public int[]? BattleScores;
    [BlobPack] public int PlayerFacingLevel;

    /// <summary>An <see cref="EnemyDifficultyType"/>.</summary>
    [BlobPack] public int PlayerFacingDifficulty;
    [BlobPack] public bool Difficult;
    [BlobPack] public string? BattleLuaScript;
    [BlobPack] public Type BattleType;

    /// <summary>A character id, 0 for none.</summary>
    [BlobPack] public int MiniBossId;
    [BlobPack] public int BossId;
    [BlobPack] public string? ChestRecipe = "";
    [BlobPack] public bool CanPlayerRevive = true;

    /// <summary>What makes it so hard that some lose where the story comes to it, and learn by that. Wherever else it is fought, it is
    /// a copy without these.</summary>
    public BattleMod[] LessonModifiers = BattleMod.ARRAY_EMPTY;

    /// <summary>By enemy, so that whoever is announced as the boss is one where the story comes to it.</summary>
    public Dictionary<int, EnemyStrength> StoryStrengths = [];

    /// <summary>Makes all battles of a difficulty about as hard.</summary>
    public EnemyStrength? MatchedStrength;

    /// <summary>In place of it at a party's table, to which others come.</summary>
    public EnemyStrength? PartyStrength;

    public BattleData()
    {
    }

    public BattleData(BattleData otherData)
    {
        Id = otherData.Id;
        EnemyIds = [.. otherData.EnemyIds!];
        EnvironmentId = otherData.EnvironmentId;
        BattleScore = otherData.BattleScore;
        BattleScores = otherData.BattleScores?.ToArray();
        BattleLuaScript = otherData.BattleLuaScript;
        BattleType = otherData.BattleType;
        MiniBossId = otherData.MiniBossId;
        BossId = otherData.BossId;
        ChestRecipe = otherData.ChestRecipe;
        CanPlayerRevive = otherData.CanPlayerRevive;
        StoryStrengths = otherData.StoryStrengths;
        MatchedStrength = otherData.MatchedStrength;
    }

    /// <summary>As the story has it: where some are meant to lose, nobody is asked to pay for it.</summary>
    public BattleData CreateStoryBattle()
    {
        var battle = (BattleData)MemberwiseClone();
        battle.CanPlayerRevive &= LessonModifiers.Length == 0;
        return battle;
    }

    /// <summary>Its enemies are as strong as its difficulty says, and not as one place of the story needs them.</summary>
    public bool IsMatched { get; private init; }

    public bool IsDungeon => BattleType.IsDungeon();

    /// <summary>A dungeon that ends with either a mini-boss or a boss.</summary>
    public bool IsMiniDungeon =>
        BattleType == Type.Dungeon && CharacterData.IsInEnemyCharacterIdRange(MiniBossId)
            != CharacterData.IsInEnemyCharacterIdRange(BossId);

    /// <summary>As it is fought as often as one likes, at a difficulty that is chosen.</summary>
    /// <param name="partySize">0 for somebody who fights alone.</param>
    public BattleData Match(GearScoreData level, Type type, int partySize = 0) => new(this)
    {
        BattleType = type, PlayerFacingLevel = level.Level, IsMatched = true,
        MatchedStrength = partySize == 0 ? MatchedStrength : FindPartyStrength(level, type, partySize),
    };

    EnemyStrength FindPartyStrength(GearScoreData level, Type type, int partySize)
    {
        var growth = type.IsDungeon() ? level.DungeonPartyStrength : level.SkirmishPartyStrength;
        return (PartyStrength ?? new()).With(growth?.Repeat(MathF.Log2(partySize)));
    }

    public static bool IsInBattleIdRange(int id) => id >= BASE_BATTLE_ID && id < MAX_BASE_BATTLE_ID;

    public int GetId() => Id;

    public int GetLastEnemyId() => BossId > 0 ? BossId : EnemyIds![^1];

    public int GetMainEnemyId()
    {
        if (BossId > 0)
            return BossId;
        if (MiniBossId > 0)
            return MiniBossId;
        return EnemyIds?.Length > 0 ? EnemyIds[0] : -1;
    }

    public int[] GetAllEnemyIds() =>
        [.. EnemyIds ?? [], .. MiniBossId != 0 ? [MiniBossId] : Constants.EMPTY_ARRAY_INT,
            .. BossId != 0 ? [BossId] : Constants.EMPTY_ARRAY_INT];

    public int GetBattleScore(int difficulty) =>
        BattleScores?.Length > 0 ? BattleScores[Math.Clamp(difficulty, 0, BattleScores.Length - 1)] : BattleScore;

    public GearScoreData GetGearScore(int difficulty) =>
        GearScoreDataManager.GetDataByBattleScore(GetBattleScore(difficulty));

    public GearScoreData GetGearScoreDataForBattle(int difficultyLevel, int heroLevel) =>
        difficultyLevel < 0
            ? GearScoreDataManager.GetDataByBattleScore(GetBattleScore(0))
            : GearScoreDataManager.GetDataByDifficultyIndex(difficultyLevel, heroLevel);

    public GearScoreData GetGearScoreForLiveEvent(LiveEventData eventData, int difficulty, int battlesWon) =>
        GearScoreDataManager.BuildDataForLiveEventTier(eventData, difficulty, battlesWon);

    /// <summary>A status effect that a battle puts on one or both sides. The account stores it as text:
    /// effect, target and stack count between bars.</summary>
    [BlobPack]
    public struct BattleMod
    {
        public enum TargetType
        {
            None = -1,
            Player = 0,
            Enemy = 1,
            Both = 2,
        }

        public static readonly char SPLIT = '|';
        public static readonly BattleMod[] ARRAY_EMPTY = [];

        [BlobPack] public string? StatusEffectBaseId;
        [BlobPack] public TargetType Target;
        [BlobPack] public int StackCount;

        public BattleMod(string statusEffectBaseId, string target, int stackCount)
        {
            StatusEffectBaseId = statusEffectBaseId;
            Target = Enum.Parse<TargetType>(target);
            StackCount = stackCount;
        }

        /// <summary>Reads a stored modifier; without a stack count it counts once.</summary>
        public static BattleMod FromString(string modString)
        {
            var parts = modString.Split(SPLIT);
            if (parts.Length is not (2 or 3)) throw new FormatException("Unknown BattleMod string: " + modString);
            if (!Enum.TryParse(parts[1], out TargetType target) || !Enum.IsDefined(target))
                throw new FormatException("Invalid target type string: " + parts[1]);
            var stackCount = 1;
            if (parts.Length == 3 && !int.TryParse(parts[2], CultureInfo.InvariantCulture, out stackCount))
                throw new FormatException("Invalid int string: " + parts[2]);
            return new BattleMod
            {
                StatusEffectBaseId = parts[0], Target = target, StackCount = Math.Max(1, stackCount),
            };
        }

        public override readonly string ToString() => $"{ToStringMinimal()}{SPLIT}{StackCount}";

        public readonly string ToStringMinimal() => $"{StatusEffectBaseId}{SPLIT}{Target}";
    }
}
