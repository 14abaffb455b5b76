namespace Ostrevan;

internal static partial class ResourceCatalogue
{
    static readonly ResourceTypeRow[] Citadel =
    [
        new("Seneschal", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level",
            Strings = "ResourceChanges",
            Children = "Timer",
        },
        new("Armorer", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level",
            Strings = "ResourceChanges",
            Children = "Timer",
        },
        new("Guard", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level TimesCraftedGearSlots TimesCraftedMinionSlots TimesCraftedSpellSlots",
        },
        new("Farmer", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level",
            Longs = "CollectDate",
            Children = "Timer",
        },
        new("Miner", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level",
            Longs = "CollectDate",
            Children = "Timer",
        },
        new("Dragon", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level",
        },
        new("Bard", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level",
        },
        new("Artisan", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level",
            Strings = "ResourceChanges",
            Children = "Timer",
        },
        new("Mage", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level",
            Children = "Timer",
        },
        new("Weaponsmith", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level",
            Strings = "ResourceChanges",
            Children = "Timer",
        },
        new("Locksmith", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level",
            Children = "Timer",
        },
        new("Stablemaster", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level",
            Children = "Timer",
        },
        new("Runesmith", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level",
            Children = "Timer",
        },
        new("Merchant", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level",
            Longs = "CollectDate",
            Children = "Timer",
        },
        new("Hunter", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level",
            Strings = "ResourceChanges",
            Children = "Timer",
        },
        new("Fae", typeof(BuildingResource))
        {
            Single = true,
            Ints = "CurrentRarity Flags Level",
            Strings = "ResourceChanges",
            Children = "Timer",
        },
        new("Citadel", typeof(BuildingResource))
        {
            Single = true,
            Ints = """
                CurrentRarity DarkSkill0 DarkSkill1 DarkSkill2 DefenseSkill0 DefenseSkill1 DefenseSkill2 FireSkill0
                FireSkill1 FireSkill2 Flags IceSkill0 IceSkill1 IceSkill2 Level LightSkill0 LightSkill1 LightSkill2
                OffenseSkill0 OffenseSkill1 OffenseSkill2 PoisonSkill0 PoisonSkill1 PoisonSkill2
                """,
            Longs = "Experience",
        },
    ];
}
