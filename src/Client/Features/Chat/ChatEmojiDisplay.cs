using System.Numerics;
using static Ostrevan.Client.ChatEmojiRowCellView;

namespace Ostrevan.Client;

/// <summary>The pictures of some packs, to be put among words.</summary>
public sealed class ChatEmojiDisplay : VyrnBehaviour, IListSource, IPointerEnter, IPointerExit
{
    const float HeaderHeight = 40, Margin = 18, ListWidth = EmojisPerRow * (ChatEmojiButton.Size + Spacing) + 20, HighestList = 330;
    const float ScrollTime = 0.15f;

    /// <summary>In place of a row's first picture.</summary>
    const int Header = -1;

    static readonly Template<ChatEmojiRowCellView> emojiRowPrefab = new("EmojiRow", static () => new ChatEmojiRowCellView());
    static readonly Template<ResourceLineCellView> emojiGroupHeaderPrefab = new("EmojiPackName", static () => new ResourceLineCellView());

    readonly List<(EmojiPackData Pack, int First)> rows = [];
    (int Row, int Emoji) lastSelectedEmoji;
    TaskHandle opening;

    public required ListView Scroller { get; init; }
    public required ChatEmojiDisplaySideBar SideBar { get; init; }
    public required Label EmojiAliasText { get; init; }
    public required CanvasGroupController Group { get; init; }

    /// <summary>Told the word that stands for the chosen picture.</summary>
    public Action<string>? EmojiSelectedCallback { get; private set; }
    public bool IsOpen { get; private set; }
    public bool IsHovered { get; private set; }

    public static ChatEmojiDisplay Create()
    {
        var alias = Kit.Note("");
        var group = new CanvasGroup();
        var grid = Kit.List();
        var packs = Kit.List();
        var display = new ChatEmojiDisplay
        {
            Scroller = grid, SideBar = new ChatEmojiDisplaySideBar { Scroller = packs }, EmojiAliasText = alias,
            Group = new CanvasGroupController { CanvasGroup = group },
        };
        packs.Object.Add(display.SideBar);
        var panel = Kit.Panel(
            Kit.Row(24, packs.Object, grid.Object), alias.Object.Tall(28));
        panel.GetComponent<VerticalGroup>()!.Padding = new Padding(Margin);
        foreach (var part in new Component[]
            { display, group, display.Group, new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred } }) panel.Add(part);
        panel.SetActive(false);
        return display;
    }

    /// <param name="onSelected">Told the word that stands for the chosen picture.</param>
    public void LoadData(IReadOnlyList<EmojiPackData> packs, Action<string>? onSelected)
    {
        EmojiSelectedCallback = onSelected;
        rows.Clear();
        foreach (var pack in packs)
        {
            rows.Add((pack, Header));
            for (var row = 0; row < pack.GetRowCount(EmojisPerRow); row++) rows.Add((pack, row * EmojisPerRow));
        }
        Scroller.Source = this;
        var wanted = rows.Sum(row => GetHeight(row.First) + Scroller.Spacing);
        var height = Math.Min(HighestList, wanted);
        Scroller.Object.Sized(ListWidth, height);
        SideBar.Object.Sized(ChatEmojiButton.Size, height);
        // Where all packs are seen, none can be led to.
        SideBar.Object.SetActive(packs.Count > 1 && wanted > HighestList);
        SideBar.ButtonClickCallback = id => ScrollToEmojiPack(id);
        SideBar.SetData(packs);
    }

    public int GetNumberOfCells(ListView list) => rows.Count;
    public float GetCellViewSize(ListView list, int dataIndex) => GetHeight(rows[dataIndex].First);

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var (pack, first) = rows[dataIndex];
        if (first == Header)
        {
            var header = list.TakeCell(emojiGroupHeaderPrefab);
            header.Text.SetLocalizedText(LocalizationCodesUtility.GetEmojiPackName(pack.Id));
            return header;
        }
        var row = list.TakeCell(emojiRowPrefab);
        row.SetData([.. pack.Emojis!.Skip(first).Take(EmojisPerRow)], Select,
            (isHovered, alias, emoji) => ShowAlias(isHovered, alias, (dataIndex, emoji)));
        return row;
    }

    public void ScrollToEmojiPack(int packId) => Scroller.JumpTo(
        rows.FindIndex(row => row.Pack.Id == packId), viewShare: 0, cellShare: 0, seconds: ScrollTime);

    /// <summary>Opens where the player has been before.</summary>
    public void SetActive(bool active)
    {
        if (active == IsOpen) return;
        opening.Kill();
        IsOpen = active;
        EmojiAliasText.Text = "";
        if (active) Object.SetActive(true);
        opening = Engine.Tasks.Start(active ? OpenAsync() : CloseAsync(), under: Object);
    }

    /// <summary>The second press of a double click adds nothing, but would leave nobody writing.</summary>
    void Select(string alias) => EmojiSelectedCallback?.Invoke(IsOpen ? alias : "");

    public void OnPointerEnter(PointerData pointer) => IsHovered = true;
    public void OnPointerExit(PointerData pointer) => IsHovered = false;

    static float GetHeight(int first) => first == Header ? HeaderHeight : Height;

    IEnumerator<Wait> OpenAsync()
    {
        Group.BeginFade(0, 1, ScrollTime);
        // The list has its rows by then, and the last row its pictures.
        yield return Wait.Seconds(ScrollTime);
        Scroller.JumpTo(Math.Max(lastSelectedEmoji.Row - 1, 0), viewShare: 0, cellShare: 0);
        if (Scroller.GetCellAt(Math.Max(lastSelectedEmoji.Row, 1)) is not ChatEmojiRowCellView row) yield break;
        var button = row.EmojiCellViews[lastSelectedEmoji.Emoji];
        if (Engine.Navigator.IsInUse) button.Button.Select();
        if (Engine.VirtualMouse.IsEnabled) ControllerManager.Inst?.LeadPointerTo(button.Rectangle);
    }

    /// <summary>The second press of a double click would open what lies below.</summary>
    IEnumerator<Wait> CloseAsync()
    {
        Group.BeginFade(Group.Alpha, 0, ScrollTime);
        yield return Wait.Seconds((float)EventSystem.SecondsOfDoubleClick);
        Object.SetActive(false);
        IsHovered = false;
    }

    void ShowAlias(bool isHovered, string alias, (int Row, int Emoji) place)
    {
        if (!IsOpen || !isHovered && place != lastSelectedEmoji) return;
        EmojiAliasText.PlainText = isHovered ? alias : "";
        lastSelectedEmoji = place;
    }
}
