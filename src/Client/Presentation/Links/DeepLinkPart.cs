using System.Globalization;

namespace Ostrevan.Client;

/// <summary>One menu of a link.</summary>
/// <param name="Tab">The number of the page to open; none for a menu without pages, and for a page that does not exist.</param>
/// <param name="Data">What to show there; each menu reads it in its own way.</param>
public readonly record struct DeepLinkPart(DeepLinkMenu Menu, int? Tab = null, string Data = "")
{
    /// <summary>Menus with pages, which links name.</summary>
    public static IReadOnlyDictionary<DeepLinkMenu, Type> DeepLinkMenuTabEnumTypes { get; set; } = null!;

    public string Address => Menu switch
    {
        DeepLinkMenu.Inventory => AssetAddressConstants.Menu_Inventory,
        DeepLinkMenu.QuestPass => AssetAddressConstants.Menu_QuestPass,
        _ => "PF_Menu_" + Menu,
    };

    /// <summary>Opens over whatever the player is at. The others begin at home, or at a list that leads there.</summary>
    public bool IsAside => Menu is DeepLinkMenu.FlashOffer or DeepLinkMenu.Friends or DeepLinkMenu.Mail or DeepLinkMenu.News;

    /// <summary>None where the link has no part of this number.</summary>
    public static DeepLinkPart? Read(Dictionary<string, string?> link, int index, long date)
    {
        if (link.GetValueOrDefault($"menu{index}") is not { } name) return null;
        var menu = ParseMenu(name);
        var tab = FindTab(menu, link.GetValueOrDefault($"tab{index}"));
        var data = link.GetValueOrDefault($"data{index}") ?? "";
        // A season that is over has gone to the archive.
        if (menu == DeepLinkMenu.Season && int.TryParse(data, out var season) && season != SeasonDataManager.GetActiveSeasonId(date))
            menu = DeepLinkMenu.ArchiveLanding;
        return new DeepLinkPart(menu, tab, data);
    }

    internal static int? FindTab(DeepLinkMenu menu, string? name) =>
        DeepLinkMenuTabEnumTypes.TryGetValue(menu, out var tabs) ? ParseName(tabs, name) : null;

    static DeepLinkMenu ParseMenu(string name) =>
        int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? (DeepLinkMenu)number : (DeepLinkMenu)(ParseName(typeof(DeepLinkMenu), name) ?? (int)DeepLinkMenu.None);

    /// <summary>Exactly as it is written: an enumeration would also read lists and numbers.</summary>
    static int? ParseName(Type names, string? name) =>
        name != null && Enum.GetNames(names).Contains(name) ? Convert.ToInt32(Enum.Parse(names, name), CultureInfo.InvariantCulture) : null;
}
