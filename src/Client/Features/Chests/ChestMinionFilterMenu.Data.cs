namespace Ostrevan.Client;

public partial class ChestMinionFilterMenu : VyrnMenu
{
    /// <param name="currentSortMode">A <see cref="MinionList.SortMode"/>, as is what the update hears.</param>
    public sealed class InitData(int currentSortMode, Action<int>? onFilterUpdated, Action? onMenuClosed) : MenuData
    {
        public int CurrentSortMode { get; } = currentSortMode;
        public Action<int>? OnFilterUpdated { get; } = onFilterUpdated;
        public Action? OnMenuClosed { get; } = onMenuClosed;
    }
}
