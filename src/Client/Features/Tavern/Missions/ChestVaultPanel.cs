namespace Ostrevan.Client;

/// <summary>All places for chests, also those that are still to come. A chest that is pressed is opened, taken apart, or left to a
/// minion.</summary>
public sealed class ChestVaultPanel : VyrnBehaviour
{
    Func<VyrnMenu> menu = null!;

    public required Label SlotsAvailableText { get; init; }
    public required TWButton MinionsButton { get; init; }
    public required MenuNotificationIcon NewMinions { get; init; }
    /// <summary>How many kinds of minions the player has, of all that there are.</summary>
    public required ProgressBar MinionKinds { get; init; }
    public required ItemList<ChestSlot> Slots { get; init; }

    public static ChestVaultPanel Create(Func<VyrnMenu> menu)
    {
        var free = Kit.Note("");
        free.Alignment = Anchor.MiddleCenter;
        var minions = Kit.Button("", () => menu().Send(MenuMessages.ShowMinionVault, true));
        var kinds = ProgressBar.Create("bar_brass", isTold: true);
        kinds.ProgressLocalization = "[CHEST_VAULT_MINION_KINDS]";
        ChestVaultPanel panel = null!;
        panel = new ChestVaultPanel
        {
            menu = menu, SlotsAvailableText = free, MinionsButton = TWButton.On(minions),
            NewMinions = MenuNotificationIcon.OnCorner(minions.Object), MinionKinds = kinds,
            Slots = Kit.List("", () => new ChestVaultItem { Player = () => menu().NetMember!, Choose = slot => panel.Choose(slot) }),
        };
        Kit.Panel(Kit.Heading("[CHEST_VAULT_HEADER]"), free, panel.Slots.Object, kinds.Object, minions.Object).Add(panel);
        return panel;
    }

    /// <summary>As at home, the place by the fire leads there.</summary>
    void Choose(ChestSlot slot)
    {
        if (slot.Chest is { } chest) menu().Send(MenuMessages.ShowChest, chest.ResourceId);
        else MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_VIP);
    }

    public void Refresh()
    {
        var member = menu().NetMember!;
        var count = member.Minions.Count;
        var most = member.GetResourceCap(ResourceCapType.Minion);
        var free = member.MaxStoredChests - member.Chests.Count;
        if (free > 0)
            SlotsAvailableText.SetLocalizedText(
                free == 1 ? "[CHEST_VAULT_SLOTS_AVAILABLE]" : "[CHEST_VAULT_SLOTS_AVAILABLE_PLURAL]", free);
        else SlotsAvailableText.SetLocalizedText("[CHEST_VAULT_SLOTS_FULL]", member.MaxStoredChests, member.MaxStoredChests);
        SlotsAvailableText.Color = ColorPaletteManager.GetColor(free > 0 ? "Text_Chest_Available" : "Text_Chest_Full");
        MinionsButton.SetText(
            "[CHEST_VAULT_MINIONS]", count > most ? TextUtility.ColorString("Resource_Cap", count.Localize()) : count.Localize(),
            most.Localize());
        ShowNewMinions();
        MinionKinds.Initialise(
            member.Minions.DistinctBy(minion => minion.MinionId).Count(), MinionDataManager.GetReleasedCount(member.GetDate()));
        Slots.Items = ChestSlot.FindAll(member);
    }

    /// <summary>That they have been seen the server may say later.</summary>
    public void ShowNewMinions() => NewMinions.SetData(menu().NetMember?.GetNumNewMinions(uniqueOnly: true) ?? 0);
}
