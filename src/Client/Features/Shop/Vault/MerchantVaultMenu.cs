namespace Ostrevan.Client;

/// <summary>What battles have put aside for the player. Half full it is for sale, all of it for one price, for some time.</summary>
public sealed partial class MerchantVaultMenu : VyrnMenu
{
    const float FillSeconds = 1;

    TaskHandle timer;

    public required Label VaultCapacityText { get; init; }
    public required TWButton PurchaseButton { get; init; }
    /// <summary>Along the bar, from nothing to all.</summary>
    public required Label[] Milestones { get; init; }
    public required TWResourceIcon RewardIcon { get; init; }
    public required PippedProgressBar ProgressBar { get; init; }
    public required Label VaultInfoText { get; init; }
    public required SceneObject TimerGroup { get; init; }
    public required Label TimerText { get; init; }

    MerchantVaultProgressResource Vault => NetMember!.MerchantVault!;
    static ResourceChange[] Price => GameVariables.Inst.GetMerchantVaultPurchaseCost();

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
    }

    public void RefreshData()
    {
        var vault = Vault;
        var isOpen = Vault.IsUnlocked;
        VaultInfoText.SetLocalizedText(
            vault.IsExpired ? "[VAULT_CLOSED!]" : !isOpen ? "[VAULT_UNLOCKS_AT_HALF_CAPACITY]"
                : vault.IsFull ? "[VAULT_FULL!]" : "[VAULT_UNLOCKED!]");
        RewardIcon.SetBaseResourceIcon(vault.RewardHash);
        ShowMilestones(vault);
        if (!ProgressBar.UpdateInProgress)
        {
            ProgressBar.Initialise(vault.Contents, vault.Capacity);
            ShowCount(vault.Contents, vault.Capacity);
        }
        timer.Kill();
        TimerGroup.SetActive(isOpen);
        if (isOpen) timer = MecUtility.BeginUpdateCountdownLabel(
            TimerText, vault.Timer!.EndDate, NetMember!.GetDateOffset(), OnVaultExpired, "[RESETS_IN_N]");
        ShowPrices(RefreshButton);
    }

    /// <summary>Without enough crowns it leads to where they are sold, if they are.</summary>
    void RefreshButton()
    {
        var member = NetMember!;
        var isOpen = Vault.IsUnlocked;
        var canPay = member.EvaluateChanges(
            CrownDistribution.DistributeCrownExpenses(member, Price), member.GetDate(), out var canBuyCrowns);
        PurchaseButton.SetInteratable(isOpen && (canPay || canBuyCrowns));
        PurchaseButton.Button!.SetCallToAction(isOpen && canPay);
        var whyNot = Vault.IsExpired ? "[CLOSED_HEADER]" : "[LOCKED_HEADER]";
        PurchaseButton.SetText(isOpen ? PriceTag.Write(Price, member, Palette.Bad) : whyNot);
    }

    void ShowMilestones(MerchantVaultProgressResource vault)
    {
        for (var i = 0; i < Milestones.Length; i++)
        {
            var amount = (int)MathF.Round((float)vault.Capacity / (Milestones.Length - 1) * i);
            Milestones[i].SetLocalizedText(amount);
            Milestones[i].Color = vault.Contents >= amount ? Palette.Light : Palette.Quiet;
        }
    }

    void ShowCount(float value, float maximum) =>
        VaultCapacityText.SetLocalizedText("[N_SLASH_N]", ((int)MathF.Round(value)).Localize(), ((int)MathF.Round(maximum)).Localize());

    public void ButtonDoPurchase() => Sell(Price, MakePurchase);

    void MakePurchase() => Ask((ClientRoom room) => room.Do_PurchaseMerchantVault(Vault.Count), gains =>
    {
        ShowNewCount();
        // This popup covers the counter that they would fly to.
        Send(MenuMessages.ShowGains, [.. RewardUtility.GetDisplayResourceChangeRewards(gains).OfType<ChangeIntAdd>()]);
    }, ShowNewCount);

    /// <summary>What is being bought is not taken away.</summary>
    void OnVaultExpired()
    {
        if (BusyRef > 0) return;
        PurchaseButton.SetInteratable(false);
        Ask((ClientRoom room) => room.Do_ResetMerchantVault(), _ => ShowNewCount());
    }

    void ShowNewCount()
    {
        if (!this.Exists()) return;
        ProgressBar.BeginSet(Vault.Contents, updatePipVisibility: true, FillSeconds, ShowCount, Ease.CubicOut);
        RefreshData();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == MenuEvent_OnPushComplete && !NetMember!.HasCompletedTutorial(Tutorials.Id.MerchantVault))
            Send(MenuMessages.ShowPages, new HowToPagedMenu.InitData(Tutorials.Id.MerchantVault));
        return message != MenuMessages.ShowPages.Name && base.OnControllerEvent(message, data);
    }

    protected override void OnDestroyed()
    {
        timer.Kill();
        base.OnDestroyed();
    }
}
