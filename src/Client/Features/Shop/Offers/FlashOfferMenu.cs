namespace Ostrevan.Client;

/// <summary>An offer of several things. Where it is made for something that the player has, it shows what that can become.</summary>
public partial class FlashOfferMenu : FlashOfferBaseMenu
{
    /// <summary>There is nothing to choose, and no bonus. A single thing then has its price on its tag.</summary>
    bool isSimple, isAlone;

    public ItemList<ResourceChange> Things { get; private set; } = null!;
    public OfferUpgradePanel Upgrade { get; private set; } = null!;

    protected override void LoadDataInherited(PurchaseConfirmationBaseMenu.InitData initData)
    {
        base.LoadDataInherited(initData);
        var isForUpgrade = NetMember!.TryGetCollectable(Offer.Offer.CollectableResourceId, out var collectable);
        isSimple = !isForUpgrade && ResourceChangeWithChoice == null && !BonusRewardDisplay.Object.ActiveSelf;
        Upgrade.Object.SetActive(isForUpgrade);
        if (isForUpgrade) Upgrade.SetData(collectable!, Offer.ResourceChanges, NetMember);
        ShowThings();
    }

    /// <summary>Nobody pays before all is chosen.</summary>
    protected override bool AreChoiceOptionsValid() => ResourceChangeWithChoice?.ValidateChoiceData(ResourceChoice) != false;

    /// <summary>Opens the choice that the offer leaves.</summary>
    protected void AskFor(MenuData question)
    {
        var address = AssetAddressUtility.ChoiceMenuAddress((ResourceChange)ResourceChangeWithChoice!)!;
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, address, question);
    }

    protected void ShowThings()
    {
        var rewards = RewardUtility.GetDisplayResourceChangeRewards(Offer.ResourceChanges);
        ResourceChange[] things = [.. rewards.Where(reward => !IsExperience(reward)).SelectMany(Show)];
        isAlone = isSimple && things.Length == 1;
        GetComponent<SpeakerScreen>()!.PutActionsOnTag(isAlone);
        if (isAlone)
            foreach (var words in new[] { VIPText, PurchaseCountLabel!, PurchasingText!, PurchasingAnimationText! })
                words.Color = Palette.Ink;
        Things.Items = things;
    }

    /// <summary>What stands for a reward on the table.</summary>
    protected virtual IEnumerable<ResourceChange> Show(ResourceChange reward) => [reward];

    protected virtual void ShowThing(ChapterPackPanel panel, ResourceChange thing)
    {
        panel.SetData(thing, WarnOf(thing));
        panel.ShowAlone(isAlone);
    }

    public new sealed class InitData : PurchaseConfirmationBaseMenu.InitData
    {
        public InitData(OfferResource offerResource, PurchasableOffer offer)
        {
            Offer = offer;
            SetData(offerResource, offer);
        }

        public PurchasableOffer Offer { get; }
    }

    sealed class Thing : ItemRow<ResourceChange>
    {
        readonly FlashOfferMenu menu;
        readonly ChapterPackPanel panel = new();

        public Thing(FlashOfferMenu menu)
        {
            this.menu = menu;
            panel.Rectangle!.SizeDelta = new(ThingWidth, 0);
            panel.Object.Add(this);
        }

        protected override void Show(ResourceChange item) => menu.ShowThing(panel, item);
    }
}
