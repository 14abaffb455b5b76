namespace Ostrevan.Client;

/// <summary>The packs beside their pictures, each of which leads to its own.</summary>
public sealed class ChatEmojiDisplaySideBar : VyrnBehaviour, IListSource
{
    static readonly Template<ChatEmojiButton> buttonPrefab = new("EmojiPack", static () => new ChatEmojiButton());

    IReadOnlyList<EmojiPackData> emojiPacks = [];

    public required ListView Scroller { get; init; }
    public Action<int>? ButtonClickCallback { get; set; }

    public void SetData(IReadOnlyList<EmojiPackData> packs)
    {
        emojiPacks = packs;
        Scroller.Source = this;
    }

    public int GetNumberOfCells(ListView list) => emojiPacks.Count;
    public float GetCellViewSize(ListView list, int dataIndex) => ChatEmojiButton.Size;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var button = list.TakeCell(buttonPrefab);
        var pack = emojiPacks[dataIndex];
        button.SetData(AssetAddressUtility.EmojiPackIcon(pack), LocalizationCodesUtility.GetEmojiPackName(pack.Id),
            _ => ButtonClickCallback?.Invoke(pack.Id), onHover: null, buttonIndex: -1);
        return button;
    }
}
