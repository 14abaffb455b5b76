namespace Ostrevan.Client;

/// <summary>What somebody has packed for the road ahead, seen from where it leads.</summary>
public sealed partial class PurchaseConfirmationChapterPackInterstitialMenu : PurchaseConfirmationBaseMenu
{
    /// <summary>Who has packed it.</summary>
    public required TWImage FollowerImage { get; init; }
    /// <summary>What does not fit stays unsaid.</summary>
    public required ChapterPackPanel[] ItemPanels { get; init; }
    public required Label VIPAmountText { get; init; }
    public required Label ValueLabel { get; init; }
    public required SceneObject ValueGroup { get; init; }

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
    }

    protected override void LoadDataInherited(InitData initData) => FollowerImage.SetImageAddress(initData.IconOverrideAddress);

    protected override bool AreChoiceOptionsValid() => ResourceChangeWithChoice?.ValidateChoiceData(ResourceChoice) != false;

    public void RefreshData()
    {
        if (SelectedShopItem is not PurchasableShopProduct pack) return;
        var rewards = RewardUtility.GetDisplayResourceChangeRewards(pack.GetResourceChanges()).ToLookup(reward =>
            reward is ChangeIntAdd { ResourceType: "VipExperience" });
        ResourceChange[] things = [.. rewards[false]];
        for (var i = 0; i < ItemPanels.Length; i++)
        {
            ItemPanels[i].Object.SetActive(i < things.Length);
            if (i < things.Length) Show(ItemPanels[i], things[i]);
        }
        if (ResourceChoice != null) RefreshCost();
        ShowLine(VIPAmountText, VIPAmountText, TellExperience(rewards[true].Sum(reward => reward.GetAmount())));
        var discount = pack.GetDiscountPercent(out _);
        ShowLine(ValueGroup, ValueLabel, discount < 1 ? null : (discount < 100 ? "[N_PERCENT_OFF]" : "[N%_VALUE]").Localize(discount));
    }

    void Show(ChapterPackPanel panel, ResourceChange reward)
    {
        if (reward is not IResourceChangeWithChoice open)
        {
            panel.SetData(reward, WarnOf(reward));
            return;
        }
        var choice = ResourceChoice;
        panel.SetData(open, ref choice);
        ResourceChoice = choice;
        panel.OnButtonCallback = () => OpenChoiceMenu(open);
    }

    /// <summary>What is chosen is seen when the menu enters again.</summary>
    void OpenChoiceMenu(IResourceChangeWithChoice reward)
    {
        if (reward is ChangeItemObjectAddWithChoice item)
            Owner!.BeginPushChildMenu(AssetAddressUtility.ChoiceMenuAddress(item)!, new ChooseItemMenu.InitData(
                TitleText!.Text, SubTitleText!.Text, OnItemChoiceMade, item, (ChangeItemObjectAddWithChoice.ChangeChoice?)ResourceChoice,
                SelectedShopItem!.GetColorScheme()));
    }
}
