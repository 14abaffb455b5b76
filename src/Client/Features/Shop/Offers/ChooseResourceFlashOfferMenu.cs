namespace Ostrevan.Client;

/// <summary>One of the things is an amount that the player shares out among several resources.</summary>
public sealed class ChooseResourceFlashOfferMenu : FlashOfferMenu
{
    ResourceChange[] chosen = [];

    ChangeIntAddWithChoice.ChangeChoice? Choice => ResourceChoice as ChangeIntAddWithChoice.ChangeChoice;

    [Template(AssetAddressConstants.Menu_FlashOfferChooseResource)]
    static SceneObject Build() => Stage(new ChooseResourceFlashOfferMenu());

    [Sample]
    static MenuData Sample(Member member) => Samples.FlashOffer(
        member, "JARS", new ChangeIntRemove("Gem", -50),
        new ChangeIntAddWithChoice("Shard", 300, 1, ["ShardWeapon", "ShardArmor", "ShardAccessory", "ShardSpell", "ShardMinion"]));

    protected override void LoadDataInherited(PurchaseConfirmationBaseMenu.InitData initData)
    {
        (ResourceChoice, chosen) = (new ChangeIntAddWithChoice.ChangeChoice(), []);
        base.LoadDataInherited(initData);
        RefreshCost();
    }

    /// <summary>What has been chosen takes the place of the question.</summary>
    protected override IEnumerable<ResourceChange> Show(ResourceChange reward) =>
        reward == ResourceChangeWithChoice && chosen.Length > 0 ? chosen : [reward];

    protected override void ShowThing(ChapterPackPanel panel, ResourceChange thing)
    {
        base.ShowThing(panel, thing);
        if (thing is ChangeIntAddWithChoice open) panel.SetData(open, LocalizationUtility.GetChoiceOf(open), "[CHOOSE_RESOURCE_HELP]");
        else if (!chosen.Contains(thing)) return;
        panel.ShowChoice(chosen.Length > 0 ? "[CHOOSE_AGAIN]" : "[SELECT_HEADER]", isMissing: !AreChoiceOptionsValid());
        panel.OnButtonCallback = ButtonSelectResources;
    }

    void ButtonSelectResources() => AskFor(new ChooseResourceMenu.InitData(
        SubTitleText!.Text, TitleText!.Text, DescriptionText!.Text, OnResourceChoiceMade, (ChangeIntAddWithChoice)ResourceChangeWithChoice!,
        Choice, Offer.GetColorScheme()));

    protected override void OnResourceChoiceMade(string[] resources, int[] resourceAmounts)
    {
        base.OnResourceChoiceMade(resources, resourceAmounts);
        chosen = [.. resources.Zip(resourceAmounts, (name, amount) => new ChangeIntAdd(name, amount))];
        ShowThings();
    }
}
