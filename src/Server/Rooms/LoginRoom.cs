namespace Ostrevan.Server.Rooms;

/// <summary>Every connection begins here: a new guest, or a player with the token of an earlier login.</summary>
public sealed class LoginRoom : ServerRoom
{
    public LoginRoom(Session session) : base(session)
    {
        Accept(Requests.LogInAsGuest, _ => LogInAsGuest());
        Accept(Requests.LogIn, request => LogIn(request.MemberId, request.Token));
        Accept(Requests.BeginToPlay, request => BeginToPlay(request.Device, request.Item2));
        new RegistrationDesk(session).AcceptRestoring(this);
        new DeveloperDesk(session).AnswerInLogin(this);
        Ignore(Requests.TellDownloadStarted);
        Ignore(Requests.TellDownloadProgress);
        Ignore(Requests.TellDownloadCompleted);
    }

    public override RoomType RoomType => RoomType.Login;

    public override Blob CreateRefreshData() => Blob.Of(new LoginRoomInfo { AssetManifestFileName = "", UseLocalAssets = true });

    LoginResult LogInAsGuest()
    {
        var (member, token) = Server.Accounts.Create();
        return Welcome(member, token);
    }

    /// <summary>An unknown id or token is answered with no account. Whatever else goes wrong must not look like that: the player
    /// decides whether to begin anew, and needs to know what has happened.</summary>
    LoginResult LogIn(long memberId, string token)
    {
        Server.DeleteDueAccounts();
        try
        {
            if (Server.Accounts.Open(memberId, token) is { } member) return Welcome(member, token);
            if (Server.Accounts.MayHaveLost(memberId)) throw new RefusedException(LoginResult.AccountMissing);
            var reason = Server.Accounts.WasDeleted(memberId) ? LoginResult.Deleted : LoginResult.Unknown;
            return new LoginResult { MemberId = reason, Token = "", CloudToken = "" };
        }
        catch (InvalidDataException exception)
        {
            Debug.LogError($"Account {memberId} cannot be read: {exception.Message}");
            throw new RefusedException(LoginResult.AccountDamaged);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Debug.LogError($"Account {memberId} cannot be read now: {exception.Message}");
            throw new RefusedException("[ACCOUNT_NOT_AVAILABLE]");
        }
    }

    /// <summary>What a cloud keeps opens the account on another device as the login does on this one.</summary>
    LoginResult Welcome(Member member, string token)
    {
        Session.Member = member;
        Server.EndOthersOf(Session);
        return new LoginResult { MemberId = member.MemberId, Token = token, CloudId = member.MemberId, CloudToken = token };
    }

    GameStart BeginToPlay(LoginDevice device, LocalizationCodesUtility.LanguageType language)
    {
        var day = FindDay();
        var friends = new FriendList(Server, Member);
        Change([.. Remember(device), .. FindRights(), .. FindKingdom(), .. ChooseChat(language), .. new OlderAccount(Member).SetRight()]);
        Session.Join(new ChatRoom(Session));
        Session.MoveTo(FindRoom());
        if (Server.UnseenGains.Find(Member.MemberId) is { Count: > 0 } gains) Session.Push(this, Requests.UnseenGains, gains);
        var party = Server.Parties.FindOf(Member.MemberId)?.Info ?? new PartyRoomInfo { AllowPublic = true };
        return new GameStart(
            Member, party.PartyId, party.IsPartyLeader(Member.MemberId), new PartySearch(Server, Member).IsInvited, party.Visibility,
            party.MemberInfos!.Count, FriendList.Most,
            friends.Ids, friends.AskerIds,
            Member.GetDate(), day, PriceList.Create(Server.Recipes));
    }

    /// <summary>A battle that was left goes on.</summary>
    ServerRoom FindRoom()
    {
        if (Server.Parties.FindFight(Member.MemberId) is { } fight && fight.FighterOf(Member.MemberId)!.HasCome)
            return new PartyBattleRoom(Session, fight);
        BattleRoom? room = null;
        var battle = Server.Battles.Rejoin(
            Member.MemberId, found => (room = new BattleRoom(Session, found)).Settle(), out var isGivenUp);
        if (isGivenUp || Server.Parties.WelcomeBack(Member.MemberId)) Session.Push(this, Requests.BattleGivenUp, default);
        return battle != null ? room! : GameRoom.HomeOf(Session);
    }

