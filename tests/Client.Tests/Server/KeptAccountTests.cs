using System.IO.Compression;
using Ostrevan.Game.Tests.Util;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Players have accounts that were packed long ago. KeptAccount.txt is one, with nearly every type of resource.</summary>
public class KeptAccountTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    const string Advice = """
        Accounts that players have saved do not open any more. Don't replace KeptAccount.txt: theirs cannot be replaced either.
        Something has got another name by which it is packed; give it the old one back:
        - a class with [BlobPack] that has been renamed or moved keeps its old full name as [BlobPack("Ostrevan.OldName")];
        - its members with [BlobPack] keep their names, and none comes or goes;
        - what stands in ResourceNames and ResourceCatalogue is only ever added to;
        - the ids of things, spells, minions and heroes in content/GameData stay.
        Where that cannot be, StoredAccount gets a new version, and the old one is read by code that knows the old names.
        """;

    [Fact]
    public void AnAccountOpensForEver()
    {
        try
        {
            var member = Unpack().UnpackObject<Member>();
            member.PostUnpack(null);
            Assert.Empty(FindStrangers(member.RootResource));
            Assert.Equal(("Wilhelmina Oak", 2, 26, 12, 8), (
                member.Name, member.Heroes.Count, member.Items.Count, member.AllSpells.Count, member.Minions.Count));
            Assert.Equal((940, 48250), (member.Gems, member.Coin));
        }
        catch (Exception exception)
        {
            Assert.Fail($"{Advice}\n{exception.Message}");
        }
    }

    [Fact]
    public void ItsPlayerComesHomeWithAllOfIt()
    {
        using var log = new RecordedLog();
        var kept = Unpack().UnpackObject<Member>();
        kept.PostUnpack(null);
        Connection.Server.Accounts.Save(kept);
        ReturnTo((kept.MemberId, Connection.Server.Accounts.AddToken(kept.MemberId)));
        Assert.Equal(ThingsOf(kept), ThingsOf(Member));
        Assert.InRange(Member.Gems, kept.Gems, int.MaxValue);
        Assert.InRange(Member.Coin, kept.Coin, int.MaxValue);
        Assert.All(Member.Collectables, piece => Assert.Equal(1, piece.FoundLevel));
        Assert.Empty(log.Errors);
    }

    static long[] ThingsOf(Member member) =>
        Array.ConvertAll<WrappedResource, long>(
            [.. member.Heroes, .. member.Items, .. member.AllSpells, .. member.Minions, .. member.Chests], thing => thing.ResourceId);

    /// <summary>Hashes of names that the schema no longer has there: nobody would find what is kept under them.</summary>
    static IEnumerable<int> FindStrangers(WrappedResource resource)
    {
        var known = ResourceCache.HashDefinition[resource.Hash];
        var fields = resource.Resource;
        return
        [
            .. fields.IntFields.Select(field => field.Hash).Except(known.AllowedIntFields),
            .. fields.IntArrayFields.Select(field => field.Hash).Except(known.AllowedIntArrayFields),
            .. fields.LongFields.Select(field => field.Hash).Except(known.AllowedLongFields),
            .. fields.LongArrayFields.Select(field => field.Hash).Except(known.AllowedLongArrayFields),
            .. fields.StringFields.Select(field => field.Hash).Except(known.AllowedStringFields),
            .. fields.StringArrayFields.Select(field => field.Hash).Except(known.AllowedStringArrayFields),
            .. fields.ResourceFields.Select(child => child.Hash).Except(known.AllowedChildren),
            .. fields.ResourceFields.SelectMany(FindStrangers),
        ];
    }

    static Blob Unpack()
    {
        using var text = new StreamReader(typeof(KeptAccountTests).Assembly.GetManifestResourceStream("KeptAccount.txt")!);
        using var packed = new BrotliStream(new MemoryStream(Convert.FromBase64String(text.ReadToEnd())), CompressionMode.Decompress);
        using var bytes = new MemoryStream();
        packed.CopyTo(bytes);
        return new Blob(bytes.ToArray(), 0, (int)bytes.Length);
    }
}
