namespace Ostrevan.Client;

public sealed partial class ChestActionButtons
{
    const float Width = 300, Height = 104, IconSize = 58;

    /// <param name="onStore">The chest is to stay as it is; none where it cannot.</param>
    public static ChestActionButtons Create(Action? onStore, bool hasKeysDuringMission = false)
    {
        ChestActionButtons buttons = null!;
        buttons = new ChestActionButtons
        {
            HasKeysDuringMission = hasKeysDuringMission, Grid = new GridGroup { CellSize = new(Width, Height), Spacing = new(16), ChildAlignment = Anchor.MiddleCenter },
            OpenChestKeyButton = Button("[CHEST_OPEN_WITH_KEY]", () => buttons.ButtonUnlockChestWithKeys(), "button_go"),
            OpenChestGemsButton = Button("[CHEST_OPEN_FOR_GEMS]", () => buttons.ButtonUnlockChestWithGems()),
            MinionMissionButton = Button("[CHEST_FINISH_MISSION]", () => buttons.ButtonCompleteMission(), "button_go"),
            SalvageChestButton = Button("[CHEST_SELL]", () => buttons.ButtonSalvage()),
            StoreChestButton = Button("[CHEST_KEEP]", onStore, icon: "SA_MenuIcons[lock]"),
        };
        _ = new SceneObject("ChestActions", new RectTransform()) { buttons, buttons.Grid, buttons.All.Select(button => button.Object).ToArray() };
        buttons.StoreChestButton.Object.SetActive(onStore != null);
        return buttons;
    }

    static TWButton Button(string caption, Action? onClick, string part = "button", string icon = "SA_Resources[gem]")
    {
        var (picture, price, button) = (Kit.Icon(icon, IconSize), Kit.Text("", bold: true), (VyrnButton)Kit.NewButton());
        button.Clicked = onClick;
        var texts = Kit.Column(0, Kit.Note(caption, Palette.Cream), price);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var body = Kit.Pressable("ChestAction", button, part, picture, texts).Sized(Width, Height);
        body.Add(new HorizontalGroup { FillsAcross = false, Spacing = 14, Padding = new Padding(18, 8), ChildAlignment = Anchor.MiddleCenter });
        return body.AddComponent(new TWButton { Button = button, Label = price, Icon = picture });
    }
}
