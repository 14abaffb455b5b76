namespace Ostrevan;

public static partial class Constants
{
    public static class Followers
    {
        public const string RecipeCategory = "Follower";

        public const string Armorer = "Armorer";
        public const string Artisan = "Artisan";
        public const string Bard = "Bard";
        public const string Citadel = "Citadel";
        public const string Dragon = "Dragon";
        public const string Farmer = "Farmer";
        public const string Guard = "Guard";
        public const string Hunter = "Hunter";
        public const string Locksmith = "Locksmith";
        public const string Mage = "Mage";
        public const string Merchant = "Merchant";
        public const string Miner = "Miner";
        public const string Runesmith = "Runesmith";
        public const string Seneschal = "Seneschal";
        public const string Stablemaster = "Stablemaster";
        public const string Weaponsmith = "Weaponsmith";
        public const string Fae = "Fae";

        public static readonly int ArmorerHash = ResourceCache.TypeHash[Armorer];
        public static readonly int CitadelHash = ResourceCache.TypeHash[Citadel];
        public static readonly int FarmerHash = ResourceCache.TypeHash[Farmer];
        public static readonly int GuardHash = ResourceCache.TypeHash[Guard];
        public static readonly int MerchantHash = ResourceCache.TypeHash[Merchant];
        public static readonly int MinerHash = ResourceCache.TypeHash[Miner];
        public static readonly int SeneschalHash = ResourceCache.TypeHash[Seneschal];
        public static readonly int FaeHash = ResourceCache.TypeHash[Fae];

        /// <summary>They take crystals for their work, too.</summary>
        public static readonly int[] PaidInCrystals =
            [ArmorerHash, ResourceCache.TypeHash[Artisan], FaeHash, GuardHash, SeneschalHash, ResourceCache.TypeHash[Weaponsmith]];
    }

    public static class Resources
    {
        public const string AdventureCurrencyPrefix = "AdventureCurrency";

        public const string Gem = "Gem";
        public const string Crown = "Crown";
        public const string CrownSubscriptionDays = "CrownSubscriptionDays";
        public const string Item = "Item";
        public const string Minion = "Minion";
        public const string ShardAccessory = "ShardAccessory";
        public const string ShardArmor = "ShardArmor";
        public const string ShardMinion = "ShardMinion";
        public const string ShardSpell = "ShardSpell";
        public const string ShardWeapon = "ShardWeapon";
        public const string Spell = "Spell";

        public static readonly int GemHash = ResourceCache.TypeHash[Gem];
        public static readonly int CrownHash = ResourceCache.TypeHash[Crown];
        public static readonly int CrownSubscriptionDaysHash = ResourceCache.TypeHash[CrownSubscriptionDays];
        public static readonly int ShardAccessoryHash = ResourceCache.TypeHash[ShardAccessory];
        public static readonly int ShardArmorHash = ResourceCache.TypeHash[ShardArmor];
        public static readonly int ShardSpellHash = ResourceCache.TypeHash[ShardSpell];
        public static readonly int ShardMinionHash = ResourceCache.TypeHash[ShardMinion];
        public static readonly int ShardWeaponHash = ResourceCache.TypeHash[ShardWeapon];
        public static readonly int ItemHash = ResourceCache.TypeHash[Item];
        public static readonly int MinionHash = ResourceCache.TypeHash[Minion];
        public static readonly int SpellHash = ResourceCache.TypeHash[Spell];

        public static readonly int[] PremiumCurrencyHashes = [GemHash, CrownHash];
    }
}
