using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A row of a chat. This one is a gap; the others can be pressed to see what one can do about who wrote them.</summary>
public class ChatLogEntry : VyrnScrollListCellView
{
    const float GapHeight = 14;

    /// <summary>How far in messages stand, below the names.</summary>
    protected const float Indent = 76, Margin = 12;

    Action<ChatMessageInfo>? onSelectedCallback;

    public ChatLogData? Row { get; private set; }
    public override object? Subject => Row;

    public static ChatLogEntry CreateGap()
    {
        var gap = new ChatLogEntry();
        Kit.Box("Gap", height: GapHeight).Add(gap);
        return gap;
    }

    public virtual void SetData(ChatLogData row, long now, float fontSize, Action<ChatMessageInfo>? onSelected) =>
        (Row, onSelectedCallback) = (row, onSelected);

    protected void OnClickedEvent()
    {
        if (Row?.Data is { } message) onSelectedCallback?.Invoke(message);
    }

    /// <summary>Text on the bare ground, which shows only under the pointer that it can be pressed.</summary>
    protected SceneObject Build(float height, params SceneObject[] parts)
    {
        var body = new Image { Color = Color.Clear };
        var hover = Kit.Ornament("hover");
        var focus = Kit.Ornament("focus");
        hover.Enabled = false;
        focus.Enabled = false;
        var button = Kit.NewButton();
        button.Clicked = OnClickedEvent;
        return new SceneObject("Row", new RectTransform { SizeDelta = new Vector2(0, height) })
        {
            body, this, button, parts, Kit.Stretched(hover).Object, Kit.Stretched(focus).Object,
            new ControlLook { Body = body, Hover = hover, Focus = focus },
        };
    }
}
