namespace Ostrevan.Server.Rooms;

/// <summary>Every connection begins here: a new guest, or a player with the token of an earlier login.</summary>
public sealed class LoginRoom : ServerRoom
{
    const int MostFriends = 50;

    public LoginRoom(Session session) : base(session)
    {
        Accept("Login_GuestLogin", _ => LogInAsGuest());
        Accept("Login_Login", LogIn);
        Accept("Login_Ready", _ => BeginToPlay());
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

    /// <summary>An unknown id or token is answered with no account; the client then begins as a guest. Whatever else goes
    /// wrong must not look like that, or the player would lose the account.</summary>
    Blob LogIn(Blob payload)
    {
        var (memberId, token) = (payload.UnpackLong(), payload.UnpackString());
        if (!Server.Accounts.IsTokenOf(memberId, token)) return Blob.Of(new LoginResult { MemberId = -1, Token = "", CloudToken = "" });
        try
        {
            return Welcome(Server.Accounts.Load(memberId), token);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or BlobException or InvalidDataException)
        {
            Debug.Log($"Account {memberId} cannot be read: {exception.Message}");
            Session.Reset("[ACCOUNT_NOT_AVAILABLE]");
            throw new RefusedException("[ACCOUNT_NOT_AVAILABLE]");
        }
    }

    Blob Welcome(Member member, string token)
    {
        Session.Member = member;
        Server.EndOthersOf(Session);
        return Blob.Of(new LoginResult { MemberId = member.MemberId, Token = token, CloudId = 0, CloudToken = "" });
    }

    Blob BeginToPlay()
    {
        var reply = Blob.Of(Member, 0L, false, false, 0, 0, MostFriends, new List<long>(), new List<long>());
        reply.Pack(Member.GetDate());
        reply.Pack(0);
        reply.Pack(new ShopProductRecipes(Server.Recipes.Of(DataManager<ShopProductData>.Inst!.AllData!.Select(product => product.ProductRecipe))));
        Session.MoveTo(new AnchorRoom(Session));
        return reply;
    }
}
