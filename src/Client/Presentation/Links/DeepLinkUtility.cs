namespace Ostrevan.Client;

/// <summary>Leads to menus that a text names, one after the other: "menu0=Battles&amp;menu1=Dungeon&amp;data1=700003".</summary>
public static class DeepLinkUtility
{
    public const int MaxScreenStackLimit = 10;
    const string LoadingMenuAddress = AssetAddressConstants.Menu_LoadingScreen;

    /// <summary>Opens the menus of a link, one after the other.</summary>
    public static Func<Dictionary<string, string?>, IEnumerator<Wait>> Travel { get; set; } = null!;

    /// <summary>Why a link leads nowhere yet, as the screens on its way tell it. None when nobody says anything about it.</summary>
    public static Func<Member, Dictionary<string, string?>, string?> ExplainLock { get; set; } = null!;

    /// <summary>Nobody is called away from a battle. A link that is followed there leads on when the player is home again.</summary>
    public static bool HasToWait => StructureController.Inst?.NetClient?.PrimaryRoom?.RoomType
        is (int)RoomType.Instance or (int)RoomType.MinigameInstance or (int)RoomType.Prologue;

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

    /// <summary>What comes behind a missing part is not looked at.</summary>
    /// <exception cref="ArgumentException">The link names a menu that does not exist.</exception>
    public static bool CanAccessDeepLink(Member member, Dictionary<string, string?> link, long? date = null)
    {
        var day = date ?? member.GetDate();
        var before = DeepLinkMenu.None;
        for (var i = 0; i < MaxScreenStackLimit; i++)
        {
            if (DeepLinkPart.Read(link, i, day) is not { } part) return i > 0;
            if (!DeepLinkAccess.CanOpen(part, before, link.ContainsKey($"exitEarly{i}"), member, day)) return false;
            before = part.Menu;
        }
        return true;
    }

    /// <summary>The last one that the link names.</summary>
    public static DeepLinkMenu GetTopLevelMenu(Dictionary<string, string?> link, long date)
    {
        for (var i = MaxScreenStackLimit; i >= 0; i--)
            if (DeepLinkPart.Read(link, i, date) is { } part) return part.Menu;
        return DeepLinkMenu.None;
    }

    /// <returns>False when the player may not go there.</returns>
    public static bool TryNavigateToDeeplink(Dictionary<string, string?> link, Member member, bool withLoadingScreen = true)
    {
        if (!CanAccessDeepLink(member, link)) return false;
        if (withLoadingScreen && !HasToWait) BeginNavigateToDeepLinkWithLoadingScreen(link, member);
        else BeginNavigateToDeepLink(link);
        return true;
    }

    /// <summary>Also before the player has come home, who then may or may not go there.</summary>
    public static TaskHandle BeginNavigateToDeepLink(Dictionary<string, string?> link) =>
        Engine.Current.Tasks.Start(Travel(link));

    /// <param name="member">Whose chapter the loading screen shows.</param>
    public static TaskHandle BeginNavigateToDeepLinkWithLoadingScreen(Dictionary<string, string?> link, Member? member)
    {
        var chapter = DataManager<ChapterQuestData>.Get(member?.GetActiveHero()?.StoryQuestProgress?.QuestId ?? -1)?.ChapterIndex ?? 0;
        return LoadingScreenUtility.DoWithLoadingScreen(
            Travel(link), LoadingMenuAddress,
            new LoadingMenu.InitData(AssetAddressUtility.DungeonBackground(Math.Max(0, chapter))));
    }
}
