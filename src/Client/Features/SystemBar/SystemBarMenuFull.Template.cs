namespace Ostrevan.Client;

public sealed partial class SystemBarMenuFull
{
    [Template("SystemBar/PF_Menu_SystemBarFull")]
    static SceneObject Build()
    {
        var menu = new SystemBarMenuFull { HeroSummary = HeroSummary.Create() };
        var back = Kit.IconButton("SA_MenuIcons[back]", menu.SendBackButtonEvent, SystemBarLook.ButtonSize);
        var status = ServerStatusButton.Build(out var statusDisplay).Sized(SystemBarLook.ButtonSize, SystemBarLook.ButtonSize);
        var mail = Kit.IconButton("SA_MenuIcons[letter]", () => menu.SendMenuControllerEvent(MenuEvent_ShowMailMenu), SystemBarLook.ButtonSize);
        menu.PauseMenuButton = (VyrnButton)Kit.IconButton(
            "SA_MenuIcons[menu]", () => menu.SendMenuControllerEvent(MenuEvent_ShowPauseMenu), SystemBarLook.ButtonSize);
        (menu.BackButton, menu.MailNotification) = (back, MenuNotificationIcon.OnCorner(mail));
        (menu.ServerStatusDisplay, menu.NonDisplayedCurrencyDestination) = (statusDisplay, menu.HeroSummary.Portrait.Transform);
        menu.PauseMenuNotifications = MenuNotificationIcon.OnCorner(menu.PauseMenuButton);

        CurrencyItem coin = CurrencyItem.Create("Coin"), gem = CurrencyItem.Create("Gem"), crown = CurrencyItem.Create("Crown");
        (menu.CoinText, menu.GemText, menu.CrownText) = (coin.Amount, gem.Amount, crown.Amount);
        return SystemBarLook.Build(
            menu,
            SystemBarLook.Line(16, Anchor.MiddleLeft, back, menu.HeroSummary),
            SystemBarLook.Line(16, Anchor.MiddleRight, coin, gem, crown),
            SystemBarLook.Line(14, Anchor.MiddleRight, status, mail, menu.PauseMenuButton));
    }
}
