namespace Ostrevan.Client;

/// <summary>One picture, or one pack of them, that can be pressed.</summary>
public sealed class ChatEmojiButton : VyrnScrollListCellView, IPointerEnter, IPointerExit
{
    public const float Size = 64;

    string text = "";
    int index = -1;

    public ChatEmojiButton()
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        (Button, Image) = (Kit.NewButton(), new TWImage { Image = picture });
        Button.Clicked = () => ClickCallback?.Invoke(text);
        var body = Kit.Pressable("Emoji", Button, "slot", Kit.Stretched(picture, 9).Object).Sized(Size, Size);
        body.Add(this);
        body.Add(Image);
    }

    public Button Button { get; }
    public TWImage Image { get; }
    public Action<string>? ClickCallback { get; private set; }

    /// <summary>Told whether the pointer has come, the text, and the place of the button.</summary>
    public Action<bool, string, int>? HoverCallback { get; private set; }

    public void SetData(string iconAddress, string hoverText, Action<string>? onClick, Action<bool, string, int>? onHover, int buttonIndex)
    {
        text = hoverText.Localize();
        ClickCallback = onClick;
        HoverCallback = onHover;
        index = buttonIndex;
        Image.SetImageAddress(iconAddress);
    }

    public void OnPointerEnter(PointerData pointer) => HoverCallback?.Invoke(true, text, index);
    public void OnPointerExit(PointerData pointer) => HoverCallback?.Invoke(false, text, index);
}
