using System.Numerics;

namespace Tabletop;

public static partial class Kit
{
    /// <summary>Where the kit's buttons and toggles come from: a game can put kinds of its own here.</summary>
    public static Func<Button> NewButton { get; set; } = static () => new Button();
    public static Func<Toggle> NewToggle { get; set; } = static () => new Toggle();
    public static Func<Dropdown> NewDropdown { get; set; } = static () => new Dropdown();
    public static Func<InputField> NewInputField { get; set; } = static () => new InputField();

    public static Button Button(string text, Action? onClick = null) => TextButton("button", text, onClick);

    /// <summary>The one green button of a screen: what most players want next.</summary>
    public static Button CallToAction(string text, Action? onClick = null) => TextButton("button_go", text, onClick);

    /// <summary>Makes a button the green one, or takes that from it: what players want next can change.</summary>
    public static void SetCallToAction(this Button button, bool isNext) => button.SetBody(isNext ? "button_go" : "button");

    public static bool IsCallToAction(this Selectable control) =>
        control.Object.GetComponent<ControlLook>() is { Normal: { } look } && look == Part("button_go");

    /// <summary>Makes a control of another piece of the common look.</summary>
    public static void SetBody(this Selectable control, string part)
    {
        var look = control.Object.GetComponent<ControlLook>()!;
        if (look.Normal == Part(part)) return;
        (look.Normal, look.Pressed) = (Part(part), PressedPart(part));
        control.RefreshState(instantly: true);
    }

    static Sprite? PressedPart(string part) => part is "button" or "button_go" ? Part(part + "_pressed") : null;

    /// <summary>A control that holds whatever a screen puts on it.</summary>
    public static SceneObject Pressable(string name, Selectable control, string part, params SceneObject[] content) =>
        Control(name, part, control, content: null, content);

    /// <summary>A control without a body still shows that it is selected.</summary>
    public static SceneObject Framed(this SceneObject control)
    {
        var focus = Quiet(Sliced("focus"));
        focus.Enabled = false;
        control.Add(new ControlLook { Body = new Image(), Focus = focus });
        control.Add(Ignored(Stretched(focus).Object));
        return control;
    }

    public static Button IconButton(string icon, Action? onClick = null, float size = 72)
    {
        var button = NewButton();
        button.Clicked = onClick;
        var content = new RectTransform().Stretch(14, 14, 14, 14);
        var body = Control("IconButton", "button", button, content);
        new SceneObject("Icon", content)
        {
            new Image { Sprite = Sprite(icon), KeepsAspect = true, RaycastTarget = false },
        }.Transform.SetParent(body.Transform, keepWorldPlacement: false);
        body.Sized(size, size);
        return button;
    }

    /// <summary>A wide button with a picture, a name, a line about it and a count.</summary>
    public static Button Tile(string icon, string name, string about, int count = 0, Action? onClick = null)
    {
        var button = Tile(icon, Text(name, FontSizes.Heading, bold: true), Note(about), onClick);
        button.Object.Add(Badge(count));
        return button;
    }

    /// <inheritdoc cref="Tile(string, string, string, int, Action?)"/>
    public static Button Tile(string icon, Label name, SceneObject about, Action? onClick = null)
    {
        var button = NewButton();
        button.Clicked = onClick;
        var content = new RectTransform().Stretch();
        var tile = Control("Tile", "panel", button, content);
        var texts = Column(0, name, about);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        tile.Add(new SceneObject("Content", content)
        {
            new HorizontalGroup { FillsAcross = false, Padding = new Padding(24, 20), Spacing = 22, ChildAlignment = Anchor.MiddleLeft },
            Medallion(icon, 84), texts.Growing(),
        });
        tile.Sized(450, 132);
        return button;
    }

    /// <summary>A picture in a brass ring.</summary>
    public static SceneObject Medallion(string icon, float size) => new SceneObject("Medallion", new RectTransform())
    {
        new Image { Sprite = Part("ring_quiet"), RaycastTarget = false },
        Stretched(new Image { Sprite = Sprite(icon), KeepsAspect = true, RaycastTarget = false }, size * 0.16f),
    }.Sized(size, size);

    public static Toggle CheckBox(string text, Action<bool>? onChange = null) => MarkedToggle("box", "check", text, onChange);

    public static Toggle RadioButton(string text, ToggleGroup group, Action<bool>? onChange = null)
    {
        var toggle = MarkedToggle("radio", "radio_on", text, onChange);
        toggle.Group = group;
        return toggle;
    }

    /// <summary>One of several choices that take more than a word to tell.</summary>
    public static Toggle Choice(ToggleGroup group, Action? onChosen, float height, params SceneObject[] lines)
    {
        var texts = Column(2, lines);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var toggle = MarkedToggle("radio", "radio_on", texts, null);
        toggle.Group = group;
        toggle.SwitchedOn = onChosen;
        toggle.Object.Sized(height: height);
        return toggle;
    }

