using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>What an adventure is called, how far the player is, how long it lasts, what its merchants take, and what holds in its
/// fights.</summary>
public sealed class AdventureHeader : VyrnBehaviour
{
    const float ModifierSize = 44, RulesWidth = 210, RulesHeight = 56;

    TaskHandle countdown, showingModifiers;

    public required Label AdventureName { get; init; }
    public required Label AdventureTimeRemaining { get; init; }
    public required Label Currencies { get; init; }
    public required Label EnergyAmountLabel { get; init; }
    public required Label DifficultyLabel { get; init; }
    public required ProgressBar Progress { get; init; }
    public required StatusEffectList Modifications { get; init; }

    public static AdventureHeader Create(Action showRules)
    {
        Label name = Kit.Text("", FontSizes.Heading, bold: true), time = Kit.Note(""), energy = Kit.Text("", FontSizes.Note, bold: true),
            difficulty = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleRight);
        var currencies = Kit.Text("", bold: true);
        currencies.Wraps = false;
        time.Wraps = false;
        difficulty.Wraps = false;
        time.Alignment = Anchor.MiddleRight;
        var progress = ProgressBar.Create("bar_brass");
        var modifiers = new RectTransform();
        var header = new AdventureHeader
        {
            AdventureName = name, AdventureTimeRemaining = time, Currencies = currencies, EnergyAmountLabel = energy,
            DifficultyLabel = difficulty, Progress = progress, Modifications = new StatusEffectList { ModificationParent = modifiers },
        };
        var row = new SceneObject("Modifiers", modifiers) { new HorizontalGroup { Spacing = 8 }, header.Modifications }
            .Sized(height: ModifierSize);
        Kit.Column(8, Kit.Row(16, name.Object.Growing(), currencies.Object.Sized(flexible: 0), time.Object.Sized(flexible: 0)),
            progress.Object, Kit.Row(16, energy.Object.Growing(), row, difficulty.Object,
                Kit.Button("[ADVENTURE_RULES]", showRules).Object.Sized(RulesWidth, RulesHeight, flexible: 0))).Add(header);
        return header;
    }

    public void Refresh(AdventureMapMenu menu)
    {
        if (menu.ActiveAdventureData is not { } map) return;
        var run = menu.Run;
        var hero = menu.NetMember!.GetActiveHero()!;
        AdventureName.SetLocalizedText(menu.EventData.Name ?? "");
        // What is left of the last run counts once the next has begun.
        Currencies.Text = run == null ? "" : TellCurrencies(map, run);
        Progress.Initialise(run?.GetPercentCompleted(map) ?? 0, 100);
        EnergyAmountLabel.SetLocalizedText(
            run == null || menu.AdventureComplete ? "" : run.UnlimitedEnergy ? "[UNLIMITED_ENERGY_ADVENTURE]" : "[ADVENTURE_ENERGY_N_OF_N]",
            // What was bought goes beyond what the days bring.
            $"{run?.Energy}", $"{Math.Max(run?.Energy ?? 0, run?.EnergyMax ?? 0)}",
            run == null ? "" : WayAhead.CountEnergy(map, run).Localize());
        DifficultyLabel.SetLocalizedText(run == null ? "" : LocalizationCodesUtility.AdventureDifficulty(run.Difficulty));
        ShowModifiers(FindModifiers(map, run));
        countdown.Kill();
        if (run?.Completed == true) AdventureTimeRemaining.SetLocalizedText("[ADVENTURE_COMPLETE_HEADER]");
        else if (!map.HeroCanAccess(hero)) AdventureTimeRemaining.SetLocalizedText("[LEVEL_N_REQUIRED]", map.LevelRequired);
        else countdown = MecUtility.BeginUpdateCountdownLabel(
            AdventureTimeRemaining, menu.EventData.EndDate, menu.NetMember.GetDateOffset(),
            () => MecUtility.DoActionWhenFalse(menu, () => menu.NetClient is { RoomChangePossiblyPending: true }, () => End(menu)),
            "[ADVENTURE_ENDS_IN_N]");
    }

    /// <summary>The list takes nothing new while it loads, and setting out refreshes more than once.</summary>
    void ShowModifiers(BattleData.BattleMod[] modifiers)
    {
        showingModifiers.Kill();
        showingModifiers = MecUtility.DoActionWhenFalse(this, Modifications.IsBusy, () => Modifications.Initialize(modifiers, null));
    }

    /// <summary>What holds in every fight, also what the player has been given on the way.</summary>
    internal static BattleData.BattleMod[] FindModifiers(AdventureData map, AdventureProgressResource? run) =>
        [.. map.BattleModifiers ?? [], .. run?.GetBattleModifiers() ?? []];

    /// <summary>What merchants on the way take, with its pictures.</summary>
    internal static string TellCurrencies(AdventureData map, AdventureProgressResource? run) =>
        string.Join("  ", (map.CurrencyFileBases ?? []).Select((_, index) =>
        {
            var currency = ResourceCache.TypeHash[$"{Constants.Resources.AdventureCurrencyPrefix}{index}"];
            return RewardUtility.BuildResourceCostString(
                currency, run?.GetInt(currency) ?? 0, iconFirst: true, resourceCurrencyParentOverride: run ?? (IResourceCurrencyParent)map);
        }));

    /// <summary>What was earned comes by mail. Nothing that stands over the map may outlive it.</summary>
    static void End(AdventureMapMenu menu)
    {
        // Whoever still fights, or is elsewhere, hears it when they come back.
        if (menu.AdventureRoom is not { CanBeAsked: true }) return;
        MenuSystem.Get(MenuSystem.LayerType.Popup)?.BeginPopAllMenus();
        if (menu.IsOwnersActiveMenu()) menu.Leave();
        else if (menu.Owner!.HasMenuOfType<AdventureMenu>()) menu.Owner.BeginPopToMenuOfType<AdventureMenu>();
        else StructureController.BeginReturnToAnchorMenu();
    }
}
