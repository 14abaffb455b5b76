namespace Ostrevan;

public static partial class Constants
{
    public static class RewardTypes
    {
        public const string XP = "xp";
        public const string Coin = "coin";
        public const string Crown = "crown";
        public const string Gem = "gem";
        public const string Honor = "honor";
        public const string Horn = "Horns";
        public const string Key = "key";
        public const string Mark = "mark";
        public const string Item = "item";
        public const string Spell = "spell";
        public const string Rune = "rune";
        public const string Material = "material";
        public const string Companion = "companion";
        public const string KingdomCrest = "kingdomcrest";
        public const string Chest = "chest";
        public const string ChestRegular = "ChestRegular";
        public const string ChestSkirmish = "ChestSkirmish";
        public const string ChestDungeon = "ChestDungeon";
        public const string ChestStory = "ChestStory";
        public const string MerchantVaultResource = "MerchantVaultResource";
    }

    public static class Notification
    {
        public const string DeepLink = "DeepLink";
    }

    /// <summary>The environments of the server; their names key the built-in server addresses.</summary>
    public enum EnvironmentType
    {
        Development = 0,
        Staging_Vyrn = 1,
        Staging_Brisq = 2,
        Staging = 3,
        Production = 4,
        Count = 5,
    }

    /// <summary>Ids of the Lua machines that menus own.</summary>
    public enum Menu_LUA_VM_IDs
    {
        MenuStatusEffectLoader = 1,
        LiveEventMenu = 2,
        RewardListMenu = 3,
        StatusEffectList = 4,
    }
}
