namespace Ostrevan.Client;

/// <summary>One of the things is a piece of gear, and the player says which.</summary>
public sealed class ChooseItemFlashOfferMenu : FlashOfferMenu
{
    ChangeItemObjectAddWithChoice.ChangeChoice? Choice => ResourceChoice as ChangeItemObjectAddWithChoice.ChangeChoice;

    /// <summary>Armour comes from who makes it.</summary>
    protected override string Seller =>
        ResourceChangeWithChoice is ChangeItemObjectAddWithChoice { PossibleGearTypes: [var gear, ..] }
            && gear.AsGearCategory() == GearCategory.Armor ? "Armorer" : base.Seller;

    [Template(AssetAddressConstants.Menu_FlashOfferChooseItem)]
    [Template(AssetAddressConstants.Menu_FlashOfferChooseItem_Large)]
    static SceneObject Build() => Stage(new ChooseItemFlashOfferMenu());

    [Sample]
    static MenuData Sample(Member member) => Samples.FlashOffer(
        member, "FITTING", new ChangeIntRemove("Gem", -1000),
        new ChangeItemObjectAddWithChoice(18, (int)RarityType.Epic, 3, allowNonCraftables: false, canChooseGearType: true,
            [GearType.Ring, GearType.Necklace, GearType.Belt], canChooseElement: true, [ElementType.Fire, ElementType.Ice],
            canChooseGearSet: false, ["Royal"]));

    protected override void LoadDataInherited(PurchaseConfirmationBaseMenu.InitData initData)
    {
        ResourceChoice = new ChangeItemObjectAddWithChoice.ChangeChoice { GearType = GearType.None, Element = ElementType.None };
        base.LoadDataInherited(initData);
        RefreshCost();
    }

    protected override void ShowThing(ChapterPackPanel panel, ResourceChange thing)
    {
        base.ShowThing(panel, thing);
        if (thing != ResourceChangeWithChoice) return;
        var choice = ResourceChoice;
        panel.SetData(ResourceChangeWithChoice, ref choice);
        panel.OnButtonCallback = ButtonSelectItem;
        if (FindChosen() is { } chosen) panel.ShowChosen(chosen);
    }

    void ButtonSelectItem() => AskFor(new ChooseItemMenu.InitData(
        SubTitleText!.Text, TitleText!.Text, OnItemChoiceMade, (ChangeItemObjectAddWithChoice)ResourceChangeWithChoice!, Choice));

    protected override void OnItemChoiceMade(GearType gearType, ElementType element, string gearsetFilebase)
    {
        base.OnItemChoiceMade(gearType, element, gearsetFilebase);
        Things.View.RefreshActiveCells();
    }

    /// <summary>None while several would fit.</summary>
    ItemDataProgress? FindChosen()
    {
        if (ResourceChangeWithChoice is not ChangeItemObjectAddWithChoice item || !item.ValidateChoiceData(Choice)) return null;
        return item.FindItems(Choice!, NetMember!.GetDate()) is [var only]
            ? new ItemDataProgress(only.Id, Math.Max(1, item.Level), Choice!.Element, (RarityType)item.Rarity, false, null) : null;
    }
}
