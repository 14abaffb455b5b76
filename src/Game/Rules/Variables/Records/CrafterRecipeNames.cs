namespace Ostrevan;

public sealed partial class GameVariables
{
    public static class CrafterRecipeNames
    {
        public const string ATTRIBUTE_REFORGE = "attribute_reforge";
        public const string ELEMENT_REFORGE = "element_reforge";
        public const string ELEMENT_SELECT = "element_select";

        public const string ARMORER_RANDOM = "armorer_random";
        public const string ARMORER_SPECIFIC_SLOT = "armorer_specific_slot";
        public const string ARMORER_SPECIFIC_SET = "armorer_specific_set";
        public const string ARMORER_SPECIFIC = "armorer_specific";
        public const string ARMORER_ATTRIBUTE_REFORGE = "armorer_attribute_reforge";
        public const string ARMORER_ELEMENT_REFORGE = "armorer_element_reforge";
        public const string ARMORER_ELEMENT_SELECT = "armorer_element_select";

        public const string ARTISAN_RANDOM = "artisan_random";
        public const string ARTISAN_SPECIFIC_SLOT = "artisan_specific_slot";
        public const string ARTISAN_SPECIFIC_SET = "artisan_specific_set";
        public const string ARTISAN_SPECIFIC = "artisan_specific";
        public const string ARTISAN_ATTRIBUTE_REFORGE = "artisan_attribute_reforge";
        public const string ARTISAN_ELEMENT_REFORGE = "artisan_element_reforge";
        public const string ARTISAN_ELEMENT_SELECT = "artisan_element_select";

        public const string WEAPONSMITH_RANDOM = "weaponsmith_random";
        public const string WEAPONSMITH_SPECIFIC_SLOT = "weaponsmith_specific_slot";
        public const string WEAPONSMITH_SPECIFIC_SET = "weaponsmith_specific_set";
        public const string WEAPONSMITH_SPECIFIC = "weaponsmith_specific";
        public const string WEAPONSMITH_ATTRIBUTE_REFORGE = "weaponsmith_attribute_reforge";
        public const string WEAPONSMITH_ELEMENT_REFORGE = "weaponsmith_element_reforge";
        public const string WEAPONSMITH_ELEMENT_SELECT = "weaponsmith_element_select";

        public const string HUNTER_RANDOM = "hunter_random";
        public const string HUNTER_RANDOM_RUNE = "hunter_random_rune";
        public const string HUNTER_RANDOM_SCROLL = "hunter_random_scroll";
        public const string HUNTER_RANDOM_RUNE_OF_ELEMENT = "hunter_random_rune_of_element";
        public const string HUNTER_RANDOM_SCROLL_OF_ELEMENT = "hunter_random_scroll_of_element";

        public static string FollowerAttributeReforge(int followerTypeHash) =>
            FollowerAttributeReforge(ResourceCache.HashType[followerTypeHash]);

        public static string FollowerAttributeReforge(string followerType) => Name(followerType, ATTRIBUTE_REFORGE);

        public static string FollowerElementReforge(int followerTypeHash) =>
            FollowerElementReforge(ResourceCache.HashType[followerTypeHash]);

        public static string FollowerElementReforge(string followerType) => Name(followerType, ELEMENT_REFORGE);

        public static string FollowerElementSelect(int followerTypeHash) =>
            FollowerElementSelect(ResourceCache.HashType[followerTypeHash]);

        public static string FollowerElementSelect(string followerType) => Name(followerType, ELEMENT_SELECT);

        public static bool IsFollowerAttributeReforge(string recipeName) => Ends(recipeName, ATTRIBUTE_REFORGE);
        public static bool IsFollowerElementReforge(string recipeName) => Ends(recipeName, ELEMENT_REFORGE);
        public static bool IsFollowerElementSelect(string recipeName) => Ends(recipeName, ELEMENT_SELECT);

        /// <summary>Whether it changes something that the player has already.</summary>
        public static bool IsReforge(string recipeName) =>
            IsFollowerAttributeReforge(recipeName) || IsFollowerElementReforge(recipeName) || IsFollowerElementSelect(recipeName);

        static string Name(string followerType, string recipe) => followerType.ToLowerInvariant() + "_" + recipe;
        static bool Ends(string recipeName, string recipe) => recipeName.EndsWith(recipe, StringComparison.Ordinal);
    }
}
