namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Ten thousand rows of two heights in a dozen cells.</summary>
sealed class ListsPage : Component, IListSource
{
    const int RowCount = 10_000;
    static readonly string[] names = ["Tusk the Loud", "Mother Bramble", "Old Pim", "The Abbess Below", "Aldra", "The Lamp-Eater"];
    static readonly string[] gems = ["fire", "poison", "light", "ice", "dark", "skull"];

    static readonly Template<PersonRow> rowTemplate = new("PersonRow", PersonRow.Build);

    public static SceneObject Build()
    {
        var source = new ListsPage();
        var list = Kit.List(source);
        var jump = Kit.Row(16,
            Kit.Button("First", () => list.JumpTo(0, seconds: 0.3f)),
            Kit.Button("Row 5,000", () => list.JumpTo(4_999, seconds: 0.3f)),
            Kit.Button("Last", () => list.JumpTo(RowCount - 1, seconds: 0.3f)));
        var panel = Kit.Panel(Kit.Heading("Ten thousand guests"), Kit.Divider(), list.Object.Growing(), jump);
        panel.Add(source);
        return panel;
    }

    public int GetNumberOfCells(ListView list) => RowCount;
    public float GetCellViewSize(ListView list, int dataIndex) => dataIndex % 5 == 0 ? 120 : 76;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var row = list.TakeCell(rowTemplate);
        var who = dataIndex % names.Length;
        row.Fill($"{dataIndex + 1:N0}", names[who], $"SA_ElementTypes[{gems[who]}]",
            dataIndex % 5 == 0 ? "Brings a chair, and somebody to sit on it." : "");
        return row;
    }

    sealed class PersonRow : ListCell
    {
        public required Label Number { get; init; }
        public required Label Name { get; init; }
        public required Label About { get; init; }
        public required Image Gem { get; init; }

        public static PersonRow Build()
        {
            var number = Kit.Note("");
            var name = Kit.Text("", bold: true);
            var about = Kit.Note("");
            number.Alignment = Anchor.MiddleRight;
            var gem = Kit.Icon("SA_ElementTypes[fire]", 52);
            var row = new PersonRow { Number = number, Name = name, About = about, Gem = gem };
            Kit.ListRow(row, number.Object.Sized(90), gem, Kit.Column(0, name, about).Growing());
            return row;
        }

        public void Fill(string number, string name, string gem, string about)
        {
            Number.Text = number;
            Name.Text = name;
            About.Text = about;
            About.Object.SetActive(about.Length > 0);
            Gem.Sprite = Kit.Sprite(gem);
        }
    }
}
