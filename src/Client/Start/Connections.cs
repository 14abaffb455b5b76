using PlatformIndependent;

namespace Ostrevan.Client;

/// <summary>Gives the lower folders what they need of higher ones: there they know only what they want done.</summary>
public static class Connections
{
    public static void Make()
    {
        Rooms.Register();
        GameServices.Rooms = new GameRooms();
        GameServices.MemberNames = new ShownNames();
        LocalizationUtility.PlaysAgainstClock = static () => FindGameplay() == GameplayType.Timer;
        ErrorDialog.ShowInGame = static (message, title, button) =>
            MessageDialog.CanShow ? MessageDialog.ShowError(message, title, button) : null;
        PlatformManager.OpenCloudSaves = static (users, data) => new CloudSaves(users, data);
        TestStore.AskPlayer = TestStoreDialog.Show;
        CrashReporterManager.DescribeGame = CrashContext.Describe;
        ResourceToolTipButton.DescribeMaterial = static material => new MaterialFinderMenu.InitData(material);
        ResourceToolTipButton.DescribeOwned = static (place, owned, anchor) =>
            new CollectableDetailsTooltipMenu.InitData(place, owned, anchor);
        ShopEvents.DescribeSeasonBattles = static () => new SeasonMenu.InitData(initialTab: SeasonMenu.TabType.Battles);
        QuestsRoomController.DescribeTourney = static tourney => new TourneyRewardsMenu.InitData(tourney);
        CheatsMenu.AddTools = WorkshopCheats.Add;
        DeepLinkUtility.Travel = static link => new DeepLinkJourney(link).TravelAsync();
        DeepLinkUtility.ExplainLock = DeepLinkLock.Explain;
        DeepLinkPart.DeepLinkMenuTabEnumTypes = new Dictionary<DeepLinkMenu, Type>
        {
            [DeepLinkMenu.Kingdom] = typeof(KingdomMenu.TabType),
            [DeepLinkMenu.Season] = typeof(SeasonMenu.TabType),
            [DeepLinkMenu.ShopItemList] = typeof(ShopMinorCategory),
            [DeepLinkMenu.Tavern] = typeof(TavernMenu.TavernTabType),
        };
    }

    /// <summary>Of the battle that is fought, or of the next one.</summary>
    static GameplayType? FindGameplay()
    {
        var battle = StructureController.Inst?.NetClient?.PrimaryRoom as ClientRoom_Instance;
        return battle?.Gameplay ?? SimpleListItem.Player?.GetPlatformGameplayType();
    }
}
