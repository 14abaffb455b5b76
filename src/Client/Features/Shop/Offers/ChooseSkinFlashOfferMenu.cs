namespace Ostrevan.Client;

/// <summary>Offers looks for heroes: all of them together, or one of several.</summary>
public sealed partial class ChooseSkinFlashOfferMenu : FlashOfferBaseMenu
{
    /// <summary>None where all looks come together.</summary>
    ChangeSkinGroupAddWithChoice? OfferChange => ResourceChangeWithChoice as ChangeSkinGroupAddWithChoice;

    public required ItemList<ChangeSkinGroupAdd> SkinProducts { get; init; }

    protected override void LoadDataInherited(InitData initData)
    {
        base.LoadDataInherited(initData);
        ResourceChoice = OfferChange == null ? null : new ChangeSkinGroupAddWithChoice.ChangeChoice();
        PurchaseButtonGroup!.SetActive(OfferChange == null);
        SkinProducts.Items = OfferChange?.PossibleSkins ?? [.. Offer.ResourceChanges.OfType<ChangeSkinGroupAdd>()];
        RefreshCost();
    }

    protected override string ExperienceText => OfferChange == null ? base.ExperienceText : "[+N_VIPEXPERIENCE_PER_PURCHASE]";

    /// <summary>Where one is chosen, each has a price tag of its own.</summary>
    protected override void RefreshCost(out bool hasCost, bool initMultiPurchaseOptions)
    {
        base.RefreshCost(out hasCost, initMultiPurchaseOptions);
        if (SkinProducts.Items.Any(IsOwned)) ShowOwned(PurchaseButton!);
        SkinProducts.View.RefreshActiveCells();
    }

    protected override void SetPurchasing(bool isPurchasing)
    {
        base.SetPurchasing(isPurchasing);
        if (OfferChange != null) PurchaseButtonGroup!.SetActive(false);
        SkinProducts.View.RefreshActiveCells();
    }

    void ShowPrice(TWButton button, ChangeSkinGroupAdd skin)
    {
        button.Object.SetActive(OfferChange != null);
        if (OfferChange == null) return;
        SetCostOnButton(Offer, button, out _, initMultiPurchaseOptions: false);
        if (IsOwned(skin)) ShowOwned(button);
        else if (IsCurrentlyPurchasing) button.SetInteratable(false);
    }

    static void ShowOwned(TWButton button)
    {
        button.SetText("[PURCHASED]");
        button.SetInteratable(false);
    }

    bool IsOwned(ChangeSkinGroupAdd skin) => skin.SkinIndex < 0 || SkinGroup.IsUnlocked(NetMember!, skin.Profession, skin.SkinIndex);

    public void PurchaseSkin(ChangeSkinGroupAdd skin)
    {
        var choice = (ChangeSkinGroupAddWithChoice.ChangeChoice)ResourceChoice!;
        (choice.Profession, choice.SkinIndex) = (skin.Profession, skin.SkinIndex);
        if (OfferChange!.SetAndValidateChoiceData(choice)) OnConfirmPurchaseEvent();
    }

    /// <summary>On everybody who can wear it.</summary>
    public void PreviewSkin(ChangeSkinGroupAdd skin) => CharacterPreviewMenu.OpenSkins([skin], NetMember);
}
