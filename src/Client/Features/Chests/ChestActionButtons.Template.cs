namespace Ostrevan.Client;

public sealed partial class ChestActionButtons
{
    const float Width = 300, Height = 104, IconSize = 58;

    /// <param name="onStore">The chest is to stay as it is; none where it cannot.</param>
    public static ChestActionButtons Create(Action? onStore, bool hasKeysDuringMission = false)
    {
        ChestActionButtons buttons = null!;
        var key = Caption("");
        var mission = Caption("");
        buttons = new ChestActionButtons
        {
            HasKeysDuringMission = hasKeysDuringMission,
            Grid = new GridGroup { CellSize = new(Width, Height), Spacing = new(16), ChildAlignment = Anchor.MiddleCenter },
            KeyCaption = key, MissionCaption = mission,
            OpenChestKeyButton = Button(key, () => buttons.ButtonUnlockChestWithKeys(), "button_go"),
            OpenChestGemsButton = Button(Caption("[CHEST_OPEN_FOR_GEMS]"), () => buttons.ButtonUnlockChestWithGems()),
            MinionMissionButton = Button(mission, () => buttons.ButtonCompleteMission(), "button_go"),
            SalvageChestButton = Button(Caption("[SALVAGE_HEADER]"), () => buttons.ButtonSalvage()),
            StoreChestButton = Button(Caption("[CHEST_KEEP]"), onStore, icon: "SA_MenuIcons[lock]"),
        };
        _ = new SceneObject("ChestActions",
            new RectTransform()) { buttons, buttons.Grid, buttons.All.Select(button => button.Object).ToArray() };
        buttons.StoreChestButton.Object.SetActive(onStore != null);
        return buttons;
    }

    static Label Caption(string text) => InOneLine(Kit.Note(text, Palette.Cream));

    /// <summary>So that the prices stand side by side.</summary>
    static Label InOneLine(Label label)
    {
        label.Wraps = false;
        return label;
    }

    static TWButton Button(Label caption, Action? onClick, string part = "button", string icon = "SA_Resources[gem]")
    {
        var picture = Kit.Icon(icon, IconSize);
        var price = InOneLine(Kit.Text("", bold: true));
        var button = (VyrnButton)Kit.NewButton();
        button.Clicked = onClick;
        var texts = Kit.Column(0, caption, price);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var body = Kit.Pressable("ChestAction", button, part, picture, texts).Sized(Width, Height);
        body.Add(
            new HorizontalGroup { FillsAcross = false, Spacing = 14, Padding = new Padding(18, 8), ChildAlignment = Anchor.MiddleCenter });
        return body.AddComponent(new TWButton { Button = button, Label = price, Icon = picture });
    }
}
