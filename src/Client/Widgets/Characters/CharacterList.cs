namespace Ostrevan.Client;

/// <summary>The characters of a battle, side by side.</summary>
public sealed class CharacterList : VyrnBehaviour, IListSource
{
    readonly List<CharacterListItem.Data> characters = [];

    public required ListView Scroller { get; init; }
    /// <summary>The list is as wide as its characters up to here; then it scrolls.</summary>
    public required float MaxWidth { get; init; }
    public bool HasCharacterData => characters.Count > 0;
    public int GetCharacterCount() => characters.Count;

    public void SetCharacters(IEnumerable<CharacterDataProgress> shown)
    {
        characters.Clear();
        characters.AddRange(shown.Select(character => new CharacterListItem.Data(character)));
        Scroller.Object.Sized(width: Math.Min(MaxWidth, characters.Count * (CharacterListItem.Width + Scroller.Spacing)));
        Scroller.Source = this;
    }

    public int GetNumberOfCells(ListView list) => characters.Count;
    public float GetCellViewSize(ListView list, int dataIndex) => CharacterListItem.Width;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(CharacterListItem.Template);
        cell.SetData(characters[dataIndex]);
        return cell;
    }
}
