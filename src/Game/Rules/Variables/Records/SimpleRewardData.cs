/*
 * Pairs the name of a resource with an amount of it.
 */
namespace Ostrevan;

public sealed partial class GameVariables
{
    public class SimpleRewardData(string resourceName, int amount)
    {
        public string ResourceName = resourceName;
        public int Amount = amount;
    }
}
