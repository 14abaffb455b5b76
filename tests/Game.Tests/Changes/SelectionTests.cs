using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class SelectionTests
{
    /// <summary>The first change gives one coin, the second two, the third three.</summary>
    [Theory]
    [InlineData("ChangeWeightedRandom", "1 1 2", 0, 0.4f, 2)]
    [InlineData("ChangeWeightedRandom", "1 1 2", 0, 0.9f, 3)]
    [InlineData("ChangeWeightedRandom", "0 0 0", 0, 0.9f, 1)]
    [InlineData("ChangeWeightedRandomByChestLevel", "0.2 0.2 0.6", 50, 0.9f, 3)]
    [InlineData("ChangeWeightedRandomByChestLevel", "0.2 0.2 0.6", 50, 0.6f, 2)]
    [InlineData("ChangeWeightedRandomByChestLevel", "0.2 0.2 0.6", 200, 0.9f, 1)]
    [InlineData("ChangeByGreaterThanOrEqualToChestLevel", "1 5 10", 7, 0, 2)]
    [InlineData("ChangeByGreaterThanOrEqualToChestLevel", "1 5 10", 10, 0, 3)]
    public void OneChangeIsChosenOnce(string kind, string weights, int chestLevel, float draw, int coins)
    {
        var root = Record("Root");
        var selection = NewSelection(kind, weights, chestLevel);
        var rng = Drawing(draw);
        var seeds = rng.GetSeedCount();

        selection.ApplyTo(root, rng: rng).ApplyTo(root, rng: rng);

        Assert.Equal(2 * coins, root.GetInt("Coin"));
        Assert.Equal(selection is ChangeByGreaterThanOrEqualToChestLevel ? 0 : 1, rng.GetSeedCount() - seeds);
        Assert.True(selection.Applied);
        Assert.Equal($"{{ChangeIntAdd,\"Coin\",{coins}(,{coins})}}", selection.Text(forLogs: true));
        Assert.Equal(selection is ChangeWeightedRandom ? 0 : 3, selection.PossibleChanges!.Length);
    }

    [Theory]
    [InlineData("ChangeWeightedRandom", "", 1, "No possible changes")]
    [InlineData("ChangeWeightedRandomByChestLevel", "", 1, "No possible changes")]
    [InlineData("ChangeWeightedRandomByChestLevel", "1", 0, "Invalid Chest level for weighted data collection!")]
    [InlineData("ChangeByGreaterThanOrEqualToChestLevel", "1", 0, "Chest level not set!")]
    [InlineData("ChangeByGreaterThanOrEqualToChestLevel", "5 9", 4, "No change chosen?!")]
    public void NothingToChooseFails(string kind, string weights, int chestLevel, string message)
    {
        var selection = NewSelection(kind, weights, chestLevel);
        AssertError(message, () => selection.ApplyTo(Record("Root"), rng: Drawing(0)));
        AssertError("can't log unapplied ChangeWeightedRandom", () => selection.Text(forLogs: true));
    }

    [Fact]
    public void WhatArrivesChosenIsAppliedAsItIs()
    {
        var root = Record("Root");
        var selected = new ChangeApplySelected();
        Assert.True(selected.HoldsFor(root));
        AssertError("No change chosen?!", () => selected.ApplyTo(root));

        selected.ChosenChange = new ChangeIntRemove("Coin", -5);
        Assert.False(selected.HoldsFor(root));
        Assert.Equal(-5, selected.ApplyTo(root).As<ChangeIntRemove>()!.Value);
        Assert.Equal(-5, root.GetInt("Coin"));
        AssertError("can only stringify random stuff for logs", () => selected.Text());
    }

    [Fact]
    public void OnlySomeSelectionsLookThroughToWhatTheyShow()
    {
        foreach (var kind in new[] { "ChangeWeightedRandom", "ChangeWeightedRandomByChestLevel" })
        {
            var random = NewSelection(kind, "1", 1);
            random.SetDisplayChange("Gem", 3);
            Assert.Null(random.As<ChangeIntAdd>());
            Assert.Same(random, random.As<ResourceChange>());
        }
        var byLevel = NewSelection("ChangeByGreaterThanOrEqualToChestLevel", "1", 1);
        Assert.Null(byLevel.As<ResourceChange>());
        byLevel.SetDisplayChange("Gem", 3);
        Assert.Equal(3, byLevel.As<ChangeIntAdd>()!.Value);
    }

    [Fact]
    public void EveryPossibleChangeMustHold()
    {
        var root = Record("Root");
        root.CreateIntField(NameHash.Coin, 5);
        Assert.True(NewRandom(-4, -5).HoldsFor(root));
        Assert.False(NewRandom(-4, -6).HoldsFor(root));

        static ChangeWeightedRandom NewRandom(params int[] prices) =>
            new([.. prices.Select(price => new WeightedData<ResourceChange>(new ChangeIntRemove("Coin", price), 1))]);
    }

    [Fact]
    public void ACloneHasItsOwnPossibleChanges()
    {
        var selection = NewSelection("ChangeWeightedRandomByChestLevel", "1", 1);
        var clone = (ChangeSelection)selection.Clone();
        clone.PossibleChanges![0].Data.ApplyTo(Record("Root"));
        Assert.False(selection.PossibleChanges![0].Data.Applied);
    }

    [Theory]
    [InlineData("{ChangeWeightedRandom,'Gem',3,[]}", "{ChangeWeightedRandom, 'Gem', 3, []}")]
    [InlineData("{ChangeWeightedRandom,'Gem',[]}", "{ChangeWeightedRandom, 'Gem', 1, []}")]
    [InlineData("{ChangeWeightedRandom,'',[]}", "{ChangeWeightedRandom, '', []}")]
    public void ATextTellsWhatToShow(string text, string written) =>
        Assert.Equal(written.Replace('\'', '"'), Read(text).Text());

    static ChangeSelection NewSelection(string kind, string weights, int chestLevel)
    {
        var entries = weights.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select((weight, index) => $"{{{weight}, {{ChangeIntAdd,\"Coin\",{index + 1}}}}}");
        var text = $"{{{kind}, \"\", [{string.Join(',', entries)}]}}";
        var selection = (ChangeSelection)Read(text);
        Assert.Equal(text, selection.Text());
        if (selection is ChangeWeightedRandomByChestLevel random) random.ChestLevel = chestLevel;
        if (selection is ChangeByGreaterThanOrEqualToChestLevel byLevel) byLevel.ChestLevel = chestLevel;
        return selection;
    }

    static void AssertError(string message, Action act) =>
        Assert.Equal(message, Assert.Throws<InvalidOperationException>(act).Message);
}
