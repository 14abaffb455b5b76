namespace Ostrevan.Client;

/// <summary>Lets the player spread so many units over several resources, to be had or to be given away.</summary>
public sealed partial class ChooseResourceMenu : VyrnMenu
{
    /// <summary>So many presses at most spread whatever there is.</summary>
    const int MostPresses = 10;

    readonly Dictionary<string, int> selected = [];
    readonly List<ChooseResourceItem> items = [];
    InitData given = null!;

    public required Label TitleLabel { get; init; }
    public required Label SubtitleLabel { get; init; }
    public required Label FooterLabel { get; init; }
    public required Label SelectionCountLabel { get; init; }
    public required TWImage HeaderImage { get; init; }
    public required Button ConfirmSelectionButton { get; init; }
    /// <summary>Holds the resources.</summary>
    public required SceneObject Shelf { get; init; }

    public IReadOnlyList<ChooseResourceItem> Items => items;

    int Total => selected.Values.Sum();
    int Portion => Math.Max(1, given.DesiredAmount / MostPresses);

    public override void LoadData(MenuData? menuData)
    {
        given = menuData!.As<InitData>();
        foreach (var (type, amount) in given.SelectedResources) selected[type] = amount;
        TitleLabel.SetLocalizedText(given.TitleText);
        SubtitleLabel.SetLocalizedText(given.SubtitleText);
        FooterLabel.SetLocalizedText(given.HelpText);
        HeaderImage.SetImageAddress(given.ColorSchemeOverride == ShopColorScheme.None
            ? "" : AssetAddressUtility.GetShopColorSchemeGradient(given.ColorSchemeOverride));
        foreach (var hash in given.FilteredResourceHashes.Where(hash => hash != 0))
        {
            var item = ChooseResourceItem.Create(hash, () => Add(hash), () => Remove(hash));
            items.Add(item);
            item.Object.Awaken().Transform.SetParent(Shelf.Transform, keepWorldPlacement: false);
        }
        Refresh();
        base.LoadData(menuData);
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message is ControllerEvent_BumperLeft or ControllerEvent_BumperRight && items.Find(item => item.IsHighlighted) is { } item)
            (message == ControllerEvent_BumperLeft ? item.ButtonDecrement : item.ButtonIncrement).OnSubmit();
        return base.OnControllerEvent(message, data);
    }

    public void ButtonContinue()
    {
        given.OnResourcesSelected?.Invoke([.. selected.Keys], [.. selected.Values]);
        CloseMenu();
    }

    /// <summary>Where only one is to be had, another choice takes the place of the first.</summary>
    void Add(int hash)
    {
        if (CountUsed(hash) >= MostOf(hash)) return;
        if (given.DesiredAmount == 1) selected.Clear();
        var room = Math.Min(given.DesiredAmount - Total, MostOf(hash) - CountUsed(hash));
        if (room > 0) selected[ResourceCache.HashType[hash]] = CountUsed(hash) + Math.Min(Portion, room);
        Refresh();
    }

    void Remove(int hash)
    {
        var type = ResourceCache.HashType[hash];
        if (CountUsed(hash) > Portion) selected[type] -= Portion;
        else selected.Remove(type);
        Refresh();
    }

    void Refresh()
    {
        var isFull = Total >= given.DesiredAmount;
        SelectionCountLabel.SetLocalizedText("[ITEMS_SELECTED:N/N]", Total, given.DesiredAmount);
        ConfirmSelectionButton.Interactable = isFull;
        foreach (var item in items)
            item.Show(CountOwned(item.Hash), CountUsed(item.Hash), MostOf(item.Hash), hasRoom: !isFull || given.DesiredAmount == 1,
                isSpent: given.UseOwnedAmount);
    }

    int CountUsed(int hash) => selected.GetValueOrDefault(ResourceCache.HashType[hash]);
    int CountOwned(int hash) => NetMember?.GetNumResources(hash) ?? 0;

    /// <summary>Nobody gives away more than there is.</summary>
    int MostOf(int hash) => given.IncrementOnSelect ? given.DesiredAmount : Math.Min(CountOwned(hash), given.DesiredAmount);
}
