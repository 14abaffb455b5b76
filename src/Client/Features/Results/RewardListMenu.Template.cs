using System.Numerics;

namespace Ostrevan.Client;

public partial class RewardListMenu
{
    public const string PopOverAddress = "RewardList/PF_Menu_RewardsDisplay_PopOver";
    const float AnchorDistance = 210;

    [Template("RewardList/PF_Menu_RewardsDisplay")]
    static SceneObject Build() => Build(ReplaceType.Replace);

    [Template(PopOverAddress)]
    static SceneObject BuildPopOver() => Build(ReplaceType.PopOver);

    static SceneObject Build(ReplaceType type)
    {
        RewardListMenu menu = null!;
        var (element, sheet, row) = (Kit.Icon("SA_ElementTypes[ice]", 40), new CanvasGroupController { CanvasGroup = new CanvasGroup() }, Kit.Box("Rewards").Sized(height: 300));
        var (steps, navigation) = (new CycleValueInt { CanWrapValue = false }, new CanvasGroupController { CanvasGroup = new CanvasGroup() });
        TWButton keys = Priced("SA_Resources[chestregular00]", () => menu.ButtonUnlockChestWithKeys()), gems = Priced("SA_Resources[gem]", () => menu.ButtonUnlockChestWithGems()),
            coins = Priced("SA_Resources[coin]", () => menu.ButtonSalvageChest());
        var display = ExperienceDisplay.Create();
        menu = new RewardListMenu
        {
            MenuReplaceType = type, SystemBarMode = SystemBarModeType.None, RewardAnchorParent = row, RewardNavigation = steps, RewardNavigationController = navigation,
            SkipButton = Kit.Button("[SKIP]", () => menu.ButtonSkipRewards()), ContinueButton = Kit.CallToAction("[CONTINUE]", () => menu.SendBackButtonEvent()),
            ExperienceDisplay = display, RewardInformationCanvas = sheet, NameLabel = Ink(FontSizes.Heading, bold: true), HelpLabel = Ink(FontSizes.Body), LevelLabel = Ink(FontSizes.Body),
            AmountLabel = Ink(FontSizes.Body, bold: true), RarityLabel = Ink(FontSizes.Body, bold: true), ElementImage = new TWImage { Image = element },
            UnlockButton = Kit.Button("[EQUIP_HEADER]", () => menu.ButtonEquipOrUnlockChest()), SalvageButton = Kit.Button("[SALVAGE_HEADER]", () => menu.ButtonSalvage()),
            ChestActionCanvas = Kit.Row(18, keys.Object, gems.Object, coins.Object), OpenChestKeyButton = keys, OpenChestGemsButton = gems, SalvageChestButton = coins,
        };
        element.Object.SetActive(false);
        var information = Kit.Parchment(
            menu.NameLabel, Kit.Row(18, element, menu.RarityLabel, menu.LevelLabel, menu.AmountLabel), menu.HelpLabel,
            Kit.Row(menu.UnlockButton, menu.SalvageButton), menu.ChestActionCanvas);
        foreach (var part in (Component[])[sheet, sheet.CanvasGroup!, menu.ElementImage]) information.Add(part);
        var frame = Kit.Column(20, display, row, information, BuildNavigation(steps, navigation, index => menu.ChangeReward(index)), Kit.Row(menu.SkipButton, menu.ContinueButton)).Placed(new Vector2(0.5f));
        frame.Add(new WindowFitter { Width = 1000 });
        var hurry = new VyrnButton { Clicked = () => menu.SendOkayButtonEvent() };
        return Kit.Menu(
            menu, MenuBlocker.Build(), new SceneObject("Hurry", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, hurry }, frame, display.LevelUp);
    }

    static Label Ink(float size, bool bold = false) => Kit.Text("", size, Palette.Ink, bold, Anchor.MiddleCenter);

    static TWButton Priced(string icon, Action onClick)
    {
        var (label, picture, button) = (Kit.Text("", bold: true), Kit.Icon(icon, 44), (VyrnButton)Kit.NewButton());
        button.Clicked = onClick;
        var body = Kit.Pressable("Priced", button, "button", picture, label).Sized(230, 76);
        body.Add(new HorizontalGroup { FillsAcross = false, Spacing = 12, ChildAlignment = Anchor.MiddleCenter });
        return body.AddComponent(new TWButton { Button = button, Label = label, Icon = picture });
    }

    static SceneObject BuildNavigation(CycleValueInt steps, CanvasGroupController group, Action<int> onChange)
    {
        steps.Text = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
        (steps.ButtonDecrease, steps.ButtonIncrease) = (Kit.IconButton("SA_MenuIcons[back]", steps.DecrementValue, 60), Kit.IconButton("SA_MenuIcons[next]", steps.IncrementValue, 60));
        steps.OnValueChanged += onChange;
        var row = Kit.Row(24, steps.ButtonDecrease, steps.Text.Object.Sized(220), steps.ButtonIncrease);
        foreach (var part in (Component[])[steps, group, group.CanvasGroup!]) row.Add(part);
        return row;
    }
}
