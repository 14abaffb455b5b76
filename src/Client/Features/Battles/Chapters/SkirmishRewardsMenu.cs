namespace Ostrevan.Client;

/// <summary>How likely which chest is after a skirmish.</summary>
public sealed class SkirmishRewardsMenu : VyrnMenu
{
    const float Width = 720;

    public required ChestDropRateDisplay[] ChestDropRates { get; init; }

    [Template(AssetAddressConstants.Menu_SkirmishRewards)]
    static SceneObject Build()
    {
        var rates = CreateRates();
        return Kit.Popup("[REWARDS]", new SkirmishRewardsMenu { ChestDropRates = rates }, Width, Kit.Note("[CHEST_CHANCES]"),
            Kit.Row(16, [.. rates]));
    }

    public override void OnPush()
    {
        ShowRates(ChestDropRates, BattleData.Type.Skirmish);
        base.OnPush();
    }

    internal static ChestDropRateDisplay[] CreateRates() =>
        [.. Enumerable.Range(0, GameVariables.Inst.ChestTierChancesPerGameMode[(int)BattleData.Type.Skirmish]!.Length)
            .Select(_ => ChestDropRateDisplay.Template.Build().GetComponent<ChestDropRateDisplay>()!)];

    internal static void ShowRates(ChestDropRateDisplay[] displays, BattleData.Type battleType)
    {
        var chances = GameVariables.Inst.ChestTierChancesPerGameMode[(int)battleType] ?? [];
        foreach (var (tier, display) in displays.Index()) display.SetData(tier, chances.ElementAtOrDefault(tier)?.Weight ?? 0);
    }
}
