using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Ostrevan.Server.Accounts;

/// <summary>The accounts on disk: one file each, replaced as a whole, with the version before beside it. The folder belongs to
/// one store at a time: two would undo each other's saves.</summary>
public sealed class AccountStore : IDisposable
{
    readonly ServerContent content;
    readonly FileStream claim;
    readonly Dictionary<long, (byte[] TokenHash, ResourceIds Ids, long LastBattle)> known = [];

    AccountStore(string folder, ServerContent content, FileStream claim) => (Folder, this.content, this.claim) = (folder, content, claim);

    /// <summary>None when the folder belongs to another store.</summary>
    /// <exception cref="DiskException">The folder cannot be written.</exception>
    public static AccountStore? TryOpen(string folder, ServerContent content)
    {
        const int TakenOnLinux = 11, TakenOnMac = 35, TakenOnWindows = unchecked((int)0x80070020);
        try
        {
            var path = Path.Combine(Directory.CreateDirectory(folder).FullName, "server.lock");
            return new AccountStore(folder, content, new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException exception) when (exception.HResult is TakenOnLinux or TakenOnMac or TakenOnWindows)
        {
            return null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            throw new DiskException(exception);
        }
    }

    public string Folder { get; }

    /// <summary>New accounts have a hero already, in place of the prologue. For those who try out something else.</summary>
    public bool GivesHero { get; set; }

    public void Dispose() => claim.Dispose();

    /// <summary>A new account as the recipes make it, and the token that opens it.</summary>
    public (Member Member, string Token) Create()
    {
        long id;
        do id = RandomNumberGenerator.GetInt32(100_000, int.MaxValue);
        while (Exists(id));
        var token = Convert.ToHexString(RandomNumberGenerator.GetBytes(24));
        var member = AccountRecipes.CreateMember(id, content.Read("Server/NewAccount.recipes"), GivesHero ? content.Read("Server/FirstHero.recipes") : "");
        known[id] = (Hash(token), new ResourceIds(0), LastBattle: 0);
        Save(member);
        return (member, token);
    }

    /// <summary>None when there is no such account, or the token is not its own.</summary>
    /// <exception cref="InvalidDataException">The file is damaged, and so is the version before.</exception>
    public Member? Open(long memberId, string token)
    {
        if (!Exists(memberId)) return null;
        var member = Load(memberId);
        return CryptographicOperations.FixedTimeEquals(known[memberId].TokenHash, Hash(token)) ? member : null;
    }

    /// <inheritdoc cref="Open"/>
    public Member Load(long memberId)
    {
        var account = Read(memberId);
        known[memberId] = (account.TokenHash, new ResourceIds(account.LastId), account.LastBattle);
        return account.Member;
    }

    /// <summary>To look at the account of somebody who is not here. None when nobody has that id.</summary>
    public Member? Find(long memberId) => Exists(memberId) ? Read(memberId).Member : null;

    /// <summary>Gives ids to what the account gets. The next save keeps where they stand.</summary>
    public IResourceIds IdsOf(Member member)
    {
        var ids = KnownOf(member.MemberId).Ids;
        ids.Include(member.RootResource);
        return ids;
    }

    /// <summary>The one for which the player was rewarded last.</summary>
    public long GetLastBattle(Member member) => KnownOf(member.MemberId).LastBattle;

    /// <summary>The next save keeps it together with the rewards.</summary>
    public void SetLastBattle(Member member, long battleId) => known[member.MemberId] = KnownOf(member.MemberId) with { LastBattle = battleId };

    /// <summary>Returns when the disk has it.</summary>
    /// <exception cref="DiskException">The version before is still there.</exception>
    public void Save(Member member)
    {
        IdsOf(member);
        var (tokenHash, ids, lastBattle) = known[member.MemberId];
        var blob = new StoredAccount(member, tokenHash, ids.Last, lastBattle).Pack();
        try
        {
            Write(PathOf(member.MemberId), blob.GetBuffer().AsSpan(0, blob.GetSize()));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            throw new DiskException(exception);
        }
    }

    static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        using (var file = File.OpenHandle(path + ".new", FileMode.Create, FileAccess.Write))
        {
            RandomAccess.Write(file, bytes, 0);
            RandomAccess.FlushToDisk(file);
        }
        if (File.Exists(path)) File.Move(path, BeforeOf(path), overwrite: true);
        File.Move(path + ".new", path, overwrite: true);
    }

    StoredAccount Read(long memberId)
    {
        var path = PathOf(memberId);
        // A crash between the two moves of a save leaves only the version before.
        if (!File.Exists(path)) return Read(BeforeOf(path), memberId);
        try
        {
            return Read(path, memberId);
        }
        catch (InvalidDataException exception) when (File.Exists(BeforeOf(path)))
        {
            Debug.LogError($"Account {memberId} is damaged, so the version before holds: {exception.Message}");
            var before = Read(BeforeOf(path), memberId);
            // The next save must not put it in the place of the good one.
            File.Move(path, path + ".damaged", overwrite: true);
            return before;
        }
    }

    StoredAccount Read(string path, long memberId) => StoredAccount.Read(path, TokenPathOf(memberId), memberId);

    (byte[] TokenHash, ResourceIds Ids, long LastBattle) KnownOf(long memberId)
    {
        if (!known.TryGetValue(memberId, out var account)) known.Add(memberId, account = ([], new ResourceIds(0), LastBattle: 0));
        return account;
    }

    bool Exists(long memberId) => File.Exists(PathOf(memberId)) || File.Exists(BeforeOf(PathOf(memberId)));

    static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));

    static string BeforeOf(string path) => path + ".before";
    string PathOf(long memberId) => Path.Combine(Folder, memberId.ToString(CultureInfo.InvariantCulture) + ".account");
    string TokenPathOf(long memberId) => Path.Combine(Folder, memberId.ToString(CultureInfo.InvariantCulture) + ".token");
}