    /// <summary>One of several pages; the chosen one is parchment and stands higher.</summary>
    public static Toggle Tab(string text, ToggleGroup group, Action? onChosen = null)
    {
        var toggle = Tab(text, NewToggle());
        toggle.Group = group;
        toggle.SwitchedOn = onChosen;
        return toggle;
    }

    /// <inheritdoc cref="Tab(string, ToggleGroup, Action?)"/>
    public static T Tab<T>(string text, T toggle) where T : Toggle
    {
        var mark = Sliced("tab_on");
        mark.RaycastTarget = false;
        var label = Words(text, FontSizes.Body, bold: true, alignment: Anchor.MiddleCenter);
        label.Wraps = false;
        var content = new RectTransform().Stretch(12, 6, 12, 6);
        var tab = Control("Tab", "tab", toggle, content, Stretched(mark).Object);
        tab.Add(new SceneObject("Content", content) { label });
        toggle.Mark = mark;
        toggle.Shown += isOn => label.Color = isOn ? Palette.Ink : Palette.Cream;
        tab.Sized(height: 64);
        tab.Add(new LayoutElement { PreferredWidth = 190, FlexibleWidth = 1, LayoutPriority = 2 });
        return toggle;
    }

    public static Slider Slider(float value, Action<float>? onChange = null)
    {
        // The fill begins at the end of the track, not where the handle stops.
        var fill = new RectTransform { OffsetMin = new Vector2(-21, 0), OffsetMax = Vector2.Zero };
        var handle = new RectTransform { SizeDelta = new Vector2(48, 48) };
        var slider = new Slider { Fill = fill, Handle = handle };
        var focus = Quiet(Sliced("focus"));
        focus.Enabled = false;
        var track = new RectTransform
        {
            AnchorMin = new Vector2(0, 0.5f), AnchorMax = new Vector2(1, 0.5f), SizeDelta = new Vector2(0, 26),
        };
        new SceneObject("Slider", new RectTransform())
        {
            new Image { Color = Color.Clear }, slider, new ControlLook { Body = new Image(), Focus = focus },
            new SceneObject("Track", track)
            {
                Quiet(Sliced("bar")),
                new SceneObject("Room", new RectTransform().Stretch(24, 3, 24, 3))
                {
                    new SceneObject("Fill", fill) { Quiet(Sliced("bar_brass")) },
                    new SceneObject("Handle", handle) { Quiet(new Image { Sprite = Part("knob") }) },
                },
            },
            Stretched(focus),
        }.Sized(300, 60);
        slider.SetWithoutNotify(value);
        slider.ValueChanged = onChange;
        return slider;
    }

    public static InputField InputField(string placeholder = "", string text = "")
    {
        var label = Words("", FontSizes.Body);
        label.Wraps = false;
        label.Shrinks = false;
        var hint = Words(placeholder, FontSizes.Body, Palette.Quiet.WithAlpha(0.65f));
        var caret = new RectTransform { SizeDelta = new Vector2(3, 36) };
        var marking = new RectTransform { SizeDelta = new Vector2(0, 38) };
        var underline = new RectTransform { SizeDelta = new Vector2(0, 2), AnchoredPosition = new Vector2(0, -18) };
        var field = NewInputField();
        field.Look.Label = label;
        field.Look.Placeholder = hint;
        field.Look.Caret = caret;
        field.Look.Marking = marking;
        field.Look.Underline = underline;
        var body = Control("InputField", "field", field, null);
        body.Add(new SceneObject("Room", new RectTransform().Stretch(20, 4, 20, 4))
        {
            new ClipMask(),
            Stretched(hint),
            new SceneObject("Marking",
                marking) { ActiveSelf = false }.With(new Image { Color = Palette.Ice.WithAlpha(0.45f), RaycastTarget = false }),
            Stretched(label),
            new SceneObject("Underline", underline) { ActiveSelf = false }.With(new Image { Color = Palette.Cream, RaycastTarget = false }),
            new SceneObject("Caret", caret) { ActiveSelf = false }.With(new Image { Color = Palette.Cream, RaycastTarget = false }),
        });
        field.SetTextWithoutNotify(text);
        body.Sized(360, 64);
        return field;
    }

