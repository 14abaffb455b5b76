namespace Ostrevan.Client;

/// <summary>Opens the menus of a link, one after the other.</summary>
sealed class DeepLinkJourney(Dictionary<string, string?> link)
{
    /// <summary>In seconds; how long a player may take to come home.</summary>
    const float LongestWait = 60;

    /// <summary>The link that was followed during a battle. Whatever link is followed after it makes it forgotten.</summary>
    static DeepLinkJourney? waiting;

    /// <summary>What lies over a page may lead away, and has gone before the journey begins.</summary>
    readonly bool comesBack = MenuFocus.FindTop() is { AwaitsReturn: true };

    static Client? Client => StructureController.Inst?.NetClient;
    static MenuSystem? Menus => MenuSystem.Get(MenuSystem.LayerType.Primary);

    public IEnumerator<Wait> TravelAsync()
    {
        yield return Wait.While(() => Client?.GetConnected() != true || Client.PrimaryRoom == null, mayLast: true);
        waiting = DeepLinkUtility.HasToWait ? this : null;
        if (waiting == this)
        {
            yield return Wait.Until(() => waiting != this || IsHome, mayLast: true);
            if (waiting != this) yield break;
            waiting = null;
        }
        for (var waited = 0f; Menus?.HasMenuOfType<AnchorBase>() != true; waited += Engine.Current.Clock.Delta)
        {
            if (waited > LongestWait) yield break;
            yield return Wait.NextFrame;
        }
        if (Client?.Member is not { } member || !DeepLinkUtility.CanAccessDeepLink(member, link)) yield break;
        for (var i = 0; i < DeepLinkUtility.MaxScreenStackLimit; i++)
        {
            if (DeepLinkPart.Read(link, i, member.GetDate()) is not { } part) continue;
            if (part.Menu == DeepLinkMenu.None) throw new ArgumentException("Do not deep link to None");
            if (part.Menu == DeepLinkMenu.Kingdom && !member.IsInKingdom) yield break;
            if (i == 0 && !part.IsAside && !IsShown(part)) yield return Wait.For(Menus.BeginPopToMenu(FindStart(member)));
            if (part.Menu == DeepLinkMenu.TourneySummary && FindTourney(part, member) == null) yield break;
            if (part.Menu != DeepLinkMenu.AnchorBase && !IsPassedOver(part, i)) yield return Wait.For(Open(part, member));
            if (part.Data == "" || Menus.CurrentMenu is not ILinkedMenu menu) continue;
            menu.FollowLink(part.Data);
            yield return Wait.While(() => Menus.InputBlocked);
        }
    }

    /// <summary>With nothing left to read or to take from the battle.</summary>
    static bool IsHome => !DeepLinkUtility.HasToWait && Menus?.CurrentMenu is AnchorBase && !MenuSystem.AnyMenuSystemInputBlocked
        && !TutorialMenu.TutorialActive && !MessageDialog.ShowingDialog;

    /// <summary>Home, or the page that has led away. What lies below it already is not opened twice.</summary>
    VyrnMenu? FindStart(Member member)
    {
        var parts = Enumerable.Range(0, DeepLinkUtility.MaxScreenStackLimit)
            .Select(i => DeepLinkPart.Read(link, i, member.GetDate())).OfType<DeepLinkPart>();
        var isOpen = parts.Any(part => ControllerEvent.FindOpen(MenuSystem.LayerType.Primary, part.Address) != null);
        if (Menus!.CurrentMenu is { } page && (comesBack || page.AwaitsReturn) && !isOpen && !IsStoryUnheard(parts.First())) return page;
        Menus.TryGetMenu<AnchorBase>(out var home);
        return home;
    }

    /// <summary>The map of the story has no room of its own, and not every room tells it.</summary>
    static bool IsStoryUnheard(DeepLinkPart part) =>
        part.Menu == DeepLinkMenu.StoryMap && Client?.FindRoom<IStoryRoom>() == null;

