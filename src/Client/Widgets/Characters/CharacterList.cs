namespace Ostrevan.Client;

/// <summary>The characters of a battle, side by side. Behind those who are sure to come stand some of whom only a few will.</summary>
public sealed class CharacterList : VyrnBehaviour, IListSource
{
    const float TitleWidth = 150;

    static readonly Template<TitleCell> titleTemplate = new("CharacterListTitle", () =>
    {
        var cell = new TitleCell { Text = Kit.Note("") };
        cell.Text.Alignment = Anchor.MiddleCenter;
        _ = new SceneObject("Title", new RectTransform()) { cell, Kit.Stretched(cell.Text, 8).Object };
        return cell;
    });

    readonly List<CharacterListItem.Data> characters = [];

    /// <summary>Where the title stands; none without one.</summary>
    int titleIndex = -1;

    public required ListView Scroller { get; init; }
    /// <summary>The list is as wide as its characters up to here; then it scrolls, and takes what room there is besides.</summary>
    public required float MaxWidth { get; init; }
    public Template<CharacterListItem> Look { get; init; } = CharacterListItem.Template;
    /// <summary>How many of those behind the title will come.</summary>
    public int OptionalCharacterCount { get; private set; }
    public bool HasCharacterData => characters.Count > 0;
    public int GetCharacterCount() => characters.Count;
    public int[] GetCharacterIds() => [.. characters.Select(character => character.Id)];

    /// <param name="environmentId">Where they wait; negative for nowhere.</param>
    public void SetCharacters(IEnumerable<CharacterDataProgress> shown, int environmentId) =>
        SetCharacters([.. shown.Select(character => new CharacterListItem.Data(character, environmentId))], randomCharacters: 0, []);

    public void SetCharacters(IReadOnlyCollection<CharacterListItem.Data> shown, int randomCharacters,
        IReadOnlyCollection<CharacterListItem.Data> optionalCharacters)
    {
        characters.Clear();
        characters.AddRange(shown);
        characters.AddRange(optionalCharacters);
        OptionalCharacterCount = randomCharacters;
        titleIndex = optionalCharacters.Count > 0 ? shown.Count : -1;
        var cells = Enumerable.Range(0, GetNumberOfCells(Scroller)).Sum(cell => GetCellViewSize(Scroller, cell) + Scroller.Spacing);
        Scroller.Object.Sized(width: Math.Min(MaxWidth, cells), flexible: cells > MaxWidth ? 1 : 0);
        Scroller.Source = this;
    }

    /// <summary>How many come of those beside the label.</summary>
    public static void TellDrawn(Label label, int count) =>
        label.SetLocalizedText(count == 1 ? "[N_RANDOM_ENEMY]" : "[N_RANDOM_ENEMY_PLURAL]", count);

    public int GetNumberOfCells(ListView list) => characters.Count + (titleIndex < 0 ? 0 : 1);
    public float GetCellViewSize(ListView list, int dataIndex) => dataIndex == titleIndex ? TitleWidth : CharacterListItem.Width;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        if (dataIndex == titleIndex)
        {
            var title = list.TakeCell(titleTemplate);
            TellDrawn(title.Text, OptionalCharacterCount);
            return title;
        }
        var cell = list.TakeCell(Look);
        cell.SetData(characters[titleIndex >= 0 && dataIndex > titleIndex ? dataIndex - 1 : dataIndex]);
        return cell;
    }

    sealed class TitleCell : ListCell
    {
        public required Label Text { get; init; }
    }
}
