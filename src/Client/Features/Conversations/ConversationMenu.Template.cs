using System.Numerics;

namespace Ostrevan.Client;

public partial class ConversationMenu
{
    protected delegate ConversationMenu Create(
        ConversationPanels panels, ConversationPace pace, ConversationCaptions captions, RectTransform figures);

    [Template(AssetAddressConstants.Menu_Converstaion)]
    static SceneObject Build() => Build(static (panels, pace, captions, figures) => new ConversationMenu
    {
        Panels = panels, Pace = pace, Captions = captions, Portrait3dAreaTransform = figures,
    });

    protected static SceneObject Build(Create create)
    {
        ConversationMenu? menu = null;
        var figures = new RectTransform().Stretch();
        var panels = BuildPanels();
        var pace = BuildPace(() => menu!.SkipAction());
        var captions = ConversationCaptions.Create();
        menu = create(panels, pace, captions, figures);
        menu.SystemBarMode = SystemBarModeType.None;
        menu.CanSwapHero = false;
        var page = (VyrnButton)Kit.NewButton();
        page.Clicked = menu.DoAction;
        var area = new SceneObject("Page", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, page };
        // A gamepad's pointer neither begins at the button that skips everything nor covers who speaks or what leads on.
        menu.InitialSelection = page.Rectangle;
        page.Cursor.OverrideDPadSnapRectTransform = pace.PointerPlace;
        page.Cursor.ButtonPriority = CursorRules.BehindOthers;
        // Up and down lead to the answers.
        page.SetNeighbour(MoveDirection.Right, pace.ButtonSettings);
        var layout = new ConversationLayout { Panels = panels, Pace = pace, Figures = figures };
        return Kit.Menu(menu,
            new SceneObject("Figures", figures), area,
            panels.EstablishingShot.Object.Parent!,
            new SceneObject("Panels", new RectTransform().Stretch()) { panels.All.Select(panel => panel.Object.Parent!) },
            captions.Object, pace.Object, new SceneObject("Layout", new RectTransform()) { layout });
    }

    static ConversationPanels BuildPanels()
    {
        var text = Kit.Text("", FontSizes.Heading, alignment: Anchor.MiddleCenter);
        text.Rectangle!.Stretch(60, 36, 60, 36);
        var (shot, fade) = Fading(new SceneObject("EstablishingShot", new RectTransform()) { Kit.Ornament("panel"), text });
        var context = new PanelSpeechContext { Text = text, Fade = fade };
        shot.Add(context);
        return new ConversationPanels
        {
            EstablishingShot = context,
            PanelSpeech = BuildPanel(Anchor.LowerLeft), PanelSpeechAlt = BuildPanel(Anchor.LowerRight),
            DragonPanelSpeech = BuildPanel(Anchor.LowerLeft, 1.2f), PanelSpeech3d = BuildPanel(), PanelSpeech3dAlt = BuildPanel(),
            PanelSpeech3dChoice = BuildChoicePanel(),
        };
    }

    static PanelSpeech BuildChoicePanel()
    {
        var panel = BuildPanel();
        var hint = Kit.Text("[CONV_CHOOSE_RESPONSE]", FontSizes.Note, Palette.QuietInk, alignment: Anchor.MiddleRight);
        panel.ChooseResponseGroupController = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        hint.Object.Add(panel.ChooseResponseGroupController.CanvasGroup);
        hint.Object.Add(panel.ChooseResponseGroupController);
        panel.ChoiceController.Object.Add(hint.Object);
        return panel;
    }

    /// <summary>For figures on the stage. The name follows them.</summary>
    static PanelSpeech BuildPanel()
    {
        var name = Kit.Text("", FontSizes.Heading, bold: true);
        name.Rectangle!.Stretch();
        var plate = new RectTransform { Pivot = new Vector2(0.5f, 1), SizeDelta = new Vector2(0, ConversationLayout.NameHeight) };
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        // It can be read at once, also where frames are slow.
        var turn = new FadeMenuTransition { MenuCanvasController = group, StartAlpha = 0.6f };
        var header = new SceneObject("Header",
            new RectTransform()) { new SceneObject("NameBase", plate) { group.CanvasGroup, group, name } };
        header.Add(turn);
        return BuildPanel(name, header, plate, turn);
    }

