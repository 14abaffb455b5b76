namespace Ostrevan.Client;

/// <summary>Sells what only this player is offered, for a time. Somebody stands there and offers it.</summary>
public abstract partial class FlashOfferBaseMenu : PurchaseConfirmationBaseMenu
{
    /// <summary>Who offers it.</summary>
    public TWImage DisplayCharacter { get; private set; } = null!;
    public SceneObject ValueGroup { get; private set; } = null!;
    public Label ValueLabel { get; private set; } = null!;
    public Label RemainingPurchasesLabel { get; private set; } = null!;
    public Label VIPText { get; private set; } = null!;
    public BonusRewardDisplay BonusRewardDisplay { get; private set; } = null!;

    public PurchasableOffer Offer { get; private set; } = null!;

    /// <summary>Stands there where the offer names nobody.</summary>
    protected virtual string Seller => "Merchant";

    protected override void LoadDataInherited(InitData initData)
    {
        Offer = initData.As<FlashOfferMenu.InitData>().Offer;
        var offer = Offer.Offer;
        var member = NetMember!;
        var hasCost = Offer.IsIAP || RewardUtility.HasResourceCost(Offer.ResourceChanges);
        TitleText!.Text = offer.LocalizeSubtitle(member, hasCost);
        SubTitleText!.Text = offer.LocalizeTitle(member, hasCost);
        DescriptionText!.Text = offer.LocalizeDescription(member, hasCost);
        if (offer.BackgroundAddress == "") BackgroundImage!.SetImageAddress(ShopOffers.GetBackground(offer.ProductGuid));
        DisplayCharacter.SetImageAddress(FindPicture(offer.DisplayCharacterAddress));

        RemainingPurchasesLabel.Object.SetActive(hasCost || Offer.GetMaxStock() > 1);
        RemainingPurchasesLabel.SetLocalizedText(
            offer.RemainingPurchases > 1 ? "[N_PURCHASES_REMAINING]" : "[N_PURCHASE_REMAINING]", offer.RemainingPurchases);
        var worth = offer.Value < 100 ? "[N%_OFF!]" : "[N%_VALUE!_HEADER]";
        ShowLine(ValueGroup, ValueLabel, offer.Value < 1 ? null : worth.Localize(offer.Value));
        ShowLine(VIPText, VIPText, TellExperience(Offer.ResourceChanges.Where(IsExperience).Sum(gain => gain.GetAmount())));
        var bonus = Offer.GetBonusResourceChanges();
        BonusRewardDisplay.Object.SetActive(bonus is { Length: > 0 });
        if (bonus is [var first, ..]) BonusRewardDisplay.SetData(first, offer.RemainingPurchases);
    }

    /// <summary>It has a line of its own.</summary>
    protected static bool IsExperience(ResourceChange reward) => reward is ChangeIntAdd { ResourceType: "VipExperience" };

    /// <summary>Offers name a picture, or only who is on it.</summary>
    string FindPicture(string character) =>
        character.Contains('/') || character.Contains('[')
            ? character : AssetAddressUtility.ConversationPortrait(character == "" ? Seller : character);
}