    /// <summary>The kinds of battles lie on the way from home. Whoever comes from elsewhere has chosen already.</summary>
    bool IsPassedOver(DeepLinkPart part, int index) => part.Menu == DeepLinkMenu.Battles
        && link.ContainsKey($"menu{index + 1}") && Menus!.CurrentMenu is not AnchorBase;

    /// <summary>Only the season changes its page where it is.</summary>
    static bool IsShown(DeepLinkPart part) => part.Menu == DeepLinkMenu.Season && Menus!.CurrentMenu?.Object.Source?.Name == part.Address;

    TaskHandle Open(DeepLinkPart part, Member member)
    {
        var data = Describe(part, member);
        if (IsShown(part)) (Menus!.CurrentMenu as IReusableMenu)?.TryReuse(data!);
        else if (part.Menu != DeepLinkMenu.FlashOffer)
            return Menus!.BeginPushChildMenu(part.Address, data, roomContext: FindTourney(part, member)?.Type.ToString() ?? "");
        else if (DeepLinkAccess.FindOffer(part, member) is { } offer)
            Menus!.GetCurrentRoomController()?.OnControllerEvent(null, MenuMessages.ShowFlashOffer.Name, offer.ResourceId);
        return default;
    }

    VyrnMenu.MenuData? Describe(DeepLinkPart part, Member member) => part.Menu switch
    {
        DeepLinkMenu.Dungeon when int.TryParse(part.Data, out var chapter) => new DungeonMenu.InitData(chapter),
        DeepLinkMenu.HolidayEvent when int.TryParse(part.Data, out var holiday) => new HolidayEventMenu.InitData(holiday),
        DeepLinkMenu.Inventory => new InventoryMenu.InitData(ReadDisplayMode(part.Data), 0),
        DeepLinkMenu.Kingdom when part.Tab is { } tab => new KingdomMenu.InitData((KingdomMenu.TabType)tab),
        DeepLinkMenu.News when int.TryParse(part.Data, out var news) => new NewsMenu.InitData(news),
        DeepLinkMenu.Season => new SeasonMenu.InitData(initialTab: (SeasonMenu.TabType)(part.Tab ?? (int)SeasonMenu.TabType.Count)),
        DeepLinkMenu.Shop => new ShopMenu.InitData(deepLinkLevel: link.Count),
        DeepLinkMenu.ShopItemList when part.Tab is { } tab => DescribeShelf((ShopMinorCategory)tab, part.Data),
        DeepLinkMenu.Tavern when part.Tab is { } tab => new TavernMenu.InitData((TavernMenu.TavernTabType)tab),
        DeepLinkMenu.TourneySummary => new VersusTourneyMenu.InitData(FindTourney(part, member)!),
        _ => null,
    };

    static InventoryMenu.DisplayModeType ReadDisplayMode(string name) =>
        Enum.TryParse<InventoryMenu.DisplayModeType>(name, out var mode) && mode is >= 0 and < InventoryMenu.DisplayModeType.Count
            ? mode : InventoryMenu.DisplayModeType.Gear;

    /// <summary>None for goods that stand on no shelf: the list then shows its own choice.</summary>
    static IShopItemListMenu.InitData? DescribeShelf(ShopMinorCategory category, string product)
    {
        var shelves = GameVariables.Inst.ShopSubCategory;
        var major = Array.FindLastIndex(shelves, shelf => shelf.Contains(category));
        return major < 0 ? null : new IShopItemListMenu.InitData((ShopMajorCategory)major, category, shelves[major], product);
    }

    /// <summary>One that runs, and that the player has joined.</summary>
    static PvPTourneyData? FindTourney(DeepLinkPart part, Member member)
    {
        if (part.Menu != DeepLinkMenu.TourneySummary || !long.TryParse(part.Data, out var id) || !member.TryGetTourneyProgress(id, out _))
            return null;
        var running = Menus?.GetCurrentRoomController<QuestsRoomController>()?.QuestsRoom?.NetRoomInfo?.ActiveTourneys;
        return running?.FirstOrDefault(tourney => tourney.TourneyId == id);
    }
}
