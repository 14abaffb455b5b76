namespace Ostrevan.Client;

static class RowList
{
    /// <summary>In place of what stood there.</summary>
    public static void SetRows(this ScrollView list, IEnumerable<SceneObject> rows)
    {
        for (var row = list.Content!.ChildCount - 1; row >= 0; row--) list.Content.GetChild(row).Object.Destroy();
        foreach (var row in rows) list.Content.Object.Add(row);
        list.Offset = default;
    }

    /// <summary>Below what the rows are changed with, where directions lead to it.</summary>
    public static SceneObject Footer(Button button)
    {
        var row = Kit.Row(button);
        row.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleRight;
        return row;
    }
}
