namespace Ostrevan.Game.Tests.Changes;

public class RecipeTests
{
    [Fact]
    public void ARecipeGivesClonesOfItsChanges()
    {
        var recipe = new ResourceRecipe(
            "r", [new CheckIntEq("Coin", 1)], [new ChangeIntAdd("Coin", 5), new ChangeEmpty()]);
        var clones = recipe.CloneResourceChanges();
        ((ChangeIntAdd)clones[0]).Value = 6;
        Assert.Equal((2, 5), (clones.Length, ((ChangeIntAdd)recipe.Changes[0]).Value));
    }

    [Fact]
    public void APathStepNamesItsTypeWhenItHasOne()
    {
        Assert.Equal((NameHash.Timer, 7, "Timer"), Step(new ResourcePathElement("Timer", 7)));
        Assert.Equal((0, 7, null), Step(new ResourcePathElement(7)));
        Assert.Throws<KeyNotFoundException>(() => new ResourcePathElement("Moonshine"));

        static (int, long, string?) Step(ResourcePathElement step) => (step.Hash, step.Id, step.ResourceType);
    }

    [Fact]
    public void ACloneOfAWeightedValueIsItsOwn()
    {
        var change = new WeightedData<ResourceChange>(new ChangeIntAdd("Coin", 5), 0.5f);
        Assert.NotSame(change.Data, change.Clone().Data);
        Assert.Equal((0.5f, "ChangeIntAdd"), (change.Clone().Weight, change.Clone().Data.ChangeType));

        Assert.Equal("Coin", new WeightedData<string>("Coin", 1).Clone().Data);
        Assert.Equal(RarityType.Epic, new WeightedData<RarityType>(RarityType.Epic, 1).Clone().Data);

        var record = new WeightedData<ResourcePathElement>(new ResourcePathElement(7), 1);
        Assert.NotSame(record.Data, record.Clone().Data);
        Assert.Equal(7, record.Clone().Data.Id);
    }
}