    /// <summary>1 or 2 at the first visit of the first or second day after the player began, else 0.</summary>
    int FindDay()
    {
        const int Day = 24 * 60 * 60;
        var arrival = Arrival.Of(Member);
        var days = (arrival.Today - GameVariables.GetLastDailyReset(Member.CreationDate)) / Day;
        return days is 1 or 2 && arrival.IsNewDay ? (int)days : 0;
    }

    /// <summary>Where and when the player was last seen. What can be played, and which crowns are spent first, goes by it.</summary>
    IEnumerable<ResourceChange> Remember(LoginDevice device)
    {
        var (platform, version, _, userId, userName, _) = device;
        var now = Member.GetDate();
        yield return new ChangeLongSet($"LastSeenDate_{(platform is >= 0 and < PlatformType.Count ? platform : PlatformType.PC)}", now);
        yield return new ChangeLongSet("LastSeenDate", now);
        yield return new ChangeStringSet("LastSeenVersion", Clean(version));
        if (Member.NameCode == "") yield return new ChangeStringSet("NameCode", DrawNameCode());
        if (Clean(userId) is { Length: > 0 } id) yield return new ChangeStringSet("PlatformUserId", id);
        if (Clean(userName) is { Length: > 0 } name) yield return new ChangeStringSet("PlatformUserName", name);
        foreach (var pack in EmojiPackDataManager.GetUnownedEmojiPacks(Member))
            if (pack.IsFreePack && pack.IsReleased(now)) yield return new ChangeBitArrayFlagAdd(ResourceCache.EmojiPacksOwned, pack.Id);
    }

    /// <summary>Others read it beside the player's own name, and it travels inside other texts.</summary>
    static string Clean(string told)
    {
        const int Longest = 50;
        var text = KingdomTexts.Clean(told[..Math.Min(told.Length, Longest)]);
        return GameVariables.Inst.StripInvalidCharacters(text).Trim();
    }

    /// <summary>They are the server's to give and to take.</summary>
    IEnumerable<ResourceChange> FindRights()
    {
        const int Right = (int)AccountFlag.IsDeveloper;
        if (Member.IsDeveloper == Server.MakesDevelopers) yield break;
        yield return Server.MakesDevelopers
            ? new ChangeBitArrayFlagAdd(ResourceCache.AccountFlags, Right)
            : new ChangeBitArrayFlagRemove(ResourceCache.AccountFlags, Right);
    }

    /// <summary>An account and its kingdom may be of different days, when one of them was damaged. The kingdoms of the game get new texts
    /// with it.</summary>
    ResourceChange[] FindKingdom()
    {
        if (!Member.IsInKingdom) return [];
        return Server.Kingdoms.FindOf(Member.MemberId) is { } stored && stored.Id == Member.KingdomId
            ? KingdomDoor.Remember(stored.Kingdom) : KingdomDoor.Leave;
    }

    /// <summary>Each language has its channel. Whoever plays in another one now comes along, unless they have chosen a channel
    /// themselves.</summary>
    IEnumerable<ResourceChange> ChooseChat(LocalizationCodesUtility.LanguageType language)
    {
        var channel = Member.Chat_GlobalChatRoomUniqueId;
        var isGiven = channel == FindChannel(Member.LastSeenLanguage);
        yield return new ChangeIntSet("LastSeenLanguage", (int)language);
        if (channel == 0 || isGiven) yield return new ChangeIntSet("Chat_GlobalChatRoomUniqueId", FindChannel(language));
        if (channel != 0) yield break;
        yield return new ChangeIntSet("Chat_JoinGlobalChat", 1);
        yield return new ChangeIntSet("Chat_JoinKingdomChat", 1);
    }

    static int FindChannel(LocalizationCodesUtility.LanguageType language) =>
        GameVariables.Inst.GetChatRoomByLanguage(language)?.ChannelRange.Min ?? 1;

    string DrawNameCode()
    {
        string code;
        do code = PlayerCode.Draw();
        while (Server.Accounts.FindByNameCode(code) != null);
        return code;
    }
}
