using Newtonsoft.Json;

namespace Ostrevan;

public sealed partial class GameVariables
{
    public int MaxHeroLevel { get; private set; } = 50;
    public long MaxHeroExperience => GetTotalHeroXPToLevel(MaxHeroLevel);
    public int MaxEnemyLevel { get; private set; } = 100;

    public ProfessionType[] CreateHeroRandomStartProfessions { get; private set; } =
        [ProfessionType.Assassin, ProfessionType.Paladin, ProfessionType.Berserker, ProfessionType.Necromancer];

    [JsonIgnore]
    public int[] SpellSlotUnlockLevel { get; private set; } = [0, 0, 4, 5, 0];

    public PartyVariables Party { get; private set; } = new();
    public LiveEventVariables LiveEvent { get; private set; } = new();
    public MaterialFinderVariables MaterialFinder { get; private set; } = new();

    /// <summary>The experience of the step that leads to the level.</summary>
    public long HeroXPtoLevel(int level) => 30 * level;

    public long GetTotalHeroXPToLevel(int level) => (level - 1) * (15 * level + 30);

    /// <summary>A total that just reaches a level still counts for the one below, so nobody outside may ask: the level
    /// of a hero is that of <see cref="ProgressionUtility"/>.</summary>
    internal int GetLevelFromHeroXP(long experience)
    {
        var level = 1;
        while (GetTotalHeroXPToLevel(level + 1) < experience && HasHigherTotal(level + 1)) level++;
        return level;
    }

    /// <summary>The experience of the step that leads to the level.</summary>
    public long CitadelXPtoLevel(int level) => (long)Math.Round(1060 * Math.Pow(1.02, level));

    public long GetTotalCitadelXPToLevel(int level)
    {
        var total = 0L;
        for (var step = 1; step <= level; step++) total += CitadelXPtoLevel(step);
        return total;
    }

    public int GetLevelFromCitadelXP(long experience)
    {
        var level = 0;
        for (var rest = experience; rest >= CitadelXPtoLevel(level + 1); level++) rest -= CitadelXPtoLevel(level + 1);
        return level;
    }

    /// <summary>Whether a spell slot opens at exactly this level.</summary>
    public bool IsSpellSlotUnlockedAtLevel(int level) => IsSpellSlotUnlockedAtLevel(level, out _);

    public bool IsSpellSlotUnlockedAtLevel(int level, out int slot)
    {
        slot = Array.IndexOf(SpellSlotUnlockLevel, level);
        return slot >= 0;
    }

    public bool IsSpellSlotIndexUnlockedAtOrAboveLevel(int slot, int level) =>
        slot >= 0 && slot < SpellSlotUnlockLevel.Length && level >= SpellSlotUnlockLevel[slot];

    // The totals are 32-bit numbers and wrap round at about level 12,000.
    bool HasHigherTotal(int level) => GetTotalHeroXPToLevel(level) > GetTotalHeroXPToLevel(level - 1);
}
