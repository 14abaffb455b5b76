namespace Ostrevan.Client;

/// <summary>The player's minions, to be looked at, improved, woken or let go.</summary>
public sealed class TavernTabPanelMinionVault() : TavernTabPanel(TavernMenu.TavernTabType.MinionVault)
{
    public required MinionVaultPanel MinionVault { get; init; }

    internal static TavernTabPanelMinionVault Create()
    {
        var details = PanelMinionData.Create(PanelParts.Chosen);
        details.Footer!.Add((details.ActionButtonCost = TWButtonCost.Create(details.OnEquipEvent)).Object);
        var page = new TavernTabPanelMinionVault { MinionVault = MinionVaultPanel.Create(details) };
        // The place stays where it is while nobody is looked at.
        var place = new SceneObject("Details", new RectTransform()) { Kit.Stretched(details).Object };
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
        if (MinionVault.PanelActive) MinionVault.Rebuild();
        MinionVault.OnEnter();
        base.OnEnter();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        if (willBePoppedOrReplaced && MinionVault.PanelActive) MinionVault.OnExit();
        base.OnExit(willBePoppedOrReplaced);
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (MinionVault.Kind.Messages.Lock.TryRead(message, data, out var wanted)) MinionVault.MarkLocked(wanted.Id, wanted.IsLocked);
        if (message == MenuMessages.PurchaseCompleted.Name) MinionVault.RefreshPanelData();
        return base.OnControllerEvent(message, data);
    }
}
