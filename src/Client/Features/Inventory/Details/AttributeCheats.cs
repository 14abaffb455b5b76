namespace Ostrevan.Client;

/// <summary>Gives a piece of gear another attribute, while the one in its place is explained.</summary>
static class AttributeCheats
{
    public const string CheatGroup = "Gear";

    /// <summary>Only for what was rolled on the piece itself.</summary>
    public static void Add(AttributeTooltipMenu menu, ItemResource item, string attribute)
    {
        var slot = Array.IndexOf(item.GetAttributes(), attribute);
        if (slot < 0) return;
        var options = item.GetPossibleAttributes(slot).Distinct()
            .ToDictionary(static name => $"{name} - {LocalizationCodesUtility.GetAttributeName(name).Localize()}");
        string[] names = [.. options.Keys.Order(StringComparer.Ordinal)];
        CheatsMenu.AddCheat(CheatGroup, new CheatDataList("Set Attribute", chosen => menu.Ask(
            (ClientRoom room) => room.Do_Cheat("setAttributeOnItem", [slot], [options[chosen]], [item.ResourceId]),
            _ => menu.CloseMenu()), names, defaultSelectionIndex: 0));
    }

    public static void Remove() => CheatsMenu.RemoveCheatGroup(CheatGroup);
}
