namespace Ostrevan.Client;

/// <summary>Several things, in a list. Some may be left to the player to choose.</summary>
public sealed partial class PurchaseConfirmationBundleMenu : PurchaseConfirmationBaseMenu
{
    public required ItemList<ResourceChange> Contents { get; init; }

    /// <summary>Nothing is chosen yet.</summary>
    protected override void LoadDataInherited(InitData initData)
    {
        var rewards = RewardUtility.GetDisplayResourceChangeRewards(SelectedShopItem?.GetResourceChanges() ?? []);
        ResourceChoice = rewards.OfType<IResourceChangeWithChoice>().FirstOrDefault() switch
        {
            ChangeIntAddWithChoice => new ChangeIntAddWithChoice.ChangeChoice(),
            ChangeItemObjectAddWithChoice =>
                new ChangeItemObjectAddWithChoice.ChangeChoice { GearType = GearType.None, Element = ElementType.None },
            _ => null,
        };
        if (initData.MainResource.IsBattleModifier()) EnlargeThing();
        Contents.Items = rewards;
        Contents.Object.Tall(Math.Min(rewards.Length, MostRows) * (ContentRow.Height + Contents.View.Spacing));
        if (ResourceChoice != null) RefreshCost(out _, initMultiPurchaseOptions: false);
    }

    /// <summary>The list counts as many as the price is for.</summary>
    protected override void RefreshCost(out bool hasCost, bool initMultiPurchaseOptions)
    {
        base.RefreshCost(out hasCost, initMultiPurchaseOptions);
        if (CanPurchaseMultiple) Contents.Items = RewardUtility.GetDisplayResourceChangeRewards(GetCosts(SelectedShopItem!));
    }

    protected override bool AreChoiceOptionsValid() => ResourceChangeWithChoice?.ValidateChoiceData(ResourceChoice) != false;

    /// <summary>Asks for what a reward leaves open. Nothing is bought there yet, so the question bears the name of the goods.</summary>
    public void OpenChoiceMenu(ResourceChange reward)
    {
        var name = SubTitleText!.Text;
        var about = SelectedShopItem!.GetDescriptionText() ?? "";
        var scheme = SelectedShopItem.GetColorScheme();
        if (reward is IResourceChangeWithChoice choice) ResourceChangeWithChoice = choice;
        MenuData? question = reward switch
        {
            ChangeItemObjectAddWithChoice item => new ChooseItemMenu.InitData(
                name, about, OnItemChoiceMade, item, ResourceChoice as ChangeItemObjectAddWithChoice.ChangeChoice, scheme),
            ChangeIntAddWithChoice amount => new ChooseResourceMenu.InitData(
                name, about, "", OnResourceChoiceMade, amount, ResourceChoice as ChangeIntAddWithChoice.ChangeChoice, scheme),
            _ => null,
        };
        if (question != null)
            MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, AssetAddressUtility.ChoiceMenuAddress(reward)!, question);
    }

    protected override void OnItemChoiceMade(GearType gearType, ElementType element, string gearsetFilebase)
    {
        base.OnItemChoiceMade(gearType, element, gearsetFilebase);
        Contents.View.RefreshActiveCells();
    }

    protected override void OnResourceChoiceMade(string[] resources, int[] resourceAmounts)
    {
        base.OnResourceChoiceMade(resources, resourceAmounts);
        Contents.View.RefreshActiveCells();
    }

    /// <summary>One of the things, named in full.</summary>
    public sealed class ContentRow : ItemRow<ResourceChange>
    {
        public const float Height = 76;

        readonly PurchaseConfirmationBundleMenu menu;
        readonly SimpleListItemFullName reward = SimpleListItemFullName.CreateRow();
        readonly Button choose;

        public ContentRow(PurchaseConfirmationBundleMenu menu)
        {
            this.menu = menu;
            // The button asks.
            reward.Notification = null;
            choose = Kit.Button("[SELECT_HEADER]", () => menu.OpenChoiceMenu(Item));
            var row = Kit.Row(12, reward.Object.Growing(), choose);
            ((RectTransform)row.Transform).SizeDelta = new(0, Height);
            row.Add(this);
        }

        protected override void Show(ResourceChange item)
        {
            var isOpen = item is IResourceChangeWithChoice;
            reward.SetData(item, menu.SelectedShopItem!.GetColorScheme(), setSubLabelActive: isOpen);
            choose.Object.SetActive(isOpen);
            choose.SetCallToAction(!menu.AreChoiceOptionsValid());
        }
    }
}
