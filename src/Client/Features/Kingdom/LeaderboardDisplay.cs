namespace Ostrevan.Client;

/// <summary>One of several rankings side by side. Who is not on it stands below.</summary>
public sealed class LeaderboardDisplay
{
    const string Crests = "SA_Resources[crests]";
    const float HeadHeight = 44;

    readonly LeaderboardList list = LeaderboardList.Create(Crests);
    readonly Label note = Kit.Text("[LEADERBOARD_COMES]", color: Palette.Quiet, alignment: Anchor.MiddleCenter);
    readonly LeaderboardListEntry unranked = LeaderboardListEntry.Template.Build().GetComponent<LeaderboardListEntry>()!;

    public LeaderboardDisplay(string title, params SceneObject[] beside)
    {
        var head = Kit.Row(16, [Kit.Text(title, bold: true).Object.Growing(), .. beside]).Tall(HeadHeight);
        head.GetComponent<HorizontalGroup>()!.Padding = new Padding(16, 0);
        Object = Kit.Column(14, head, list.Object, note.Object.Growing(), unranked.Object);
        list.Object.SetActive(false);
        unranked.Object.SetActive(false);
    }

    public SceneObject Object { get; }

    /// <param name="ownPlace">The row to begin with; −1 for none.</param>
    public void Show(IReadOnlyList<LeaderboardList.Data> rows, int ownPlace, ILeaderboardEntry? own, VyrnMenu menu)
    {
        list.Object.SetActive(rows.Count > 0);
        note.Object.SetActive(rows.Count == 0);
        note.SetLocalizedText("[NO_LEADERBOARD_ENTRIES]");
        if (ownPlace > 0) list.SetInitialDataIndex(ownPlace);
        list.SetData(rows, menu);
        unranked.Object.SetActive(own != null);
        if (own == null) return;
        unranked.SetData(own, positionRewards: null, menu);
        unranked.SetValueIconAddress(Crests);
        unranked.SetHighlighted(true);
    }
}
