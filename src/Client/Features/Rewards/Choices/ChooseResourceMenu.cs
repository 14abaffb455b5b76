namespace Ostrevan.Client;

/// <summary>Lets the player spread so many units over several resources, to be had or to be given away.</summary>
public sealed partial class ChooseResourceMenu : VyrnMenu
{
    /// <summary>So many presses on the pictures at most spread whatever there is.</summary>
    const int MostPresses = 10;
    /// <summary>A held button needs so many steps at most: one by one, thousands would take minutes.</summary>
    const int MostSteps = 100;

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
            var item = ChooseResourceItem.Create(
                hash, () => Add(hash, Portion), isHeld => Add(hash, GetStep(isHeld)), isHeld => Remove(hash, GetStep(isHeld)));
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

    int GetStep(bool isHeld) => isHeld ? (given.DesiredAmount + MostSteps - 1) / MostSteps : 1;

    /// <summary>Where only one is to be had, another choice takes the place of the first.</summary>
    void Add(int hash, int amount)
    {
        if (CountUsed(hash) >= MostOf(hash)) return;
        if (given.DesiredAmount == 1) selected.Clear();
        var room = Math.Min(given.DesiredAmount - Total, MostOf(hash) - CountUsed(hash));
        if (room > 0) selected[ResourceCache.HashType[hash]] = CountUsed(hash) + Math.Min(amount, room);
        Refresh();
    }

    void Remove(int hash, int amount)
    {
        var type = ResourceCache.HashType[hash];
        if (CountUsed(hash) > amount) selected[type] -= amount;
        else selected.Remove(type);
        Refresh();
    }

    void Refresh()
    {
        var isFull = Total >= given.DesiredAmount;
        SelectionCountLabel.SetLocalizedText("[ITEMS_SELECTED:N/N]", Total.Localize(), given.DesiredAmount.Localize());
        ConfirmSelectionButton.Interactable = isFull;
        foreach (var item in items)
            item.Show(CountOwned(item.Hash), CountUsed(item.Hash), MostOf(item.Hash), hasRoom: !isFull || given.DesiredAmount == 1,
                isSpent: given.UseOwnedAmount);
    }

    int CountUsed(int hash) => selected.GetValueOrDefault(ResourceCache.HashType[hash]);
    int CountOwned(int hash) => NetMember?.GetNumResources(hash) ?? 0;

    /// <summary>Nobody gives away more than there is.</summary>
    int MostOf(int hash) => given.IncrementOnSelect ? given.DesiredAmount : Math.Min(CountOwned(hash), given.DesiredAmount);

    /// <param name="desiredAmount">The units to spread.</param>
    /// <param name="onResourcesSelected">Gets the names of the resources and, in the same order, how much of each.</param>
    /// <param name="useOwnedAmount">They are taken from what the account owns.</param>
    /// <param name="incrementOnSelect">They come to what the account owns.</param>
    public sealed class InitData(
        string title, string subtitle, string help, int desiredAmount, Action<string[], int[]>? onResourcesSelected,
        ShopColorScheme colorScheme, IEnumerable<int> filteredResourceHashes, IEnumerable<int>? selectedHashes, bool useOwnedAmount,
        bool incrementOnSelect) : MenuData
    {
        /// <summary>For a reward that leaves it to the player what it is made of.</summary>
        /// <param name="choice">What the player has chosen before.</param>
        public InitData(string title, string subtitle, string help, Action<string[], int[]>? onResourcesSelected,
            ChangeIntAddWithChoice change,
            ChangeIntAddWithChoice.ChangeChoice? choice, ShopColorScheme colorScheme = ShopColorScheme.None, bool useOwnedAmount = false,
            bool incrementOnSelect = true)
            : this(title, subtitle, help, change.Value, onResourcesSelected, colorScheme, change.GetResourceHashes(), null,
                useOwnedAmount, incrementOnSelect)
        {
            foreach (var (name, amount) in (choice?.ResourcesSelected ?? []).Zip(choice?.ResouceAmounts ?? []))
                SelectedResources[name] = amount;
        }

        public string TitleText { get; } = title;
        public string SubtitleText { get; } = subtitle;
        public string HelpText { get; } = help;
        public int DesiredAmount { get; } = desiredAmount;
        public Action<string[], int[]>? OnResourcesSelected { get; } = onResourcesSelected;
        public ShopColorScheme ColorSchemeOverride { get; } = colorScheme;
        /// <summary>In the order in which they are shown.</summary>
        public int[] FilteredResourceHashes { get; } = [.. filteredResourceHashes];
        /// <summary>By name.</summary>
        public Dictionary<string, int> SelectedResources { get; } = (selectedHashes ?? []).Where(hash => hash != 0)
            .GroupBy(hash => ResourceCache.HashType[hash]).ToDictionary(group => group.Key, group => group.Count());
        public bool UseOwnedAmount { get; } = useOwnedAmount;
        public bool IncrementOnSelect { get; } = incrementOnSelect;
    }
}
