using System.Globalization;

namespace Ostrevan.Client;

/// <summary>Leads to menus that a text names, one after the other: "menu0=Battles&amp;menu1=Dungeon&amp;data1=700003".</summary>
public static class DeepLinkUtility
{
    public const int MaxScreenStackLimit = 10;
    const float LongestWait = 60;

    static Client? Client => StructureController.Inst?.NetClient;

    /// <exception cref="FormatException">A piece has several values.</exception>
    public static Dictionary<string, string?> CreateDeepLinkQueryString(string link)
    {
        var query = new Dictionary<string, string?>();
        foreach (var piece in link.Split('&'))
        {
            var fields = piece.Split('=');
            if (fields.Length > 2) throw new FormatException("Invalid query " + piece);
            query[fields[0]] = fields.ElementAtOrDefault(1);
        }
        return query;
    }

    static DeepLinkPart? GetPart(Dictionary<string, string?> link, int index) => link.GetValueOrDefault($"menu{index}") is { } menu
        ? new DeepLinkPart(ParseMenu(menu), link.GetValueOrDefault($"data{index}") ?? "") : null;

    /// <summary>Exactly as it is written, or by its number.</summary>
    static DeepLinkMenu ParseMenu(string name)
    {
        if (int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var number)) return (DeepLinkMenu)number;
        return Enum.GetNames<DeepLinkMenu>().Contains(name) ? Enum.Parse<DeepLinkMenu>(name) : DeepLinkMenu.None;
    }

    /// <exception cref="ArgumentException">The link names a menu that does not exist.</exception>
    public static bool CanAccessDeepLink(Member member, Dictionary<string, string?> link)
    {
        for (var i = 0; i < MaxScreenStackLimit; i++)
        {
            if (GetPart(link, i) is not { } part) return i > 0;
            if (!CanAccess(member, part)) return false;
        }
        return true;
    }

    /// <summary>Only menus that the game has already; those that need more than a number to open come with their screens.</summary>
    static bool CanAccess(Member member, in DeepLinkPart part)
    {
        if (part.Menu == DeepLinkMenu.None) throw new ArgumentException("Can't deeplink to None");
        if (!Enum.IsDefined(part.Menu)) Debug.LogError($"Unhandled Deeplink: {(int)part.Menu}");
        return Engine.Current.Templates.Exists(part.Address) && part.Menu switch
        {
            DeepLinkMenu.AnchorBase or DeepLinkMenu.Battles or DeepLinkMenu.Inventory or DeepLinkMenu.Mail or DeepLinkMenu.News
                or DeepLinkMenu.Shop or DeepLinkMenu.VIP or DeepLinkMenu.SelectHero => true,
            DeepLinkMenu.Challenges or DeepLinkMenu.Skirmish => member.HasUnlockedBattles(),
            DeepLinkMenu.Dungeon => int.TryParse(part.Data, out var chapter) ? member.HasUnlockedDungeonByChapterId(chapter) : member.HasUnlockedBattles(),
            DeepLinkMenu.FlashOffer => FindOffer(part) != null,
            DeepLinkMenu.Friends or DeepLinkMenu.KingdomLanding or DeepLinkMenu.Party => member.HasUnlockedSocial(),
            DeepLinkMenu.QuestPass => member.HasUnlockedQuestPass(),
            DeepLinkMenu.StoryMap => (member.GetActiveHero()?.GetHighestCompletedChapterIndex() ?? 0) < FindLastChapter(),
            DeepLinkMenu.Versus => member.HasUnlockedVersus(),
            _ => false,
        };
    }

    static int FindLastChapter() => DataManager<ChapterQuestData>.Inst!.AllData!.Where(chapter => chapter.IsStoryQuest).Max(chapter => chapter.ChapterIndex);

    /// <returns>False when the player may not go there.</returns>
    public static bool TryNavigateToDeeplink(Dictionary<string, string?> link, Member member)
    {
        if (!CanAccessDeepLink(member, link)) return false;
        var chapter = DataManager<ChapterQuestData>.Get(member.GetActiveHero()?.StoryQuestProgress?.QuestId ?? -1)?.ChapterIndex ?? 0;
        LoadingScreenUtility.DoWithLoadingScreen(
            LoadToAnchorTabAsync(link), "PF_LoadingScreenMenu", new LoadingMenu.InitData(AssetAddressUtility.DungeonBackground(Math.Max(0, chapter))));
        return true;
    }

    /// <summary>For links that are followed before the player has come home.</summary>
    public static TaskHandle BeginNavigateToDeepLink(Dictionary<string, string?> link) => Engine.Current.Tasks.Start(LoadToAnchorTabAsync(link));

    static IEnumerator<Wait> LoadToAnchorTabAsync(Dictionary<string, string?> link)
    {
        yield return Wait.While(() => Client?.PrimaryRoom == null, mayLast: true);
        if (Client!.PrimaryRoom!.RoomType is (int)RoomType.Instance or (int)RoomType.Prologue) yield break;
        var menus = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        for (var waited = 0f; !menus.HasMenuOfType<AnchorBase>(); waited += Engine.Current.Clock.Delta)
        {
            if (waited > LongestWait) yield break;
            yield return Wait.NextFrame;
        }
        if (Client?.Member is not { } member || !CanAccessDeepLink(member, link)) yield break;
        for (var i = 0; i < MaxScreenStackLimit; i++)
        {
            if (GetPart(link, i) is not { } part) continue;
            if (i == 0 && !part.IsAside) yield return Wait.For(menus.BeginPopToMenuOfType<AnchorBase>());
            if (FindOffer(part) is { } sold)
                yield return Wait.For(menus.BeginPushChildMenu(ShopOffers.GetAddress(sold), new FlashOfferMenu.InitData(sold.Offer, sold)));
            else if (part.Menu != DeepLinkMenu.AnchorBase) yield return Wait.For(menus.BeginPushChildMenu(part.Address, CreateData(part)));
        }
    }

    /// <summary>The player has it, and it is not over.</summary>
    static PurchasableOffer? FindOffer(in DeepLinkPart part) =>
        part.Menu == DeepLinkMenu.FlashOffer && int.TryParse(part.Data, out var id) && Client?.Member is { } member
        && member.GetActiveOffers(member.GetDate(), GameManager.Platform).FirstOrDefault(offer => offer.OfferId == id) is { } held
            ? new PurchasableOffer(held) : null;

    static VyrnMenu.MenuData? CreateData(in DeepLinkPart part) => part.Menu switch
    {
        DeepLinkMenu.Dungeon when int.TryParse(part.Data, out var chapter) => new DungeonMenu.InitData(chapter),
        DeepLinkMenu.Inventory => new InventoryMenu.InitData(
            Enum.TryParse<InventoryMenu.DisplayModeType>(part.Data, out var mode) ? mode : InventoryMenu.DisplayModeType.Gear, 0, ""),
        DeepLinkMenu.News when int.TryParse(part.Data, out var news) => new NewsMenu.InitData(news),
        _ => null,
    };
}
