namespace Ostrevan;

public static partial class Tutorials
{
    public const int INVALID = 0;

    /// <summary>The words that hold one bit for each <see cref="Id"/>.</summary>
    public static readonly int TutorialFlagsArraySize = ((int)Id.Count + Constants.BIT_COUNT - 1) / Constants.BIT_COUNT;

    /// <summary>The groups of the help menus.</summary>
    public enum Group
    {
        Invalid = -1,
        Hero = 0,
        Battles = 1,
        Modes = 2,
        Rewards = 3,
        Lore = 4,
        Bestiary = 5,
        Count = 6,
    }

    /// <summary>The chest that a tutorial hands out.</summary>
    public class ChestData(Id tutorialId, RarityType chestRarity, int chestLevel, bool requiresKey)
    {
        public Id TutorialId = tutorialId;
        public RarityType ChestRarity = chestRarity;
        public int ChestLevel = chestLevel;
        public bool RequiresKey = requiresKey;
    }

    /// <summary>What the server is told when a tutorial is finished.</summary>
    public class UpdateData(StepId stepId, Id id, bool initial, bool mandatory)
    {
        public StepId TutorialStepId = stepId;
        public Id TutorialId = id;
        public bool InitialTutorial = initial;
        public bool Mandatory = mandatory;
    }

    public static string TutorialChestRecipe(Id tutorialId) =>
        "tutorial_chest_" + tutorialId.ToString().ToLowerInvariant();

    /// <summary>Whether the rewards brought the chest of a tutorial that is still to come.</summary>
    public static bool CheckIfRewardsHaveMatchingTutorialChest(
        Member member, IList<ResourceChange> rewards, Id tutorialId) =>
        !member.HasCompletedTutorial((int)tutorialId)
        && rewards.OfType<ChangeObjectAdd>().Any(add =>
            add.IsChest() && member.GetChest(add.ResourceId)?.RecipeName == TutorialChestRecipe(tutorialId));
}
