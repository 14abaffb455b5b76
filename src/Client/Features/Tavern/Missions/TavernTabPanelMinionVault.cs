namespace Ostrevan.Client;

/// <summary>The player's minions, to be looked at, improved, woken or let go.</summary>
public sealed class TavernTabPanelMinionVault() : TavernTabPanel(TavernMenu.TavernTabType.MinionVault)
{
    /// <summary>Whoever was looked at when another screen came; −1 for nobody.</summary>
    long chosen = -1;

    public required MinionVaultPanel MinionVault { get; init; }
    public required CanvasGroup Details { get; init; }

    /// <summary>By the menu that stands beside it: the player picks from the list, or sees it follow a filter.</summary>
    public bool IsListInUse => MinionVault.IsMassSelectionActive || MinionVault.FilterOptionsToggle is { IsOn: true };

    internal static TavernTabPanelMinionVault Create()
    {
        var details = PanelMinionData.Create(PanelParts.Chosen);
        details.Footer!.Add((details.ActionButtonCost = TWButtonCost.Create(details.OnEquipEvent)).Object);
        var page = new TavernTabPanelMinionVault { MinionVault = MinionVaultPanel.Create(details), Details = new CanvasGroup() };
        // The place stays where it is while nobody is looked at.
        var place = new SceneObject("Details", new RectTransform()) { page.Details, Kit.Stretched(details).Object };
        var halves = Kit.Halves(place.Half(), page.MinionVault.Object.Half());
        halves.Add(page);
        halves.Add(new TableLayout(isNarrow => TavernMenu.PlacePage(halves, isNarrow)));
        return page;
    }

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        base.BeginInit(parent, menuData, initComplete);
        MinionVault.Initialise(null, parent);
    }

    /// <summary>Also when the player comes back from improving one.</summary>
    public override void OnEnter()
    {
        Details.Alpha = 1;
        if (MinionVault.PanelActive) MinionVault.Rebuild();
        else MinionVault.SetData(new(chosen, equipMinionSlot: -1, CollectableVaultMode.View, elementFilterFlags: 0));
        MinionVault.OnEnter();
        base.OnEnter();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        Details.Alpha = 0;
        chosen = MinionVault.SelectedMinionPanel.CollectableProgress?.ResourceId ?? -1;
        if (willBePoppedOrReplaced && MinionVault.PanelActive) MinionVault.OnExit();
        base.OnExit(willBePoppedOrReplaced);
    }

    public override void Deactivate()
    {
        base.Deactivate();
        chosen = -1;
    }

    public override void OnAccountChanged() => MinionVault.SelectedMinionPanel.RefreshMinionStatus();

    public override bool OnControllerEvent(string message, object? data)
    {
        if (MinionVault.Kind.Messages.Lock.TryRead(message, data, out var wanted)) MinionVault.MarkLocked(wanted.Id, wanted.IsLocked);
        return base.OnControllerEvent(message, data);
    }
}
