using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

public sealed partial class SystemBarMenuFull
{
    [Template(Menu_SystemBar_Full)]
    static SceneObject Build()
    {
        var menu = new SystemBarMenuFull();
        menu.HeroSummary = HeroSummary.Create(menu.OpenHeroSelector);
        var back = Kit.IconButton("SA_MenuIcons[back]", menu.SendBackButtonEvent, SystemBarLook.ButtonSize);
        var status = ServerStatusButton.Build(out var statusDisplay).Sized(SystemBarLook.ButtonSize, SystemBarLook.ButtonSize);
        menu.News = BarShortcut.Create("SA_MenuIcons[lamp]", () => menu.SendMenuControllerEvent(MenuEvent_ShowNewsMenu));
        menu.Chat = BarShortcut.Create("SA_MenuIcons[chat]", () => menu.SendMenuControllerEvent(MenuEvent_ShowChatMenu));
        menu.Help = BarShortcut.Create("SA_MenuIcons[book]", menu.OpenHelp);
        menu.Mail = BarShortcut.Create("SA_MenuIcons[letter]", () => menu.SendMenuControllerEvent(MenuEvent_ShowMailMenu));
        menu.Pause = BarShortcut.Create("SA_MenuIcons[menu]", () => menu.SendMenuControllerEvent(MenuEvent_ShowPauseMenu));
        menu.FlashOffers = BarShortcut.Create("SA_MenuIcons[tag]", menu.OpenFlashOffers);
        menu.OfferButton = FlashOfferButton.On(menu.FlashOffers);
        (menu.BackButton, menu.ServerStatusDisplay, menu.NonDisplayedCurrencyDestination) = (back, statusDisplay,
            menu.HeroSummary.Portrait.Transform);
        menu.ChatBar = Kit.Note("");
        (menu.ChatBar.Wraps, menu.ChatBar.Shrinks) = (false, false);

        CurrencyItem coin = CurrencyItem.Create("Coin", onClick: menu.OpenWallet),
            gem = CurrencyItem.Create("Gem", onClick: menu.OpenWallet), crown = CurrencyItem.Create("Crown", onClick: menu.OpenShop);
        (menu.CoinText, menu.GemText, menu.CrownText) = (coin.Amount, gem.Amount, crown.Amount);
        return SystemBarLook.Build(
            menu,
            SystemBarLook.Line(16, Anchor.MiddleLeft, back, menu.HeroSummary, BuildChatLine(menu.ChatBar)),
            SystemBarLook.Line(12, Anchor.MiddleRight, BuildShield(menu), menu.FlashOffers, coin, gem, crown,
                menu.Help, menu.News, menu.Chat),
            SystemBarLook.Line(12, Anchor.MiddleRight, status, menu.Mail, menu.Pause));
    }

    [Sample]
    static MenuData? Sample(Member member)
    {
        Samples.FillVault(member);
        return null;
    }

    /// <summary>As much of it as there is room for.</summary>
    static SceneObject BuildChatLine(Label line) => new("ChatLine", new RectTransform())
    {
        new ClipMask(), new ChatLine { Text = line },
        new LayoutElement { MinWidth = 0, PreferredWidth = 0, FlexibleWidth = 1, PreferredHeight = 40 },
        Kit.Stretched(line).Object,
    };

    static SceneObject BuildShield(SystemBarMenuFull menu)
    {
        var (picture, button) = (new Image { KeepsAspect = true, RaycastTarget = false }, Kit.NewButton());
        var level = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        button.Clicked = menu.ButtonShowVIP;
        menu.VIPShieldIcon = new VIPShieldIcon { ShieldIcon = new TWImage { Image = picture }, VIPLevelText = level };
        var shield = Kit.Pressable("VIP", button, "slot", Kit.Stretched(picture, 6).Object, Kit.Stretched(level, 6).Object)
            .Sized(SystemBarLook.ButtonSize, SystemBarLook.ButtonSize);
        shield.Add(menu.VIPShieldIcon);
        shield.Add(menu.VIPShieldIcon.ShieldIcon);
        shield.SetActive(false);
        return shield;
    }

    /// <summary>The beginning of a word tells nobody anything.</summary>
    sealed class ChatLine : Component
    {
        const float LeastWidth = 240;

        public required Label Text { get; init; }

        protected override void OnRectangleChanged() => Text.Enabled = Rectangle!.Width >= LeastWidth;
    }
}
