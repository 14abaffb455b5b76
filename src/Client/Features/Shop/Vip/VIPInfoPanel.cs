namespace Ostrevan.Client;

/// <summary>What every day by the fire brings, and how many are left.</summary>
public sealed class VIPInfoPanel : VyrnBehaviour
{
    const int ExampleDays = 30;

    VyrnMenu? parentMenu;

    public required Label GemsText { get; init; }
    public required Label RewardDaysLabel { get; init; }
    public required Label TotalDailyRewardsLabel { get; init; }
    public required SceneObject DaysRemainingGroup { get; init; }
    public required Label DaysRemainingText { get; init; }

    public void Initialise(VyrnMenu parentMenu)
    {
        this.parentMenu = parentMenu;
        var daily = GameVariables.Inst.VIPBaseDailyRewardsChangeSet;
        var gems = daily.Where(change => ResourceCache.IsGemHash(change.GetResourceHash())).Sum(change => change.GetAmount());
        GemsText.SetLocalizedText("[N_GEMS_EVERY_DAY]", gems);
        RewardDaysLabel.SetLocalizedText("[N_DAYS_OF_DAILY_REWARDS]", ExampleDays);
        var total = GameVariables.Inst.GetTotalBaseVIPRewards(ExampleDays) ?? [];
        TotalDailyRewardsLabel.Text = RewardUtility.GetDisplayResourceRewards(total, iconFirst: true);
        RefreshDisplay();
    }

    public void RefreshDisplay()
    {
        var days = parentMenu?.NetMember?.VIPDaysRemaining ?? 0;
        DaysRemainingGroup.SetActive(days > 0);
        if (days < 1) return;
        DaysRemainingText.SetLocalizedText(days == 1 ? "[VIP_N_DAY_REMAINING]" : "[VIP_N_DAYS_REMAINING]", days.Localize());
        DaysRemainingText.Color = ColorPaletteManager.GetColor(days > 1 ? "VIP_Remaining_Long" : "VIP_Remaining_Short");
    }
}
