namespace Ostrevan.Server.Rooms;

/// <summary>Every connection begins here: a new guest, or a player with the token of an earlier login.</summary>
public sealed class LoginRoom : ServerRoom
{
    const int MostFriends = 50;

    public LoginRoom(Session session) : base(session)
    {
        Accept("Login_GuestLogin", _ => LogInAsGuest());
        Accept("Login_Login", LogIn);
        Accept("Login_Ready", BeginToPlay);
        foreach (var report in new[] { "Login_DownloadStarted", "Login_DownloadProgress", "Login_DownloadCompleted" })
            Accept(report, _ => new Blob());
    }

    public override RoomType RoomType => RoomType.Login;

    public override Blob CreateRefreshData() => Blob.Of(new LoginRoomInfo { AssetManifestFileName = "", UseLocalAssets = true });

    Blob LogInAsGuest()
    {
        var (member, token) = Server.Accounts.Create();
        return Welcome(member, token);
    }

    /// <summary>An unknown id or token is answered with no account. Whatever else goes wrong must not look like that: the player
    /// decides whether to begin anew, and needs to know what has happened.</summary>
    Blob LogIn(Blob payload)
    {
        var (memberId, token) = (payload.UnpackLong(), payload.UnpackString());
        try
        {
            return Server.Accounts.Open(memberId, token) is { } member
                ? Welcome(member, token) : Blob.Of(new LoginResult { MemberId = -1, Token = "", CloudToken = "" });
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

    Blob Welcome(Member member, string token)
    {
        Session.Member = member;
        Server.EndOthersOf(Session);
        return Blob.Of(new LoginResult { MemberId = member.MemberId, Token = token, CloudId = 0, CloudToken = "" });
    }

    Blob BeginToPlay(Blob device)
    {
        Change(Remember(device));
        var next = FindRoom();
        var reply = Blob.Of(Member, 0L, false, false, 0, 0, MostFriends, new List<long>(), new List<long>());
        reply.Pack(Member.GetDate());
        reply.Pack(0);
        reply.Pack(new ShopProductRecipes(Server.Recipes.Of(DataManager<ShopProductData>.Inst!.AllData!.Select(product => product.ProductRecipe))));
        Session.MoveTo(next);
        return reply;
    }

    /// <summary>A battle that was left goes on.</summary>
    ServerRoom FindRoom()
    {
        BattleRoom? room = null;
        var battle = Server.Battles.Rejoin(Member.MemberId, found => (room = new BattleRoom(Session, found)).Settle());
        return battle != null ? room! : GameRoom.HomeOf(Session);
    }

    /// <summary>Where and when the player was last seen. What can be played, and which crowns are spent first, goes by it.</summary>
    IEnumerable<ResourceChange> Remember(Blob device)
    {
        var (platform, version, _) = ((PlatformType)device.UnpackInt(), device.UnpackString(), device.UnpackFloat());
        var (userId, userName) = (device.UnpackString(), device.UnpackString());
        var now = Member.GetDate();
        yield return new ChangeLongSet($"LastSeenDate_{(platform is >= 0 and < PlatformType.Count ? platform : PlatformType.PC)}", now);
        yield return new ChangeLongSet("LastSeenDate", now);
        yield return new ChangeStringSet("LastSeenVersion", version);
        if (userId != "") yield return new ChangeStringSet("PlatformUserId", userId);
        if (userName != "") yield return new ChangeStringSet("PlatformUserName", userName);
    }
}
