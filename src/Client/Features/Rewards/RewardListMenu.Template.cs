using System.Numerics;

namespace Ostrevan.Client;

public partial class RewardListMenu
{
    public const string PopOverAddress = AssetAddressConstants.Menu_RewardsDisplayPopOver;
    const float BackgroundRatio = 16 / 9f, AnchorDistance = 210, StarSize = 30, InformationWidth = 1000, WidthForChests = 1320;
    /// <summary>Of the window's height.</summary>
    const float RewardHeight = 0.76f, InformationHeight = 0.64f;

    [Template(AssetAddressConstants.Menu_RewardsDisplay)]
    static SceneObject Build() => Build(ReplaceType.Replace);

    [Template(PopOverAddress)]
    static SceneObject BuildPopOver() => Build(ReplaceType.PopOver);

    [Sample]
    static MenuData Sample(Member member) =>
        new RewardListData([.. Samples.ContentsOfChest(member), Samples.Won(member.Chests[^1])])
        {
            Heading = "[REWARDS_UNSEEN]", BackgroundImageAddress = AssetAddressConstants.ChestPreviewBackground,
        };

    static SceneObject Build(ReplaceType type)
    {
        RewardListMenu menu = null!;
        var picture = new Image { RaycastTarget = false };
        var element = Kit.Icon("SA_ElementTypes[ice]", 40);
        var stars = Enumerable.Range(0, 6).Select(_ => Kit.Icon("SA_PuzzleBattleUI[star]", StarSize)).ToArray();
        var sheet = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var row = Kit.Box("Rewards").Placed(new Vector2(0.5f, RewardHeight));
        var leveled = RewardShine.CreateSparkle();
        var steps = new CycleValueInt { CanWrapValue = false };
        var navigation = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var shine = RewardShine.Create(900);
        var opening = RewardShine.CreateFlash();
        var display = ExperienceDisplay.Create();
        menu = new RewardListMenu
        {
            MenuReplaceType = type, SystemBarMode = SystemBarModeType.None, RewardAnchorParent = row, RewardNavigation = steps,
            RewardNavigationController = navigation, BackgroundImage = new TWImage { Image = picture },
            EnvironmentImage = MenuBlocker.Build(), BackgroundEffectColourController = shine, OpenEffectColourController = opening,
            SkipButton = Kit.Button("[SKIP]", () => menu.ButtonSkipRewards()),
            ContinueButton = Kit.CallToAction("[CONTINUE]", () => menu.ButtonContinue()),
            NextButton = new VyrnButton { Clicked = () => menu.Hurry(), IgnoreBlockedInput = true },
            HeadingLabel = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter), ExperienceDisplay = display,
            RewardInformationCanvas = sheet, InformationFitter = new WindowFitter { Width = InformationWidth },
            NameLabel = Kit.Heading(""), HelpLabel = Kit.Text("", alignment: Anchor.MiddleCenter), LevelLabel = Kit.Text("", bold: true),
            AmountLabel = Kit.Text("", bold: true), RarityGroup = Kit.Row(4, [.. stars.Select(star => star.Object)]), RarityStars = stars,
            ElementImage = new TWImage { Image = element }, ChestTypeIcon = ChestTypeIcon.Create(40, isTold: true),
            LeveledCollectableEffect = leveled, UnlockButton = TWButton.On(Kit.CallToAction("[EQUIP_HEADER]", () => menu.ButtonEquip())),
            SalvageButton = Kit.Button("[SALVAGE_HEADER]", () => menu.ButtonSalvage()),
            ChestActions = ChestActionButtons.Create(() => menu.ButtonStoreChest()), ActionMinionList = MinionList.Create(),
            ActionMinionGroup = Kit.Column(8),
        };
        ControllerIcon.Mark(menu.SkipButton.Object, ControllerIconMapper.ControllerButton.West);
        element.Object.SetActive(false);
        menu.ActionMinionList.OnMinionSelected = menu.ButtonActionChestWithMinion;
        menu.ActionMinionGroup.Add(Kit.Text("[CHEST_SEND_MINION]", color: Palette.Quiet, alignment: Anchor.MiddleCenter));
        menu.ActionMinionGroup.Add(menu.ActionMinionList.Object);
        var facts = Kit.Row(18, element, menu.RarityGroup, menu.LevelLabel, menu.AmountLabel, menu.ChestTypeIcon);
        var information = Kit.Panel(menu.NameLabel, facts, menu.HelpLabel, Kit.Row(menu.UnlockButton, menu.SalvageButton),
            menu.ChestActions, menu.ActionMinionGroup);
        foreach (var part in (Component[])[sheet, sheet.CanvasGroup!, menu.ElementImage, menu.InformationFitter]) information.Add(part);
        var place = (RectTransform)information.Transform;
        place.AnchorMin = new Vector2(0.5f, InformationHeight);
        place.AnchorMax = new Vector2(0.5f, InformationHeight);
        place.Pivot = new Vector2(0.5f, 1);
        var ways = Kit.Row(36, BuildNavigation(steps, navigation, index => menu.ChangeReward(index)), menu.SkipButton, menu.ContinueButton)
            .Placed(new Vector2(0.5f, 0), new Vector2(0, 34));
        ways.Add(new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred });
        // The bar below has room above it, and none to the rewards.
        var top = Kit.Column(-12, menu.HeadingLabel.Object, display.Object).Placed(new Vector2(0.5f, 1), new Vector2(0, -24));
        top.Add(new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred });
        var hurry = new VyrnButton { Clicked = () => menu.Hurry(), Navigation = NavigationMode.None, IgnoreBlockedInput = true };
        var next = new SceneObject("Next", new RectTransform()) { new Image { Color = Color.Clear }, menu.NextButton }
            .Placed(new Vector2(0.5f, 0), new Vector2(0, 34));
        next.GetComponent<RectTransform>()!.SizeDelta = new Vector2(200, 80);
        row.Add(leveled.Object.Parent!);
        return Kit.Menu(
            menu, menu.EnvironmentImage,
            new SceneObject("Background", new RectTransform().Stretch())
            {
                picture, menu.BackgroundImage, new AspectFitter { Mode = AspectMode.EnvelopeParent, Ratio = BackgroundRatio },
            },
            new SceneObject("Blocker", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, hurry },
            BuildShine(shine.Object.Placed(new Vector2(0.5f, RewardHeight))), row,
            top, information, next, ways, opening.Object, display.LevelUp);
    }

    /// <summary>The lowest quality has a glow that stands still.</summary>
    static SceneObject BuildShine(SceneObject rich)
    {
        var plain = Kit.Stretched(
            new Image { Sprite = Kit.Effect("soft"), Color = Palette.Light.WithAlpha(0.35f), RaycastTarget = false });
        return new SceneObject("Shine", new RectTransform().Stretch())
        {
            new RewardsBGEffectSelection { HighQualityEffects = rich, LowQualityEffects = plain.Object, HighQualityThreshold = 1 },
            plain.Object, rich,
        };
    }

    static SceneObject BuildNavigation(CycleValueInt steps, CanvasGroupController group, Action<int> onChange)
    {
        steps.Text = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
        steps.ButtonDecrease = Kit.IconButton("SA_MenuIcons[back]", steps.DecrementValue, 60);
        steps.ButtonIncrease = Kit.IconButton("SA_MenuIcons[next]", steps.IncrementValue, 60);
        steps.OnValueChanged += onChange;
        var row = Kit.Row(14, steps.ButtonDecrease, steps.Text.Object.Sized(110), steps.ButtonIncrease);
        foreach (var part in (Component[])[steps, group, group.CanvasGroup!]) row.Add(part);
        return row;
    }
}
