namespace Ostrevan;

public enum AccountFlag
{
    None = 0,
    FirstPurchase = 1,
    LoadToAnchorBase = 2,
    SocialTabUnlocked = 3,
    BattlesUnlocked = 4,
    VersusUnlocked = 5,
    OpenTourneyUnlocked = 6,
    VersusBattleFought = 7,
    TourneyEntered = 8,
    AllowShopNotifications = 9,
    SkipRateUsConversation = 10,
    AllowBountyNotifications = 11,
    LiveEventsUnlocked = 12,
    StarterPackAUnlocked = 13,
    StarterPackBUnlocked = 14,
    CanReceiveGlobalMail = 15,
    RestrictedTourneyUnlocked = 16,
    AllowNewsAndMailNotifications = 17,
    BattleSpeedUpUnlocked = 18,
    IsDeveloper = 19,
    QuestPassUnlocked = 20,
    DisplayChestVault = 21,
    DisplayNavigationBar = 22,
    SeasonsUnlocked = 23,
    HuntsUnlocked = 24,
    FirstCrownPurchase = 25,
    AutoPlayUnlocked = 26,
    AdventureEventsUnlocked = 27,
    IsQualityAssurance = 28,
    DailyLoginRewardSeen = 29,
    DailyHolidayGiveawaySeen = 30,
    DailyLoginRewardsUnlocked = 31,
    MerchantVaultUnlocked = 32,
}

public enum TrackingEvents
{
    first_purchase = 0,
    revenue = 1,
    character_created = 2,
    day1 = 3,
    day2 = 4,
    completed_chapter1 = 5,
    first_follower_upgrade = 6,
    Count = 7,
}

public enum GameNotificationContext
{
    None = 0,
    EnemyDefeated = 1,
    HeroLevelUp = 2,
    ResourceReward = 3,
}

public enum GameplayType
{
    Timer = 0,
    ActionPoints = 1,
    Count = 2,
}

public enum PhobiaType
{
    None = -1,
    Arachnophobia = 0,
    Count = 1,
}

/// <summary>Numbers of bits in the account's flags, not masks.</summary>
public enum PhobiaTypeFlag
{
    None = 0,
    Arachnophobia = 1,
}

public enum ResourceCapType
{
    Chest = 0,
    Coin = 1,
    Food = 2,
    GearType = 3,
    Ore = 4,
    Minion = 5,
    Spell = 6,
    TourneyTokens = 7,
    Gem = 8,
    VaultCapacityGearType = 9,
    VaultCapacitySpell = 10,
    VaultCapacityMinion = 11,
    Count = 12,
}

public enum RarityDropCapType
{
    Minion = 0,
    Spell = 1,
    Count = 2,
}

public enum CitadelSkillGroup
{
    OffenseSkill = 0,
    DefenseSkill = 1,
    IceSkill = 2,
    PoisonSkill = 3,
    FireSkill = 4,
    LightSkill = 5,
    DarkSkill = 6,
    Count = 7,
}
