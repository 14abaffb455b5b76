using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Data;

public class TutorialTests
{
    [Theory]
    [InlineData(Tutorials.Id.LevelGear, 1, true)]
    [InlineData(Tutorials.Id.LevelGear, 2, false)]
    [InlineData(Tutorials.Id.LevelSpell, 1, false)]
    [InlineData(Tutorials.Id.OpenChest, 3, false)]
    public void ATutorialWaitsForItsChest(Tutorials.Id tutorial, long chestId, bool expected)
    {
        Member member = new TestAccount
        {
            new TestResource("ChestRegular", 1) { { "RecipeName", "tutorial_chest_levelgear" } },
            new TestResource("ChestRegular", 3) { { "RecipeName", "tutorial_chest_openchest" } },
            { "CompletedTutorials0", 1 << (int)Tutorials.Id.OpenChest },
        };
        ResourceChange[] rewards =
            [new ChangeIntAdd("Gem", 1), new ChangeObjectAdd("ChestRegular", []) { ResourceId = chestId }];
        Assert.Equal(
            expected, Tutorials.CheckIfRewardsHaveMatchingTutorialChest(member, rewards, tutorial));
    }
}
