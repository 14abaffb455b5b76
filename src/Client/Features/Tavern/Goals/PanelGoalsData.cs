namespace Ostrevan.Client;

/// <summary>Goals by their groups: how far each track has come.</summary>
public sealed class PanelGoalsData : VyrnBehaviour
{
    readonly ToggleGroup groupToggles = new();
    readonly SceneObject tabs = Kit.Row(10);
    readonly GoalGroupList<GoalTrack> tracks = new(() => new GoalTrackProgressDisplay());
    TavernGoalsToggle[] groups = [];

    public ItemList<GoalTrack> GoalTasksScroller => tracks.List;
    public int SelectedGroupIndex { get; private set; } = -1;

    public PanelGoalsData() => _ = new SceneObject("Goals", new RectTransform())
    {
        this, groupToggles, new VerticalGroup { Spacing = 14 }, tabs.Tall(TableKit.StateTabHeight), tracks.Object,
    }.Growing();

    /// <summary>Opens on the first group in which something has been reached.</summary>
    /// <param name="goals">By group.</param>
    public void SetData(IReadOnlyDictionary<string, GoalTrack[]> goals)
    {
        foreach (var old in groups) old.Object.Destroy();
        groups = [.. goals.Select((group, index) => AddGroup(index, group.Key, group.Value))];
        SetSelectedGroupIndex(Math.Max(0, goals.Values.ToList().FindIndex(group => group.Any(track => track.Reached > 0))));
    }

    TavernGoalsToggle AddGroup(int index, string name, GoalTrack[] goals)
    {
        var group = TavernGoalsToggle.Create(name, groupToggles, () =>
        {
            SelectedGroupIndex = index;
            tracks.Show(name, goals);
        });
        group.SetData(goals.Sum(track => track.Reached), goals.Sum(track => track.Steps.Count), notifications: 0);
        tabs.Add(group.Object);
        return group;
    }

    public void SetSelectedGroupIndex(int index) => groups[index].Toggle.IsOn = true;

    /// <param name="direction">After the last group comes the first.</param>
    public void IncrementTab(int direction) => SetSelectedGroupIndex((SelectedGroupIndex + direction + groups.Length) % groups.Length);
}
