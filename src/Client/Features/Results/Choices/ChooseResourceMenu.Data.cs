namespace Ostrevan.Client;

public sealed partial class ChooseResourceMenu
{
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
