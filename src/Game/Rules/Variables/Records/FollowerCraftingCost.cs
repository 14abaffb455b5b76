/*
 * Holds two tables of amounts by name for a crafting cost, one base and one per level; either may
 * be null.
 */
namespace Ostrevan;

public sealed partial class GameVariables
{
    public class FollowerCraftingCost(Dictionary<string, float>? baseCost, Dictionary<string, float>? perLevelCost)
    {
        public Dictionary<string, float>? BaseCost = baseCost;
        public Dictionary<string, float>? PerLevelCost = perLevelCost;
    }
}
