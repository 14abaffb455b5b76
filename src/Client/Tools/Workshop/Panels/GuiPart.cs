namespace Ostrevan.EditorModule;

enum GuiPartKind { Label, Button, Space, Column, Row }

/// <summary>Something on a panel. A group keeps its parts from one frame to the next, and replaces those that are told otherwise.</summary>
sealed class GuiPart
{
    readonly GuiPartKind kind;
    readonly GuiStyle style;
    readonly List<GuiPart> parts = [];
    readonly LayoutElement size = new();
    readonly Label? text;
    readonly Image? body;
    Image? image;
    string imageAddress = "";
    int told;
    bool isPressed;

    public GuiPart(GuiPartKind kind, GuiStyle style)
    {
        this.kind = kind;
        this.style = style;
        if (kind is GuiPartKind.Label or GuiPartKind.Button) text = Kit.Text("", style.Size, Color.White, style.Bold);
        Object = kind switch
        {
            GuiPartKind.Label => text!.Object,
            GuiPartKind.Button => CreateButton(text!),
            GuiPartKind.Space => Kit.Box("Space").Sized(style.Size, style.Size),
            _ => new SceneObject("Group", new RectTransform()) { CreateGroup() },
        };
        if (kind is GuiPartKind.Column or GuiPartKind.Row && style.Body != "") Object.Add(Kit.Ornament(style.Body));
        body = Object.GetComponent<Image>();
        Object.Add(size);
    }

    public SceneObject Object { get; }

    SceneObject CreateButton(Label text)
    {
        var button = Kit.NewButton();
        button.Clicked = () => isPressed = true;
        var control = Kit.Pressable("Button", button, style.Body, text);
        control.Add(CreateGroup());
        return control;
    }

    LineGroup CreateGroup()
    {
        LineGroup group = kind == GuiPartKind.Column ? new VerticalGroup() : new HorizontalGroup();
        group.FillsAcross = false;
        group.Padding = style.Padding;
        group.ChildAlignment = Anchor.UpperLeft;
        return group;
    }

    public bool IsPointedAt => Object.GetComponent<Button>() is { IsHovered: true };

    public void Show(string words) => text!.Text = words;

    /// <summary>Before the words.</summary>
    public void ShowImage(string address)
    {
        if (imageAddress == address) return;
        image?.Object.Destroy();
        imageAddress = address;
        image = address == "" ? null : Kit.Icon(address, style.Size);
        if (image == null) return;
        Object.Add(image.Object);
        image.Transform.SiblingIndex = 0;
    }

    public bool TakePress()
    {
        var wasPressed = isPressed;
        isPressed = false;
        return wasPressed;
    }

    public void Paint(Color content, Color background, LayoutOption[] options)
    {
        if (text != null) text.Tint = content;
        if (body != null) body.Tint = background;
        if (kind == GuiPartKind.Space) return;
        size.FlexibleWidth = -1;
        size.FlexibleHeight = -1;
        foreach (var option in options)
        {
            if (option.Axis == 0) size.FlexibleWidth = option.Expands ? 1 : 0;
            else size.FlexibleHeight = option.Expands ? 1 : 0;
        }
    }

    // The parts of a group.

    public void BeginParts() => told = 0;

    public GuiPart NextPart(GuiPartKind wanted, GuiStyle wantedStyle)
    {
        if (told < parts.Count && (parts[told].kind != wanted || parts[told].style != wantedStyle)) EndParts();
        if (told == parts.Count)
        {
            parts.Add(new GuiPart(wanted, wantedStyle));
            Object.Add(parts[told].Object);
        }
        return parts[told++];
    }

    /// <summary>What has not been told goes.</summary>
    public void EndParts()
    {
        foreach (var part in parts.Skip(told)) part.Object.Destroy();
        parts.RemoveRange(told, parts.Count - told);
    }
}
