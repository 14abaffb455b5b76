using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What one can do with another player: a popup of buttons, some of which close it.</summary>
public sealed class QuickOptionsPopupMenu : VyrnMenu
{
    const float Width = 480;

    /// <summary>Lower than other buttons, so that the reasons for the grey ones have room.</summary>
    const float OptionHeight = 60;

    public required Label OptionsHeader { get; init; }
    public required Label OptionsSubHeader { get; init; }
    public required TWImage HeaderIcon { get; init; }
    public required Image BannerImage { get; init; }
    public required Transform ButtonListParent { get; init; }
    public Option[] MenuOptions { get; private set; } = [];

    [Template(AssetAddressConstants.Menu_QuickOptionsPopup)]
    static SceneObject Build() => Build(new Vector2(0.5f));

    [Template(AssetAddressConstants.Menu_QuickOptionsPopupLeftSide)]
    static SceneObject BuildOnTheLeft()
    {
        var popup = Build(new Vector2(0.25f, 0.5f));
        popup.GetComponentInChildren<MenuBlocker>(includeInactive: true)!.ShowsMenus = true;
        return popup;
    }

    [Sample]
    static MenuData Sample() => new InitData("Old Pim", new("Write a letter", () => true),
        new("Challenge to a duel", null) { WhyNot = "He is at breakfast." });

    static SceneObject Build(Vector2 place)
    {
        var icon = new Image { KeepsAspect = true, RaycastTarget = false };
        var banner = Kit.Ornament("row");
        Label header = Kit.Heading(""), about = Kit.Note("");
        var buttons = Kit.Column(12);
        var menu = new QuickOptionsPopupMenu
        {
            OptionsHeader = header, OptionsSubHeader = about, HeaderIcon = new TWImage { Image = icon }, BannerImage = banner,
            ButtonListParent = buttons.Transform,
        };
        var picture = new SceneObject("Icon", new RectTransform()) { icon }.Sized(64, 64);
        picture.SetActive(false);
        var title = new SceneObject("Banner", new RectTransform())
        {
            banner, menu.HeaderIcon,
            new HorizontalGroup { FillsAcross = false, Padding = new Padding(14, 8), Spacing = 14, ChildAlignment = Anchor.MiddleCenter },
            picture, Kit.Column(2, header, about),
        };
        var popup = Kit.Popup("", menu, Width, title, buttons);
        ((RectTransform)title.Transform.Parent!).AnchorMin = ((RectTransform)title.Transform.Parent!).AnchorMax = place;
        return popup;
    }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        OptionsHeader.PlainText = data.MenuTitle;
        OptionsSubHeader.SetLocalizedText(data.SubTitle);
        OptionsSubHeader.Object.SetActive(!string.IsNullOrEmpty(data.SubTitle));
        if (data.TitleIconAddress != "") HeaderIcon.SetImageAddress(data.TitleIconAddress);
        BannerImage.Color = string.IsNullOrEmpty(data.BannerColorCode) ? Color.Clear : ColorPaletteManager.GetColor(data.BannerColorCode);
        MenuOptions = data.Options;
        foreach (var option in MenuOptions) AddButton(option);
        OnDataLoaded();
    }

    void AddButton(Option option)
    {
        var button = Kit.Button(option.LabelText.Localize([.. option.LabelArgs]), () =>
        {
            if (option.OnSelectAction!()) CloseMenu();
        });
        button.Interactable = option.OnSelectAction != null;
        var label = button.Object.GetComponentInChildren<Label>(includeInactive: true)!;
        if (option.ColorOverride is { } color) label.Color = color;
        if (!string.IsNullOrEmpty(option.IconAddress))
        {
            button.Object.Add(BuildIcon(option.IconAddress));
            label.LeftInset = 40;
        }
        AddToList(button.Object.Tall(OptionHeight));
        if (option is { OnSelectAction: null, WhyNot: { } reason })
            AddToList(Kit.Text(reason, FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter).Object);
    }

    void AddToList(SceneObject added) => added.Awaken().Transform.SetParent(ButtonListParent, keepWorldPlacement: false);

    static SceneObject BuildIcon(string address)
    {
        var icon = Kit.Icon(address, 36).Object.Placed(new Vector2(0, 0.5f), new Vector2(22, 0));
        icon.GetComponent<LayoutElement>()!.IgnoresLayout = true;
        return icon;
    }

    /// <param name="LabelText">A key.</param>
    /// <param name="OnSelectAction">True closes the popup. Without an action the button is grey.</param>
    public sealed record Option(string LabelText, Func<bool>? OnSelectAction, params string[] LabelArgs)
    {
        public Color? ColorOverride { get; init; }
        public string? IconAddress { get; init; }
        /// <summary>A key. Stands below a grey button.</summary>
        public string? WhyNot { get; init; }
    }

    /// <param name="menuTitle">The name of a player or a kingdom, as it was written.</param>
    public sealed class InitData(string menuTitle, params Option[] menuOptions) : MenuData
    {
        public string MenuTitle { get; } = menuTitle;
        public string TitleIconAddress { get; init; } = "";
        public string? SubTitle { get; init; }
        /// <summary>The name of a colour; none for no banner.</summary>
        public string? BannerColorCode { get; init; }
        public Option[] Options { get; } = menuOptions;
    }
}
