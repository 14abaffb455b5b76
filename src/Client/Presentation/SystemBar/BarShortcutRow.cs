using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The ways for which the system bar has no room: its menu shows them, each with what waits there.</summary>
public sealed class BarShortcutRow : VyrnBehaviour
{
    const float Spacing = 12;

    SystemBarMenuFull? bar;

    public required BarShortcut News { get; init; }
    public required BarShortcut Chat { get; init; }
    public required BarShortcut Help { get; init; }
    public required BarShortcut FlashOffers { get; init; }
    public required BarShortcut VIP { get; init; }
    public required FlashOfferButton OfferButton { get; init; }
    public required VIPShieldIcon VIPShieldIcon { get; init; }

    /// <param name="onLeave">After one has been pressed.</param>
    public static BarShortcutRow Create(Action onLeave)
    {
        BarShortcutRow row = null!;
        var offers = Way("tag", "[OFFERS_HEADER]", static bar => bar.OpenFlashOffers());
        var vip = Way("shield", "[VIP]", static bar => bar.ButtonShowVIP());
        var level = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        level.Wraps = false;
        level.Look = new TextLook(Outline: 3, OutlineColor: Palette.Night);
        vip.Icon.Object.Add(level.Object.Within(new(0.45f, -0.12f), new(1.35f, 0.36f)));
        row = new BarShortcutRow
        {
            News = Way("lamp", "[WHATS_NEW?]", static bar => bar.SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowNewsMenu)),
            Chat = Way("chat", "[CHAT_HEADER]", static bar => bar.SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowChatMenu)),
            Help = Way("book", "[HOW_TO_HEADER]", static bar => bar.OpenHelp()),
            FlashOffers = offers, OfferButton = FlashOfferButton.On(offers),
            VIP = vip, VIPShieldIcon = new VIPShieldIcon { ShieldIcon = new TWImage { Image = vip.Icon }, VIPLevelText = level },
        };
        vip.Object.Add(row.VIPShieldIcon);
        vip.Object.Add(row.VIPShieldIcon.ShieldIcon!);
        _ = new SceneObject("Shortcuts", new RectTransform())
        {
            row, new HorizontalGroup { Spacing = Spacing, ChildAlignment = Anchor.MiddleCenter },
            row.News.Object, row.Chat.Object, row.Help.Object, offers.Object, vip.Object,
        };
        return row;

        BarShortcut Way(string icon, string name, Action<SystemBarMenuFull> open) =>
            BarShortcut.CreateNamed($"SA_MenuIcons[{icon}]", name, () =>
            {
                open(row.bar!);
                onLeave();
            });
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        bar = MenuSystem.Get(MenuSystem.LayerType.Utility)?.CurrentMenu as SystemBarMenuFull;
        Object.SetActive(bar != null);
        bar?.NoticesChanged += Refresh;
        Refresh();
    }

    protected override void OnDisabled()
    {
        bar?.NoticesChanged -= Refresh;
        base.OnDisabled();
    }

    void Refresh()
    {
        // News may come in the frame in which the menu goes.
        if (!this.Exists() || bar?.NetMember is not { } member) return;
        News.SetNotice(bar.News);
        Chat.SetNotice(bar.Chat);
        Help.SetNotice(bar.Help);
        // The guide has a button of its own below.
        Help.Object.SetActive(bar.ExplainsScreen);
        FlashOffers.Object.SetActive(bar.HasOffers);
        OfferButton.SetData(member, bar.OfferCount, bar.FlashOffers.Count, bar.RefreshFlashOffers);
        VIP.Object.SetActive(bar.ShowsVIP);
        if (bar.ShowsVIP) VIPShieldIcon.SetData(member);
    }
}