    public static Dropdown Dropdown(IEnumerable<string> options, int value = 0, Action<int>? onChange = null)
    {
        var caption = Words("", FontSizes.Body);
        var dropdown = NewDropdown();
        dropdown.Caption = caption;
        dropdown.OptionTemplate = DropdownOption;
        dropdown.ListTemplate = DropdownList;
        dropdown.ValueChanged = onChange;
        var content = new RectTransform().Stretch(22, 4, 14, 4);
        var body = Control("Dropdown", "button", dropdown, content);
        body.Add(new SceneObject("Content", content)
        {
            new HorizontalGroup { FillsAcross = false, ChildAlignment = Anchor.MiddleLeft },
            new SceneObject("Caption", new RectTransform()) { caption }.Growing(),
            Icon("SA_MenuIcons[down]", 34),
        });
        dropdown.SetOptions(options);
        dropdown.SetWithoutNotify(value);
        body.Sized(320, 68);
        return dropdown;
    }

    static readonly Template<Toggle> DropdownOption = new("Option", () =>
    {
        var toggle = MarkedToggle("radio", "radio_on", "", null);
        toggle.Object.Sized(height: 58);
        return toggle;
    });

    static readonly Template DropdownList = new("Options", () =>
    {
        var rows = Scroll();
        rows.Content!.Object.GetComponent<VerticalGroup>()!.Spacing = 4;
        rows.Object.Add(new ScrolledHeight(rows));
        return new SceneObject("Options", new RectTransform
        {
            AnchorMin = Vector2.Zero, AnchorMax = new Vector2(1, 0), Pivot = new Vector2(0.5f, 1), AnchoredPosition = new Vector2(0, -8),
            SizeDelta = new Vector2(20, 0),
        })
        {
            Sliced("panel"),
            new VerticalGroup { Padding = new Padding(BarRoom + 4, 16) },
            new ContentFitter { Height = FitMode.Preferred },
            rows,
        };
    });

    /// <summary>For a button of the kit whose text has changed.</summary>
    public static void FitWidth(this Button button, Label label)
    {
        if (button.Object.GetComponent<LayoutElement>() is { } size) size.PreferredWidth = WidthFor(label);
    }

    static float WidthFor(Label label) => MathF.Max(190, label.Measure(null).X + 60);

    static Button TextButton(string part, string text, Action? onClick)
    {
        var button = NewButton();
        button.Clicked = onClick;
        var content = new RectTransform().Stretch(26, 8, 26, 8);
        // Its width is that of the words, not of their key.
        var words = text is ['[', .., ']'] ? Engine.Current.TextOfKey(text) : text;
        var label = Words(words, FontSizes.Body, bold: true, alignment: Anchor.MiddleCenter);
        var body = Control("Button", part, button, content);
        body.Add(new SceneObject("Content", content) { label });
        body.Add(new LayoutElement { MinHeight = 76, PreferredHeight = 76, PreferredWidth = WidthFor(label) });
        ((RectTransform)body.Transform).SizeDelta = new Vector2(220, 76);
        return button;
    }

    static Toggle MarkedToggle(string box, string mark, string text, Action<bool>? onChange) =>
        MarkedToggle(box, mark, Text(text).Object, onChange);

    static Toggle MarkedToggle(string box, string mark, SceneObject about, Action<bool>? onChange)
    {
        var check = new Image { Sprite = Part(mark), RaycastTarget = false };
        var toggle = NewToggle();
        toggle.Mark = check;
        toggle.ValueChanged = onChange;
        var content = new RectTransform().Stretch(8, 4, 8, 4);
        var body = Control("Toggle", "row", toggle, content);
        body.Add(new SceneObject("Content", content)
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 16, ChildAlignment = Anchor.MiddleLeft },
            new SceneObject("Box",
                new RectTransform()) { new Image { Sprite = Part(box), RaycastTarget = false }, Stretched(check) }.Sized(44, 44),
            about.Growing(),
        });
        body.Sized(height: 64);
        return toggle;
    }

    /// <summary>What all controls have in common: a body and the signs of their state.</summary>
    static SceneObject Control(string name, string part, Selectable control, RectTransform? content, params SceneObject[] under)
    {
        var body = Sliced(part);
        var hover = Quiet(Sliced("hover"));
        var focus = Quiet(Sliced("focus"));
        hover.Enabled = false;
        focus.Enabled = false;
        return new SceneObject(name, new RectTransform())
        {
            body, control, under,
            Ignored(Stretched(hover).Object), Ignored(Stretched(focus).Object),
            new ControlLook
            {
                Body = body, Hover = hover, Focus = focus, Content = content, Normal = body.Sprite,
                Pressed = PressedPart(part),
            },
        };
    }

    static SceneObject Ignored(SceneObject sceneObject)
    {
        sceneObject.Add(new LayoutElement { IgnoresLayout = true });
        return sceneObject;
    }

    static Image Quiet(Image image)
    {
        image.RaycastTarget = false;
        return image;
    }

    static SceneObject With(this SceneObject sceneObject, Component component)
    {
        sceneObject.Add(component);
        return sceneObject;
    }
}
