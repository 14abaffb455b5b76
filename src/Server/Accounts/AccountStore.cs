using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Ostrevan.Server.Accounts;

/// <summary>The accounts on disk: one file each, replaced as a whole, so that a crash leaves the old or the new one.
/// Login tokens are kept as hashes.</summary>
public sealed class AccountStore
{
    const int Version = 1;

    readonly ServerContent content;
    readonly string folder;
    readonly Dictionary<long, ResourceIds> idsByMember = [];
    Task storing = Task.CompletedTask;

    public AccountStore(string folder, ServerContent content)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        this.content = content;
    }

    /// <summary>Saving goes on before the disk has stored everything, so that no frame of the game waits for it.</summary>
    public bool StoresAside { get; set; }

    /// <summary>A new account as the recipes make it, and the token that opens it.</summary>
    public (Member Member, string Token) Create()
    {
        long id;
        do id = RandomNumberGenerator.GetInt32(100_000, int.MaxValue);
        while (File.Exists(PathOf(id)));
        var token = Convert.ToHexString(RandomNumberGenerator.GetBytes(24));
        var member = AccountRecipes.CreateMember(id, content.Read("Server/NewAccount.recipes"));
        File.WriteAllBytes(TokenPathOf(id), Hash(token));
        Save(member);
        return (member, token);
    }

    public bool IsTokenOf(long memberId, string token)
    {
        WaitForDisk();
        return File.Exists(TokenPathOf(memberId)) && File.Exists(PathOf(memberId))
            && CryptographicOperations.FixedTimeEquals(File.ReadAllBytes(TokenPathOf(memberId)), Hash(token));
    }

    /// <exception cref="InvalidDataException">The file is of another version or of another account.</exception>
    public Member Load(long memberId)
    {
        WaitForDisk();
        var blob = new Blob(PathOf(memberId));
        if (blob.UnpackInt() is not Version and var version) throw new InvalidDataException($"an account file of version {version}");
        var member = blob.UnpackObject<Member>();
        if (member.MemberId != memberId) throw new InvalidDataException($"the file holds account {member.MemberId}");
        member.PostUnpack(null);
        // Files of the first days end here.
        idsByMember[memberId] = new ResourceIds(blob.GetOffset() < blob.GetSize() ? blob.UnpackLong() : 0);
        return member;
    }

    /// <summary>Gives ids to what the account gets. The next save keeps where they stand.</summary>
    public IResourceIds IdsOf(Member member) => CountIdsOf(member);

    public void Save(Member member)
    {
        var blob = Blob.Of(Version, member, CountIdsOf(member).Last);
        var path = PathOf(member.MemberId);
        WaitForDisk();
        // A full disk is noticed here already.
        File.WriteAllBytes(path + ".new", blob.GetBuffer().AsSpan(0, blob.GetSize()));
        if (StoresAside) storing = Task.Run(() => Replace(path));
        else Replace(path);
    }

    /// <exception cref="IOException">The last save has failed after all.</exception>
    public void WaitForDisk()
    {
        var last = storing;
        storing = Task.CompletedTask;
        last.GetAwaiter().GetResult();
    }

    static void Replace(string path)
    {
        using (var file = File.OpenHandle(path + ".new", access: FileAccess.Write)) RandomAccess.FlushToDisk(file);
        File.Move(path + ".new", path, overwrite: true);
    }

    ResourceIds CountIdsOf(Member member)
    {
        if (!idsByMember.TryGetValue(member.MemberId, out var ids)) idsByMember.Add(member.MemberId, ids = new ResourceIds(0));
        ids.Include(member.RootResource);
        return ids;
    }

    static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));

    string PathOf(long memberId) => Path.Combine(folder, memberId.ToString(CultureInfo.InvariantCulture) + ".account");
    string TokenPathOf(long memberId) => Path.Combine(folder, memberId.ToString(CultureInfo.InvariantCulture) + ".token");
}
