namespace Ostrevan.Client;

/// <summary>Some pictures side by side. They come one a frame, so that a long list scrolls smoothly, and show together.</summary>
public sealed class ChatEmojiRowCellView : VyrnScrollListCellView
{
    public const int EmojisPerRow = 8;
    public const float Spacing = 6, Height = ChatEmojiButton.Size;
    const float FadeDuration = 0.1f;

    TaskHandle emojiLoadHandle;

    public ChatEmojiRowCellView()
    {
        var group = new CanvasGroup();
        EmojiCanvasGroupController = new CanvasGroupController { CanvasGroup = group };
        var row = Kit.Row(Spacing, [.. EmojiCellViews.Select(button => button.Object)]);
        row.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        ((RectTransform)row.Transform).SizeDelta = new System.Numerics.Vector2(0, Height);
        foreach (var part in new Component[] { this, group, EmojiCanvasGroupController }) row.Add(part);
    }

    public CanvasGroupController EmojiCanvasGroupController { get; }
    public ChatEmojiButton[] EmojiCellViews { get; } = [.. Enumerable.Range(0, EmojisPerRow).Select(static _ => new ChatEmojiButton())];

    /// <param name="onSelected">Told the word that stands for the picture.</param>
    /// <param name="onHovered">Told whether the pointer has come, the word, and the place in the row.</param>
    public void SetData(EmojiPackData.EmojiData[] emojis, Action<string>? onSelected, Action<bool, string, int>? onHovered)
    {
        emojiLoadHandle.Kill();
        EmojiCanvasGroupController.SetAlpha(0);
        emojiLoadHandle = Engine.Tasks.Start(LoadAsync(emojis, onSelected, onHovered), under: Object);
    }

    IEnumerator<Wait> LoadAsync(EmojiPackData.EmojiData[] emojis, Action<string>? onSelected, Action<bool, string, int>? onHovered)
    {
        for (var i = 0; i < EmojisPerRow; i++) EmojiCellViews[i].Object.SetActive(Exists(i));
        for (var i = 0; i < emojis.Length; i++)
        {
            if (!Exists(i)) continue;
            EmojiCellViews[i].SetData(AssetAddressUtility.EmojiIcon(emojis[i]), emojis[i].Aliases![0], onSelected, onHovered, i);
            yield return Wait.NextFrame;
        }
        EmojiCanvasGroupController.BeginFade(0, 1, FadeDuration);

        bool Exists(int place) => place < emojis.Length && !string.IsNullOrEmpty(emojis[place].FileBase);
    }
}
