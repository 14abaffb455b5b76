namespace Ostrevan;

internal static partial class ResourceCatalogue
{
    static readonly ResourceTypeRow[] Account =
    [
        new("AdventureProgress", typeof(AdventureProgressResource), "AdventureProgresses")
        {
            Ints = """
                Active ActiveDifficulty AdventureCurrency0 AdventureCurrency1 AdventureCurrency2 AdventureId
                ChapterHighestUnlocked Completed CompletedNodes0 CompletedNodes1 CurrentNodeId CurrentStepIndex
                Difficulty RemainingLife
                """,
            StringArrays = "Modifiers ModifiersPermanent",
            Children = "AdventureNodeStepProgressMerchant",
        },
        new("AdventureEventProgress", typeof(AdventureEventProgressResource), "AdventureEventProgresses")
        {
            Ints = """
                Active ActiveDifficulty AdventureCurrency0 AdventureCurrency1 AdventureCurrency2 AdventureId
                ChapterHighestUnlocked CollectedFlags0 Completed CompletedNodes0 CompletedNodes1 CurrentNodeId
                CurrentStepIndex Difficulty Energy EnergyMax EventId RemainingLife RewardCollected UnlimitedEnergy
                """,
            Longs = "ActiveHeroId EndDate",
            StringArrays = "Modifiers ModifiersPermanent",
            Children = "AdventureNodeStepProgressMerchant",
        },
        new("AdventureSeasonProgress", typeof(AdventureSeasonProgressResource), "AdventureSeasonProgresses")
        {
            Ints = """
                Active ActiveDifficulty AdventureCurrency0 AdventureCurrency1 AdventureCurrency2 AdventureId
                ChapterHighestUnlocked Completed CompletedNodes0 CompletedNodes1 CurrentNodeId CurrentStepIndex
                Difficulty RemainingLife RewardedNodes0 RewardedNodes1
                """,
            StringArrays = "Modifiers ModifiersPermanent",
            Children = "AdventureNodeStepProgressMerchant",
        },
        new("AdventureNodeStepProgressMerchant", typeof(AdventureNodeStepProgressResourceMerchant))
        {
            Ints = "NodeId StepIndex",
            IntArrays = "PurchaseCount",
        },
        new("BattlePass", typeof(BattlePassResource), "BattlePasses")
        {
            Ints = """
                BattlePassType CollectedDailyRewards CollectedFlags CollectedFlags0 CollectedFlags1
                CollectedFlagsDoubled0 CollectedFlagsDoubled1 CollectedFlagsPremium CollectedFlagsPremium0
                CollectedFlagsPremium1 CollectedFlagsPremiumDoubled0 CollectedFlagsPremiumDoubled1 Horns Level
                """,
            Longs = "Date",
        },
        new("BlockedMember", typeof(BlockedMemberResource))
        {
            Longs = "Date MemberId",
            Strings = "BlockedMemberName",
        },
        new("PlatformBlockedMember", typeof(PlatformBlockedMemberResource))
        {
            Ints = "Platform",
            Longs = "MemberId",
        },
        new("PlatformBlockedByMember", typeof(PlatformBlockedByMemberResource))
        {
            Ints = "Platform",
            Longs = "MemberId",
        },
        new("Hero", typeof(HeroResource), "Heroes")
        {
            Ints = """
                Active CharacterId EnemiesDefeated0 EnemiesDefeated1 EnemiesDefeated2 EnemiesDefeated3
                EnemiesDefeated4 FavouriteBattleMode HuntRand0 HuntRand1 Level SkinId SkirmishDifficulty
                SkirmishMaxDifficulty SkirmishRand
                """,
            Longs = "Experience",
            Strings = "Name",
            Children = "Dungeon HuntProgress Loadout NpcStanding QuestProgress SideQuestProgress SingleBattle",
            References = "ActiveLoadoutId",
        },
        new("HuntProgress", typeof(HuntProgressResource), "HuntProgresses")
        {
            Ints = "Difficulty HuntId Level PartIndex",
        },
        new("HotFix", typeof(HotFixResource), "HotFixes")
        {
            Strings = "HotFixId",
        },
        new("DailyBattle", typeof(DailyBattleResource))
        {
            Table = "ov_resource_dailybattle",
            Ints = """
                BattleId BattleType ChapterId DailyBattleId DailyBattleSlotIndex DailyBattleState Level RewardAmount
                RewardHash
                """,
        },
        new("DailyDeal", typeof(DailyDealResource))
        {
            Table = "ov_resource_dailydeal",
            Ints = "CostAmount DailyDealId DailyDealIndex IsVip RewardAmount",
            Strings = "CostResource RewardResource RewardType",
        },
        new("Dungeon", typeof(DungeonResource))
        {
            Ints = "Difficulty DifficultyHighestCompleted DungeonChapterId IsEmpowered UnlockedDifficulty",
        },
        new("TitleMasterOfArms", typeof(KingdomTitleResource))
        {
            Longs = "MemberId",
        },
        new("TitleMasterOfCoin", typeof(KingdomTitleResource))
        {
            Longs = "MemberId",
        },
        new("TitleMasterOfCrests", typeof(KingdomTitleResource))
        {
            Longs = "MemberId",
        },
        new("Timer", typeof(TimerResource))
        {
            Single = true,
            Longs = "EndDate StartDate",
        },
        new("Portrait", typeof(PortraitResource))
        {
            Ints = "PortraitId",
        },
        new("Loadout", typeof(LoadoutResource))
        {
            Ints = "SlotIndex",
            Longs = "Date",
            Strings = "Name",
            References = """
                EquipSlotTypeArtefact1 EquipSlotTypeArtefact2 EquipSlotTypeArtefact3 EquipSlotTypeBelt
                EquipSlotTypeBoots EquipSlotTypeChestpiece EquipSlotTypeGloves EquipSlotTypeHelm EquipSlotTypeNecklace
                EquipSlotTypePants EquipSlotTypeRing1 EquipSlotTypeRing2 EquipSlotTypeShield
                EquipSlotTypeShoulderplates EquipSlotTypeWeapon EquippedMinion0 EquippedMinion1 Spell0 Spell1 Spell2
                Spell3 SpellUltimate
                """,
        },
        new("ShopProduct", typeof(ShopProductResource))
        {
            Ints = "PurchaseCount RequiresAttention",
            Longs = "PurchaseDate ShopOfferEndDate ShopOfferStartDate",
            Strings = "ProductGuid ShopOfferId",
        },
        new("ShopProductChoice", typeof(ShopProductChoiceResource))
        {
            Ints = "OfferId",
            Longs = "PurchaseDate",
            Strings = "Platform ProductGuid ResourceChanges",
        },
        new("Offer", typeof(OfferResource))
        {
            Ints = """
                DisplaysRemaining DisplaysTotal OfferId PopupInterval Priority RemainingPurchases StartPopupDelayTime
                Value
                """,
            Longs = "CollectableResourceId EndDate NextDisplayDate StartDate",
            Strings = """
                BackgroundAddress BonusResourceChanges DisplayCharacterAddress LocalizationCode ProductGuid
                ResourceChanges RestrictedPlatforms
                """,
        },
        new("SingleBattle", typeof(SingleBattleResource))
        {
            Ints = "BattleIndex EnemyId EnvironmentId Level",
        },
        new("Spell", typeof(SpellResource))
        {
            Table = "ov_resource_spell",
            Ints = "CurrentRarity Flags FoundLevel GivenFrom GivenRarities GivenTo Level SpellId",
        },
        new("Minion", typeof(MinionResource))
        {
            Ints = "CurrentRarity Flags FoundLevel Level MinionId",
            Children = "Timer",
        },
        new("Item", typeof(ItemResource))
        {
            Table = "ov_resource_item",
            Ints = "CurrentRarity DrawnElement Element Flags FoundLevel ItemId Level",
            Strings =
                "AbilityLuaAddress Attribute0 Attribute1 Attribute2 Attribute3"
                + " DrawnAttribute0 DrawnAttribute1 DrawnAttribute2 DrawnAttribute3",
        },
        new("ChestRegular", typeof(ChestResource))
        {
            Ints = "ChestType DungeonChapterId Flags Level MarkId Tier",
            Strings = "RecipeName",
        },
        new("MinionMission", typeof(MinionMissionResource))
        {
            Ints = "Rarity Status",
            IntArrays = "RequiredElements RequiredStats",
            Longs = "Date",
            LongArrays = "MinionResourceIds",
            Strings = "BonusReward Name Reward",
            Children = "Timer",
        },
        new("Mission", typeof(MissionResource))
        {
            Ints = "Level Tier",
            Children = "Timer",
            References = "ChestResourceId MinionResourceId",
        },
        new("QuestProgress", typeof(QuestProgressResource), "QuestProgresses")
        {
            Table = "ov_resource_quest_progress",
            Ints = "ProgressFlags QuestId",
            Strings = "FollowerId",
        },
        new("SideQuestProgress", typeof(QuestProgressResource), "SideQuestProgresses")
        {
            Ints = "ProgressFlags QuestId",
            Strings = "FollowerId",
        },
        new("SeasonQuestProgress", typeof(QuestProgressResource), "SeasonQuestProgresses")
        {
            Ints = """
                ChapterHighestUnlocked Difficulty DifficultyHighestUnlocked ProgressFlags
                ProgressFlagsHighestCompleted QuestId SeasonId
                """,
            Strings = "FollowerId",
        },
        new("ProfessionQuestProgress", typeof(ProfessionQuestProgressResource), "ProfessionQuestProgresses")
        {
            Ints = "Profession",
            Children = "QuestProgress",
        },
        new("MerchantVaultProgress", typeof(MerchantVaultProgressResource), "MerchantVaultProgresses")
        {
            Ints = "Capacity Count",
            Strings = "RewardType",
            Children = "Timer",
        },
        new("NpcStanding", typeof(NpcStandingResource))
        {
            Ints = "Value",
            Strings = "Name",
        },
        new("Mail", typeof(MailResource))
        {
            Table = "ov_resource_mail",
            Ints = "InviteType MailType",
            Longs = "CollectDate Date EndDate GlobalMailId InviteId MemberId",
            Strings = "Body BodyValues GlobalId OpenButtonText ResourceChanges Sender Title TitleValues",
            StringArrays = "BodyValuesArray",
        },
        new("Task", typeof(TaskResource))
        {
            Table = "ov_resource_task",
            Ints = "Count ProgressFlags",
            Strings = "Context TaskId",
        },
        new("TaskIdGroup", typeof(TaskIdGroupResource))
        {
            Ints = "Count",
            Strings = "Context TaskId0 TaskId1 TaskId2 TaskId3",
        },
        new("GoalsBonusStats", typeof(BonusStatsResource))
        {
            Single = true,
            Ints = "CoinBonus Masteries Power Speed Vitality",
        },
    ];
}
