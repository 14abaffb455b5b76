namespace Ostrevan.Client;

/// <summary>Gathers something all day long, until there is no more room for it at home or with the player.</summary>
public class BuildingHarvester : BuildingPanel
{
    const int Hour = TimeUtility.HOURS_TO_SECONDS;

    int shownAmount;

    public enum ModeType { Resting, Collect, Full }

    public BuildingHarvester() => TimerPanel = Kit.Row(Kit.Hourglass(TimerText));

    public ModeType CurrentMode => BuildingResource.RemainingTime != 0 ? ModeType.Resting
        : BuildingResource.RemainingCollectionTime > 0 ? ModeType.Collect : ModeType.Full;

    public Label TimerText { get; } = Kit.Text("", bold: true);
    public Label StoredAmountText { get; } = Kit.Text("", FontSizes.Heading, Palette.Light, bold: true, Anchor.MiddleCenter);
    public Label ResourceAtCapacityErrorText { get; } = Kit.Text("", alignment: Anchor.MiddleCenter);
    public SceneObject TimerPanel { get; }

    /// <summary>The colour of what makes it gather faster.</summary>
    protected virtual string RateColor => BuildingTexts.LevelColor;

    protected override IEnumerable<string> Describe()
    {
        var (hours, hourly, name) = Measure(BuildingResource);
        var other = CompareBuildingResource is { } compare ? Measure(compare) : default((int Hours, int Hourly, string Name)?);
        yield return "[HARVESTING_HOURLY_PRODUCTION]".Localize(
            RateColor, BuildingTexts.AppendCompare(hourly, other?.Hourly), name);
        yield return "[HARVESTING_FULL_CAPACITY_DURATION]".Localize(
            BuildingTexts.GetHexColor(BuildingResource.CurrentRarity),
            BuildingTexts.AppendCompare(hours * hourly, other?.Hours * other?.Hourly), name);
    }

    /// <summary>In whole hours, and what a whole one brings.</summary>
    static (int Hours, int Hourly, string Name) Measure(BuildingResource building)
    {
        var hours = building.TotalCollectionTime / Hour;
        if (building.TotalResources is not [ChangeIntAdd harvest, ..]) return (hours, 0, "");
        var name = LocalizationCodesUtility.GetResourceName(harvest.Hash, plural: true).Localize();
        return (hours, hours == 0 ? 0 : harvest.Value / hours, name);
    }

    public override void Refresh()
    {
        base.Refresh();
        var isResting = CurrentMode == ModeType.Resting;
        var isFull = !isResting && BuildingResource.IsAnyFull();
        ShowStored(isResting ? 0 : CountStored());
        ResourceAtCapacityErrorText.Object.SetActive(isFull);
        if (isFull) ResourceAtCapacityErrorText.Text = DescribeFull();
        ButtonAction.SetText("[COLLECT_REWARDS]");
        ButtonAction.SetCostText("");
        TimerPanel.SetActive(!isResting || BuildingResource.Timer != null);
        if (isResting && BuildingResource.Timer is { } rest) CountDown(TimerText, rest.EndDate, "[HARVESTING_DURATION_N]");
        else if (CurrentMode == ModeType.Collect)
            CountDown(TimerText, BuildingResource.EndCollectionDate, "[HARVESTING_READY_TO_COLLECT_FULL_IN]", _ => GatherOn());
        else TimerText.SetLocalizedText("[HARVESTING_FULL_CAPACITY]");
    }

    /// <summary>With what would make more room, as long as anything does.</summary>
    string DescribeFull()
    {
        var text = $"[ERROR_HARVESTING_{UpperRole}_RESOURCE_CAPACITY]".Localize();
        var purse = Enum.Parse<ResourceCapType>(ResourceCache.HashType[BuildingResource.ResourceHashes.Single()]);
        return NetMember.GetResourceCapIcreaseHelp(purse) is { } advice ? $"{text}\n{advice.Localize()}" : text;
    }

    /// <summary>While the player stays at the door.</summary>
    void GatherOn()
    {
        if (CountStored() is var amount && amount != shownAmount) ShowStored(amount);
    }

    void ShowStored(int amount)
    {
        shownAmount = amount;
        StoredAmountText.Object.SetActive(amount > 0);
        StoredAmountText.SetLocalizedText($"[HARVESTING_{UpperRole}_CURRENT_CAPACITY]", amount);
        ButtonAction.Object.SetActive(BuildingResource.CanCollect());
    }

    /// <summary>As much as the player would get. No time at all would count as all of it.</summary>
    int CountStored() => BuildingResource is { ElapsedCollectionTime: > 0, CurrentResources: [ChangeIntAdd harvest, ..] }
        ? harvest.Value : 0;

    protected override void DoAction() => Ask(room => room.Do_FollowerCollect(BuildingResource.Hash));
}
