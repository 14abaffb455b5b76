using static Ostrevan.Client.CollectStatusType;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Rewards in tiers, one to choose, and one that comes on top.</summary>
static class PrizesPage
{
    public static SceneObject Build()
    {
        var tiers = CollectableRewardsList.Create();
        var choice = ChangeWithChoiceSelectionList.Create();
        var bonus = BonusRewardDisplay.Create();
        tiers.SetData([.. Enumerable.Range(1, 5).Select(tier => new CollectableRewardsList.Data(
            tier.ToNumeral(), $"{tier * 200} points", tier < 3 ? Collected : tier == 3 ? Collectable : CannotCollect,
            [new ChangeIntAdd("Coin", tier * 100), new ChangeIntAdd("Gem", tier), ChestResource.Create(0, tier - 1, 1, "", 0)]))]);
        choice.SetData(new ChangeWithChoice
        {
            PossibleChanges = [new ChangeIntAdd("Coin", 500), new ChangeIntAdd("Ore", 40), new ChangeIntAdd("Gem", 5)],
        }, null);
        bonus.SetData(new ChangeIntAdd("ChestKey2", 3), 4);
        var chosen = ChooseResourceItemResult.Template.Instantiate();
        var free = ChooseResourceItemResult.Template.Instantiate();
        chosen.SetData("Ore", 1_200);
        free.SetData("Still to choose", "SA_MenuIcons[gift]");
        return Kit.Halves(
            Kit.Panel(Kit.Heading("Tiers"), Kit.Divider(), tiers),
            Kit.Panel(Kit.Heading("One of these"), Kit.Divider(), choice, Kit.Row(chosen.Object, free.Object), Kit.Note("On top"), bonus));
    }
}