    /// <summary>With a portrait that looks over its edge.</summary>
    /// <param name="side">Of the portrait, and of the name below it.</param>
    static PanelSpeech BuildPanel(Anchor side, float size = 1)
    {
        var isRight = side == Anchor.LowerRight;
        var name = Kit.Text("", FontSizes.Heading, bold: true, alignment: isRight ? Anchor.MiddleRight : Anchor.MiddleLeft);
        name.Rectangle!.Stretch();
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        var portrait = new TWImage { Image = picture };
        var panel = BuildPanel(name, new SceneObject("Header", new RectTransform()) { name }, portrait: portrait);
        var corner = new Vector2(isRight ? 1 : 0, 1);
        var place = new RectTransform
        {
            AnchorMin = corner, AnchorMax = corner, Pivot = corner with { Y = 0 }, SizeDelta = size * ConversationLayout.PortraitSize,
            AnchoredPosition = new Vector2(0, -ConversationLayout.Padding),
        };
        // Those on the right turn to those on the left.
        var turned = new RectTransform { LocalScale = new Vector3(isRight ? -1 : 1, 1, 1) }.Stretch();
        panel.Object.Add(new SceneObject("Portrait",
            place) { new SceneObject("Picture", turned) { picture, portrait }, new LayoutElement { IgnoresLayout = true } });
        place.SetAsFirst();
        return panel;
    }

    static PanelSpeech BuildPanel(
        Label name, SceneObject header, RectTransform? plate = null, MenuTransition? turn = null, TWImage? portrait = null)
    {
        var speech = Kit.Text("", ConversationLayout.TextSize, Palette.Ink, alignment: Anchor.UpperLeft);
        var question = Kit.Text("", ConversationLayout.TextSize, Palette.Ink);
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var answers = new SceneObject("Answers", new RectTransform()) { group.CanvasGroup, group, new VerticalGroup { Spacing = 8 } };
        var line = Kit.Ornament("bar_brass");
        var body = new SceneObject("PanelSpeech", new RectTransform())
        {
            new VerticalGroup
            {
                Padding = new Padding(ConversationLayout.Padding, ConversationLayout.Padding, 18, portrait == null ? 24 : 56), Spacing = 10,
            },
            new ContentFitter { Height = FitMode.Preferred },
            new SceneObject("Back", new RectTransform().Stretch()) { Kit.Ornament("panel"), new LayoutElement { IgnoresLayout = true } },
            header.Sized(height: ConversationLayout.NameHeight),
            new SceneObject("Line", new RectTransform()) { line }.Sized(height: 4),
            new SceneObject("Text", new RectTransform())
            {
                Kit.Ornament("parchment"), new VerticalGroup { Padding = new Padding(26, 26, 18, 18), Spacing = 12 },
                speech, question, answers,
            },
        };
        var (_, fade) = Fading(body);
        var panel = new PanelSpeech
        {
            Name = name, Lines = [line], Portrait = portrait, Speech = speech, ChoiceContext = question,
            ChoiceController = group, Fade = fade, NameBaseTransform = plate, NameBaseTransitionLeft = turn, NameBaseTransitionRight = turn,
        };
        body.Add(panel);
        return panel;
    }

