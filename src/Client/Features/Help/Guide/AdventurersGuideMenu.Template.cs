using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class AdventurersGuideMenu
{
    const float CardHeight = 210;

    static readonly string[] tabNames = ["NOW", "HERO", "BATTLES", "MODES", "REWARDS", "LORE", "BESTIARY"];

    ScrollView list = null!;

    SceneObject CardHolder { get; } = new("Cards", new RectTransform())
    {
        new GridGroup
        {
            CellSize = GuideCard.Size, Spacing = new Vector2(16), Padding = new Padding(14), ChildAlignment = Anchor.UpperCenter,
        },
    };
    Label EmptyLabel { get; } = Kit.Text("[ADVENTURERS_GUIDE_EMPTY]", color: Palette.Quiet, alignment: Anchor.MiddleCenter);

    public GuideCard[] Cards { get; private set; } = [];

    [Template(AssetAddressConstants.Menu_AdventurersGuide)]
    static SceneObject Build() => Build(SystemBarModeType.Full);

    /// <summary>A battle has no system bar.</summary>
    [Template(AssetAddressConstants.Menu_AdventurersGuideBattle)]
    static SceneObject BuildForBattle() => Build(SystemBarModeType.None);

    static SceneObject Build(SystemBarModeType bar)
    {
        AdventurersGuideMenu menu = null!;
        var group = new ToggleGroup();
        var tabs = tabNames.Select((name, i) =>
            Kit.Tab($"[ADVENTURERS_GUIDE_{name}]", group, () => menu.SetData((Tutorials.Group)(i - 1), immediate: false))).ToArray();
        menu = new AdventurersGuideMenu { SystemBarMode = bar, TabButtons = tabs, PageTabs = tabs };
        var row = Kit.Row(10, [.. tabs.Select(static tab => tab.Object)]);
        var scroll = menu.list = Kit.Scroll(menu.EmptyLabel.Object, menu.CardHolder);
        row.Add(group);
        foreach (var part in (Component[])[menu.PanelCanvasGroupController, menu.PanelCanvasGroupController.CanvasGroup!])
            scroll.Object.Add(part);
        var screen = SpeakerPanel.Build(menu, chapter: 3, "Seneschal",
            [Kit.Text("[GUIDE_HEADER]", FontSizes.Heading, Palette.Ink, bold: true), menu.GroupHelpLabel],
            row, scroll.Object.Growing());
        // Who is new to the game has few pages.
        screen.GetComponent<SpeakerPanel>()!.Scrolled = scroll;
        screen.GetComponent<SpeakerPanel>()!.CardHeight = CardHeight;
        return screen;
    }

    void ShowCards(IEnumerable<GuideEntry> entries)
    {
        foreach (var card in Cards) card.Object.Destroy();
        Cards = [.. entries.Select(entry => GuideCard.Create(entry, Open))];
        foreach (var card in Cards)
        {
            CardHolder.Add(card.Object);
            card.MarkIfNew(NetMember);
        }
        EmptyLabel.Object.SetActive(Cards.Length == 0);
        list.Offset = default;
    }
}
