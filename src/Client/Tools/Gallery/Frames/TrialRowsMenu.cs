namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A list of several kinds of rows, loaded by their templates: plain, in groups, and as buttons.</summary>
sealed class TrialRowsMenu : VyrnMenu
{
    const string Plain = "Gallery/Row", Button = "Gallery/ButtonRow", Group = "Gallery/GroupRow";

    [Template("Gallery/Rows")]
    static SceneObject Build()
    {
        var view = Kit.List(whenEmpty: "Nobody is here.");
        var list = new Rows { Scroller = view, EntryAssetReferences = [new(Plain), new(Button), new(Group)] };
        view.Object.Add(list);
        var menu = new TrialRowsMenu();
        return Kit.Screen(
            "Rows", menu, view.Object.Growing(),
            Kit.Row(
                Kit.Button("None", () => list.SetData([])), Kit.Button("Some", () => list.SetData(Rows.Create(30))),
                Kit.CallToAction("Five thousand", () => list.SetData(Rows.Create(5_000)))));
    }

    public override void OnEnter()
    {
        base.OnEnter();
        Object.GetComponentInChildren<Rows>(includeInactive: true)!.SetData(Rows.Create(30));
    }

    [Template(Plain)]
    static SceneObject BuildRow()
    {
        Label value = Kit.Text("", bold: true, alignment: Anchor.MiddleRight), name = Kit.Text("");
        return Kit.ListRow(new SimpleEnhancedScrollerItem { ValueLabel = value, ItemLabel = name }, name.Object.Growing(),
            value.Object.Sized(260));
    }

    [Template(Button)]
    static SceneObject BuildButtonRow()
    {
        var label = Kit.Text("", bold: true);
        var icon = Kit.Icon("SA_MenuIcons[gift]", 48);
        var button = new TWButton { Label = label, Icon = icon };
        var cell = new IconButtonCellView { Button = button };
        var row = Kit.ListRow(cell, cell.ButtonSelect, icon, label.Object.Growing());
        button.Button = row.GetComponent<VyrnButton>();
        row.Add(button);
        return row;
    }

    [Template(Group)]
    static SceneObject BuildGroupRow() =>
        Kit.ListRow(
            new SimpleEnhancedListGroup { GroupEntryPrefab = new Template("Star", () => Kit.Icon("SA_MenuIcons[star]", 56).Object) });

    sealed record Entry(int PrefabIndex, int Number) : IScrollerListData;

    sealed class Rows : EnhancedScrollerListArray<Entry>
    {
        public static Entry[] Create(int count) =>
            [.. Enumerable.Range(0, count).Select(i => new Entry(i % 5 == 4 ? 2 : i % 5 == 2 ? 1 : 0, i))];

        protected override void SetCellViewData(ListCell cell)
        {
            var number = Data![cell.DataIndex].Number;
            if (cell is SimpleEnhancedScrollerItem plain) plain.SetData(
                "", (number * 123_456_789L).Localize(), "A guest with a name that is rather long for a single row of this list");
            else if (cell is IconButtonCellView button) button.SetData(number % 2 == 0 ? "SA_MenuIcons[gift]" : "", "Take a present", null);
            else if (cell is SimpleEnhancedListGroup group) group.CreateEntries(number % 9 + 1);
        }
    }
}