    /// <summary>Its transitions stand above it, where they are never switched off.</summary>
    static (SceneObject Place, PanelFade Fade) Fading(SceneObject content)
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        content.Add(group.CanvasGroup);
        content.Add(group);
        var push = new FadeMenuTransition { MenuCanvasController = group, CanDisableIfNoAlpha = true };
        var pop = new FadeMenuTransition { MenuCanvasController = group, StartAlpha = -1, EndAlpha = 0, CanDisableIfNoAlpha = true };
        _ = new SceneObject("Place", new RectTransform().Stretch()) { push, pop, content };
        return (content, new PanelFade(push, pop));
    }

    static ConversationPace BuildPace(Action onSkip)
    {
        ConversationPace? pace = null;
        var settings = Kit.IconButton("SA_MenuIcons[gear]", static () =>
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_QuickSettings));
        var skip = Kit.Button("[CONV_SKIP]", onSkip);
        var auto = Kit.CheckBox("[CONV_AUTO]", on => pace!.OnAutoAdvancePressed(on));
        auto.Object.Sized(360);
        ControllerIcon.Mark(skip.Object, ControllerIconMapper.ControllerButton.West);
        ControllerIcon.Mark(auto.Object, ControllerIconMapper.ControllerButton.North);
        var back = new SceneObject("Back",
            new RectTransform().Stretch()) { Kit.Ornament("pill"), new LayoutElement { IgnoresLayout = true } };
        auto.Object.Add(back);
        back.Transform.SetAsFirst();
        var action = Kit.Note("", Palette.Cream);
        var localize = new Localize();
        action.Object.Add(localize);
        var done = Kit.Icon("SA_CommonComponents[check]", 40);
        var next = Kit.Icon("SA_MenuIcons[next]", 40);
        var text = Group(new SceneObject("Action", new RectTransform())
        {
            new HorizontalGroup(), new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred }, action,
        });
        var right = new Vector2(1, 0.5f);
        var pointer = new RectTransform { AnchorMin = right, AnchorMax = right, SizeDelta = default };
        text.Object.Add(new SceneObject("Pointer", pointer) { new LayoutElement { IgnoresLayout = true } });
        var sign = Group(new SceneObject("Next", new RectTransform { SizeDelta = new Vector2(40) }) { done, next });
        pace = new ConversationPace
        {
            ButtonSettings = settings, ButtonSkip = skip, AutoAdvanceToggle = auto, ActionTextGroup = text, NextButtonGroup = sign,
            TextAction = localize, DoneImageIcon = done.Object, NextImageIcon = next.Object, PointerPlace = pointer,
        };
        var buttons = Kit.Row(16, settings, auto.Object, skip.Object).Placed(Vector2.One, new Vector2(-28, -24));
        buttons.Add(new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred });
        _ = new SceneObject("Pace", new RectTransform().Stretch()) { pace, text.Object, sign.Object, buttons };
        return pace;
    }

    static CanvasGroupController Group(SceneObject content)
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup { BlocksRaycasts = false } };
        content.Add(group.CanvasGroup);
        content.Add(group);
        return group;
    }

    [Template("PF_SpeechChoice")]
    static SceneObject BuildChoice()
    {
        SpeechChoiceCellView? cell = null;
        var button = (VyrnButton)Kit.NewButton();
        button.Clicked = () => cell!.OnClickedEvent();
        var feeling = Kit.Icon("SA_Conversation[conv_happy]", 44);
        // A gamepad's pointer is a ring. In the middle it would lie on the words.
        button.Cursor.OverrideDPadSnapRectTransform = feeling.Rectangle;
        var closed = Kit.Icon("SA_Conversation[locked]", 40);
        var text = Kit.Text("", FontSizes.Body, bold: true);
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var pop = new FadeMenuTransition { MenuCanvasController = group, StartAlpha = 1, EndAlpha = 0 };
        cell = new SpeechChoiceCellView
        {
            Button = button, EmotionIcon = new TWImage { Image = feeling }, LockIcon = new TWImage { Image = closed }, Text = text,
            AlphaController = group, PopTransition = pop,
        };
        feeling.Object.Add(cell.EmotionIcon);
        closed.Object.Add(cell.LockIcon);
        var content = new SceneObject("Content", new RectTransform().Stretch(20, 6, 20, 6))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 18, ChildAlignment = Anchor.MiddleLeft }, feeling,
            text.Object.Growing(), closed,
        };
        var body = Kit.Pressable("Choice", button, "button", content).Sized(height: 70);
        foreach (var part in new Component[] { cell, group.CanvasGroup, group, pop }) body.Add(part);
        return body;
    }

    [Template(AssetAddressConstants.CharacterPortrait3D)]
    static SceneObject BuildFigure()
    {
        var place = new RectTransform().Stretch();
        var group = new CanvasGroup();
        var picture = new RawImage { RaycastTarget = false };
        var figure = new CharacterPortrait3D
        {
            RawImageRef = picture,
            PushTransitionLeft = Slide(-0.2f, 0, 0, 1), PushTransitionRight = Slide(0.7f, 0.5f, 0, 1),
            PopTransitionLeft = Slide(0, -0.2f, 1, 0), PopTransitionRight = Slide(0.5f, 0.7f, 1, 0),
        };
        return new SceneObject("CharacterPortrait3D", place)
        {
            figure, group, picture, figure.PushTransitionLeft, figure.PushTransitionRight, figure.PopTransitionLeft,
            figure.PopTransitionRight,
        };

        SlideAndFadeMenuTransition Slide(float from, float to, float startAlpha, float endAlpha) => new()
        {
            TransformToSlide = place, ContentCanvasGroup = group, StartAlpha = startAlpha, EndAlpha = endAlpha, CanDisableIfNoAlpha = false,
            AnchorMinStart = new Vector2(from, 0), AnchorMaxStart = new Vector2(from + 0.5f, 1),
            AnchorMinEnd = new Vector2(to, 0), AnchorMaxEnd = new Vector2(to + 0.5f, 1), SlideTransitionCurve = Curve.EaseOut,
        };
    }

    /// <summary>Lower and nearer than menus look at a place, so that it stands behind the figures.</summary>
    [Template("PF_ConversationCamera")]
    static SceneObject BuildCamera()
    {
        var view = new VirtualCamera { Lens = new Lens(30) };
        return new SceneObject("CM_Conversations",
            new Transform { LocalPosition = new Vector3(0, 2.1f, -8.5f), LocalAngles = new Vector3(1.5f, 0, 0) })
        {
            view, new ReferenceHandle(), new VirtualCameraPriority { VirtualCamera = view },
        };
    }

    [Sample]
    static MenuData Sample() => new InitData { Id = 800003 };
}
