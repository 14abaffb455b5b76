namespace Ostrevan;

public enum RateUsTrigger
{
    None = 0,
    StoryProgress = 1,
    EquipWeapon = 2,
    HeroLevel = 3,
    CitadelLevel = 4,
}

/// <summary>A moment at which the player is asked to rate the game.</summary>
public class RateUsData
{
    public RateUsTrigger Trigger;
    public bool LateGameTrigger;
    public int QuestId;
    public int PartIndex = -1;
    public RarityType WeaponRarity;
    public int Level = -1;

    RateUsData()
    {
    }

    public static RateUsData CreateNullTrigger() => new();

    public static RateUsData CreateStoryTrigger(int questId, int partIndex, bool lateGameTrigger) =>
        new()
        {
            Trigger = RateUsTrigger.StoryProgress,
            QuestId = questId,
            PartIndex = partIndex,
            LateGameTrigger = lateGameTrigger,
        };

    public static RateUsData CreateEquipWeaponTrigger(RarityType rarity, bool lateGameTrigger) =>
        new() { Trigger = RateUsTrigger.EquipWeapon, WeaponRarity = rarity, LateGameTrigger = lateGameTrigger };

    public static RateUsData CreateHeroLevelTrigger(int heroLevel, bool lateGameTrigger) =>
        new() { Trigger = RateUsTrigger.HeroLevel, Level = heroLevel, LateGameTrigger = lateGameTrigger };

    public static RateUsData CreateCitadelLevelTrigger(int citadelLevel, bool lateGameTrigger) =>
        new() { Trigger = RateUsTrigger.CitadelLevel, Level = citadelLevel, LateGameTrigger = lateGameTrigger };

    /// <summary>For levels, the numbers are the level before and after; for a weapon, its rarity;
    /// for the story, the quest and the part.</summary>
    public bool CheckTrigger(RateUsTrigger trigger, int int0, int int1) =>
        trigger == Trigger && trigger switch
        {
            RateUsTrigger.HeroLevel or RateUsTrigger.CitadelLevel => int0 < Level && Level <= int1,
            RateUsTrigger.EquipWeapon => (int)WeaponRarity <= int0,
            RateUsTrigger.StoryProgress => int0 == QuestId && int1 == PartIndex,
            _ => false,
        };

    /// <summary>For logs and statistics.</summary>
    public string GetRatingTriggerString() => Trigger switch
    {
        RateUsTrigger.StoryProgress => $"Ch: {QuestId} Pt: {PartIndex}",
        RateUsTrigger.EquipWeapon => $"Equip Weapon: {WeaponRarity}",
        RateUsTrigger.HeroLevel => $"Hero Lvl: {Level}",
        RateUsTrigger.CitadelLevel => $"Citadel Lvl: {Level}",
        _ => throw new InvalidOperationException("Unhandled rating trigger"),
    };
}
