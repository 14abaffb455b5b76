namespace Ostrevan.Client;

/// <summary>Tells where a material can be had, and leads there.</summary>
public sealed class MaterialFinderMenu : VyrnMenu
{
    const float Width = 980, IconSize = 150;
    const int MostPlaces = 5;

    public required TWResourceIcon ResourceIcon { get; init; }
    public required Label MaterialTitleLabel { get; init; }
    public required Label MaterialDescriptionLabel { get; init; }
    public required MaterialFinderEntry[] Entries { get; init; }
    public string ResourceType { get; private set; } = "";

    public override bool AwaitsReturn => true;

    [Template(AssetAddressConstants.Menu_MaterialFinder)]
    static SceneObject Build()
    {
        MaterialFinderMenu menu = null!;
        menu = new MaterialFinderMenu
        {
            ResourceIcon = TWResourceIcon.Create(), MaterialTitleLabel = Kit.Heading(""),
            MaterialDescriptionLabel = Kit.Text("", color: Palette.Quiet),
            Entries = [.. Enumerable.Range(0, MostPlaces).Select(_ => MaterialFinderEntry.Create(() => menu.CloseMenu()))],
        };
        return Kit.Popup(menu.MaterialTitleLabel, menu, Width,
            [Kit.Row(menu.ResourceIcon.Object.Sized(IconSize, IconSize), menu.MaterialDescriptionLabel.Object.Growing()).Tall(IconSize),
                .. menu.Entries.Select(entry => entry.Object)]);
    }

    [Sample]
    static MenuData Sample() => new InitData("ShardWeapon0");

    /// <exception cref="InvalidOperationException">Nobody has told where the material is.</exception>
    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        ResourceType = data.ResourceType;
        if (!GameVariables.Inst.MaterialFinder.TryGetMaterialFinderData(ResourceType, out var places, out var key))
            throw new InvalidOperationException("Could not find material finder data for resource: " + ResourceType);
        ResourceIcon.SetBaseResourceIcon(ResourceCache.TypeHash[ResourceType]);
        MaterialTitleLabel.SetLocalizedText(LocalizationCodesUtility.GetResourceName(ResourceType));
        MaterialDescriptionLabel.Text = AskForRoom(data.Price)
            ?? LocalizationCodesUtility.GetResourceDescription(ResourceCache.TypeHash[ResourceType]).Localize();
        foreach (var (index, entry) in Entries.Index())
        {
            entry.Object.SetActive(index < places.Locations.Length);
            if (index >= places.Locations.Length) continue;
            var link = places.LocationDeepLinks[index];
            if (places.Data != null && !link.Contains("data=", StringComparison.Ordinal)) link += $"&data={places.Data}";
            entry.SetData(
                NetMember!, LocalizationCodesUtility.GetMaterialFinderLocationName(places.Locations[index]),
                places.LocalizeDescription(ResourceType, index, key), link);
        }
        base.LoadData(menuData);
    }

    /// <summary>However much is found, the price can't be paid before the player can keep as much.</summary>
    string? AskForRoom(int price) =>
        Enum.TryParse<ResourceCapType>(ResourceType, out var store) && NetMember!.GetResourceCap(store) is var room && price > room
            && NetMember.GetResourceCapIcreaseHelp(store) is { } advice
            ? "[REWARD_LIST_CURRENT:N]".Localize(
                    $"{NetMember.GetNumResources(ResourceCache.TypeHash[ResourceType]).Localize()}/{room.Localize()}")
                + $"\n{TextUtility.ColorString("Resource_Cap", advice.Localize())}"
            : null;

    /// <param name="price">What the player cannot pay; 0 for whoever only asks where the material is.</param>
    public sealed class InitData(string resourceType, int price = 0) : MenuData
    {
        public InitData(int hash) : this(ResourceCache.HashType[hash]) { }

        public string ResourceType { get; } = resourceType;
        public int Price { get; } = price;
    }
}
