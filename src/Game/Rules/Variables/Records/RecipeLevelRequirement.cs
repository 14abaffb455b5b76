namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>The follower level from which a recipe can be used.</summary>
    public class RecipeLevelRequirement(int level, string recipeName)
    {
        public int Level = level;
        public string RecipeName = recipeName;
    }
}
