namespace Ostrevan;

public sealed partial class GameVariables
{
    public int CitadelLevelAdjustment { get; private set; } = 49;

    /// <summary>What one point gives, by <see cref="CitadelSkillGroup"/> and skill.</summary>
    public CitadelSkillData[][] CitadelStatBonusesPerSkillPoint =
    [
        [
            Skill(new() { Power = 2 }),
            CappedSkill(new() { StartMana = [1, 1, 1, 1, 1, 1, 1] }),
            CappedSkill(new() { DamageBoost = 0.2f }),
        ],
        [
            Skill(new() { Vitality = 2 }),
            CappedSkill(new() { Armor = 5 }),
            CappedSkill(new() { Resistance = 5 }),
        ],
        [
            Skill(new() { Masteries = [2, 0, 0, 0, 0] }),
            CappedSkill(new() { Block = 1 }),
            CappedSkill(new() { LifeBonus = 0.2f }),
        ],
        [
            Skill(new() { Masteries = [0, 2, 0, 0, 0] }),
            CappedSkill(new() { CriticalHitChance = 0.1f }),
            CappedSkill(new() { CriticalHitDamage = 1 }),
        ],
        [
            Skill(new() { Masteries = [0, 0, 2, 0, 0] }),
            CappedSkill(new() { EliteDamageBonus = 0.2f }),
            CappedSkill(new() { EliteDamageProtection = 0.2f }),
        ],
        [
            Skill(new() { Masteries = [0, 0, 0, 2, 0] }),
            CappedSkill(new() { HealingBoost = 0.2f }),
            CappedSkill(new() { CoinBonus = 0.2f }),
        ],
        [
            Skill(new() { Masteries = [0, 0, 0, 0, 2] }),
            CappedSkill(new() { MeleeDamageProtection = 0.2f }),
            CappedSkill(new() { MissileDamageProtection = 0.2f }),
        ],
    ];

    public long CitadelResetTimeIncrement { get; private set; } = long.MaxValue;

    public ResourceRecipe CitadelResetRecipe { get; private set; } =
        new("citadelresetlevel", null, [new ChangeIntRemove("Gem", -300)]);

    public static int GetCitadelRarityByLevelIndex(int citadelLevel) =>
        Math.Max(0, Array.FindLastIndex(Inst.CitadelRarityLevel, level => level <= citadelLevel));

    static CitadelSkillData Skill(CharacterStats stats) => new() { Stats = stats };

    static CitadelSkillData CappedSkill(CharacterStats stats) => new() { SkillCap = 50, Stats = stats };
}
