/*
 * Pairs a guid with the level that unlocks it.
 */
namespace Ostrevan;

public sealed partial class GameVariables
{
    public class StarterPackUnlocks(string guid, int unlockLevel)
    {
        public string Guid = guid;
        public int UnlockLevel = unlockLevel;
    }
}
