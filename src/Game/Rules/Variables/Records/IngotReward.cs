/*
 * Pairs a number of crests with the ingots rewarded for it.
 */
namespace Ostrevan;

public sealed partial class GameVariables
{
    public class IngotReward(int requiredCrests, int ingotsRewarded)
    {
        public int RequiredCrests = requiredCrests;
        public int IngotsRewarded = ingotsRewarded;
    }
}
