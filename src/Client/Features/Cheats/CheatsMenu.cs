namespace Ostrevan.Client;

/// <summary>Lists what developers can do, in groups. Features add their group when they come on screen, and remove it when they
/// leave.</summary>
public sealed partial class CheatsMenu : VyrnMenu
{
    /// <summary>Side by side.</summary>
    const int MostTabs = 8, MostTabsNarrow = 4;

    static readonly OrderedDictionary<string, List<CheatData>> groups = [];

    string[] cheatGroupKeys = [];
    Toggle[] tabs = [];
    string shownGroup = "";

    /// <summary>Adds what belongs to no feature.</summary>
    public static Action AddTools { get; set; } = null!;

    public static IReadOnlyList<string> CheatGroupOrder => groups.Keys;
    public static IReadOnlyList<CheatData> CheatsOf(string cheatGroupName) => groups[cheatGroupName];

    public required SceneObject TabRows { get; init; }
    public required ScrollView CheatScrollView { get; init; }

    /// <summary>Takes the place of one with the same name.</summary>
    public static void AddCheat(string cheatGroupName, CheatData cheatData)
    {
        if (!groups.TryGetValue(cheatGroupName, out var cheats)) groups.Add(cheatGroupName, cheats = []);
        var known = cheatData.Name == "" ? -1 : cheats.FindIndex(cheat => cheat.Name == cheatData.Name);
        if (known < 0) cheats.Add(cheatData);
        else cheats[known] = cheatData;
    }

    public static void RemoveCheatGroup(string cheatGroupName) => groups.Remove(cheatGroupName);

    public static void RemoveCheat(string cheatGroupName, string cheatName)
    {
        if (!groups.TryGetValue(cheatGroupName, out var cheats)) return;
        var cheat = cheats.FindIndex(cheat => cheat.Name == cheatName);
        if (cheat >= 0) cheats.RemoveAt(cheat);
        if (cheats.Count == 0) groups.Remove(cheatGroupName);
    }

    /// <summary>Shows what has changed in the group, where the menu is scrolled to.</summary>
    public static void RefreshActiveCheatsTab()
    {
        foreach (var menu in MenuSystem.All.Select(static system => system.CurrentMenu).OfType<CheatsMenu>())
        {
            if (!groups.ContainsKey(menu.shownGroup)) continue;
            var offset = menu.CheatScrollView.Offset;
            menu.ShowCheatGroup(menu.shownGroup);
            menu.CheatScrollView.Offset = offset;
        }
    }

    public static void Close()
    {
        foreach (var layer in new[] { MenuSystem.LayerType.Overlay, MenuSystem.LayerType.Popup })
            if (MenuSystem.Get(layer)?.CurrentMenu is CheatsMenu menu) menu.CloseMenu();
    }

    /// <summary>From now on F1 opens the menu, for those whom the server knows as developers.</summary>
    public static void WaitForKey()
    {
        AddTools();
        Engine.Tasks.StartSingle(WaitForKeyAsync(), nameof(WaitForKey), SingleRule.Keep);
    }

    static IEnumerator<Wait> WaitForKeyAsync()
    {
        while (true)
        {
            yield return Wait.Until(static () => Engine.Keys.WasPressed(Key.F1), mayLast: true);
            if (MenuSystem.Get(MenuSystem.LayerType.Overlay) is { CurrentMenu: null, Transitioning: false }
                && MenuSystem.Get(MenuSystem.LayerType.Primary)?.GetCurrentRoomController() is { NetMember: { } member } controller)
                Open(controller, member);
            yield return Wait.NextFrame;
        }
    }

    static void Open(RoomController controller, Member member)
    {
        if (member.IsDeveloper) MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Overlay, Address);
        // The server refuses it, and says how to become a developer.
        else controller.Ask((ClientRoom room) => room.Do_GetAccountTemplates());
    }

    /// <summary>The menu below has its system bar back.</summary>
    public override void OnPop()
    {
        base.OnPop();
        MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu?.UpdateSystemBar(null);
    }

    public override void LoadData(MenuData? menuData)
    {
        cheatGroupKeys = [.. groups.Keys];
        var group = new ToggleGroup();
        tabs = Array.ConvertAll(cheatGroupKeys, key => Kit.Tab(key, group, () => ShowCheatGroup(key)));
        TabRows.Add(group);
        var most = Engine.Screen.Orientation == Orientation.Portrait ? MostTabsNarrow : MostTabs;
        TabRows.Add([.. tabs.Chunk(most).Select(row => Kit.Row(6, [.. row.Select(tab => tab.Object)]))]);
        if (tabs.Length > 0) tabs[0].IsOn = true;
        base.LoadData(menuData);
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message is not (ControllerEvent_BumperLeft or ControllerEvent_BumperRight)) return base.OnControllerEvent(message, data);
        IncrementTabCategory(message == ControllerEvent_BumperLeft ? -1 : 1);
        return true;
    }

    public void IncrementTabCategory(int direction)
    {
        var chosen = Array.FindIndex(tabs, tab => tab.IsOn);
        if (chosen >= 0) tabs[(chosen + direction + tabs.Length) % tabs.Length].IsOn = true;
    }

    /// <exception cref="InvalidOperationException">The group has been removed since the menu was opened.</exception>
    public void ShowCheatGroup(string groupName)
    {
        if (!groups.TryGetValue(groupName, out var cheats))
            throw new InvalidOperationException("Failed to get cheats for group name " + groupName);
        shownGroup = groupName;
        CheatScrollView.SetRows(cheats.Zip(FindBands(cheats), (cheat, band) => CreateRow(cheat, bandColors[band])));
    }

    internal static IEnumerable<int> FindBands(IEnumerable<CheatData> cheats)
    {
        var count = 0;
        foreach (var cheat in cheats)
        {
            yield return count % bandColors.Length;
            if (cheat.IsCheatFunction) count++;
        }
    }
}
