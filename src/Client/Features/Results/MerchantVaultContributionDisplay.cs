namespace Ostrevan.Client;

/// <summary>How much a battle has put into the merchants' vault.</summary>
public sealed class MerchantVaultContributionDisplay : TransitionPanel
{
    const string VaultIcon = "SA_MerchantVault[battle_reward]";

    public required Label AmountText { get; init; }
    public int RewardAmount { get; private set; }

    public static MerchantVaultContributionDisplay Create()
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var amount = Kit.Text("", FontSizes.Note, bold: true);
        var (show, hide) = Fade(group);
        var display = new MerchantVaultContributionDisplay { AmountText = amount, ShowTransition = show, HideTransition = hide };
        var pill = Kit.Pressable(
            "VaultContribution", new VyrnButton { Clicked = display.ShowTooltip }, "pill", Kit.Icon(VaultIcon, 40), amount);
        var line = new HorizontalGroup
        {
            FillsAcross = false, Padding = new Padding(14, 22, 6, 6), Spacing = 10, ChildAlignment = Anchor.MiddleLeft,
        };
        foreach (var part in (Component[])[line, group, group.CanvasGroup, show, hide, display]) pill.Add(part);
        return display;
    }

    public void Initialize(Member member, IEnumerable<ResourceChange>? resourceChanges)
    {
        var rewards = RewardUtility.GetDisplayResourceChangeRewards(resourceChanges ?? []);
        if (RewardUtility.GetConsolidatedResourceChanges(rewards).OfType<ChangeIntAdd>().FirstOrDefault() is not { } contribution) return;
        RewardAmount = contribution.Value;
        if (member.MerchantVault?.IsFull == true) AmountText.SetLocalizedText("[VAULT_FULL!]");
        else AmountText.SetLocalizedText("[PLUS_N_GEMS]", RewardAmount.Localize());
    }

    public void ShowTooltip()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Popup) is not { } popups) return;
        popups.BeginPushChildMenu(AssetAddressConstants.Menu_Tooltip, new TooltipMenu.InitData(
            TooltipMenu.PositionOf(Transform, popups), "[MERCHANT_VAULT]", "[MERCHANT_VAULT_HELP]", VaultIcon,
            AssetAddressUtility.ResourceElementBackground((int)ElementType.Ice),
            AssetAddressUtility.ResourceRarityFrame(0), (int)RarityType.Rare));
    }
}
