/*
 * Names eight relic recipes, a random and a specific one for each of four grades from lesser to
 * superior; as constants, the values are compiled into the code that uses them.
 */
namespace Ostrevan;

public sealed partial class GameVariables
{
    public static class SeneschalRecipeNames
    {
        public const string RANDOM_LESSER = "RandomLesserRelic";
        public const string RANDOM_GREATER = "RandomGreaterRelic";
        public const string RANDOM_MAJOR = "RandomMajorRelic";
        public const string RANDOM_SUPERIOR = "RandomSuperiorRelic";
        public const string SPECIFIC_LESSER = "SpecificLesserRelic";
        public const string SPECIFIC_GREATER = "SpecificGreaterRelic";
        public const string SPECIFIC_MAJOR = "SpecificMajorRelic";
        public const string SPECIFIC_SUPERIOR = "SpecificSuperiorRelic";
    }
}
