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
        menu.Mail = BarShortcut.Create("SA_MenuIcons[letter]", () => menu.SendMenuControllerEvent(MenuEvent_ShowMailMenu));
        menu.Pause = BarShortcut.Create("SA_MenuIcons[menu]", () => menu.SendMenuControllerEvent(MenuEvent_ShowPauseMenu));
        menu.BackButton = back;
        menu.ServerStatusDisplay = statusDisplay;
        menu.NonDisplayedCurrencyDestination = menu.HeroSummary.Portrait.Transform;
        menu.ChatBar = Kit.Note("");
        menu.ChatBar.Abridges = true;
        menu.ChatBar.Shrinks = false;

        CurrencyItem coin = CurrencyItem.Create("Coin", onClick: menu.OpenWallet),
            gem = CurrencyItem.Create("Gem", onClick: menu.OpenWallet), crown = CurrencyItem.Create("Crown", onClick: menu.OpenShop);
        menu.CoinText = coin.Amount;
        menu.GemText = gem.Amount;
        menu.CrownText = crown.Amount;
        return SystemBarLook.Build(
            menu,
            SystemBarLook.Line(16, Anchor.MiddleLeft, back, menu.HeroSummary),
            SystemBarLook.Line(12, Anchor.MiddleRight, coin, gem, crown),
            SystemBarLook.Line(12, Anchor.MiddleRight, status, menu.Mail, menu.Pause),
            BuildChatLine(menu.ChatBar));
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
        new ChatLine { Text = line }, new LayoutElement { FlexibleWidth = 1, PreferredHeight = 40 },
        Kit.Stretched(line).Object,
    };

    /// <summary>The beginning of a word tells nobody anything.</summary>
    sealed class ChatLine : Component
    {
        const float LeastWidth = 240;

        public required Label Text { get; init; }

        protected override void OnRectangleChanged() => Text.Enabled = Rectangle!.Width >= LeastWidth;
    }
}
