/*
 * Checks which emoji packs count as released, latest and owned, and how emojis are found within a
 * pack. The table lists its packs out of the order of their release dates, because the lookups
 * depend on both. Only the first pack has emojis; the others show what a pack without any returns.
 */
using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Data;

[Collection(GameServicesCollection.Name)]
public sealed class EmojiPackTests : IDisposable
{
    readonly OwnTable<EmojiPackData> packs = new(new EmojiPackDataManager(), """
        [
          { "Id": 0, "FileBase": "Heroes", "ReleaseDate": 100,
            "Emojis": [
              { "FileBase": "Smile", "Aliases": [":)", ":smile:"] }, { "FileBase": "Frown", "Aliases": [":("] },
              { "FileBase": "Nod", "Aliases": [] }
            ] },
          { "Id": 1, "FileBase": "Gems", "ReleaseDate": 300 },
          { "Id": 2, "FileBase": "Wolves", "ReleaseDate": 200 }
        ]
        """);

    public void Dispose() => packs.Dispose();

    /// <summary>
    /// The place in the table decides among the released packs, not the date: at 350 Gems has the
    /// later date, 300, but Wolves stands further down and wins.
    /// </summary>
    [Theory]
    [InlineData(99, null)]
    [InlineData(100, 0)]
    [InlineData(250, 2)]
    [InlineData(350, 2)]
    public void TheLastReleasedPackIsTheLatest(long date, int? id) =>
        Assert.Equal(id, EmojiPackDataManager.GetLatestEmojiPack(date)?.Id);

    [Fact]
    public void APackIsOwnedOnceItIsReleased()
    {
        Member member = new TestAccount(250);
        // Bits 0 and 1 mark Heroes and Gems. At date 250 Gems is not out until 300, so its bit
        // does not count yet, and Wolves is out but has no bit.
        member.RootResource.CreateIntField(ResourceCache.TypeHash["EmojiPacksOwned0"], 0b011);
        Assert.Equal(["Heroes"], EmojiPackDataManager.GetOwnedEmojiPacks(member).Select(pack => pack.FileBase));
        Assert.Equal(
            ["Gems", "Wolves"], EmojiPackDataManager.GetUnownedEmojiPacks(member).Select(pack => pack.FileBase));
    }

    [Fact]
    public void EmojisAreFoundByNameAndAlias()
    {
        var pack = EmojiPackDataManager.GetEmojiPack("Heroes")!;
        Assert.True(pack.TryGetEmojiByAlias(":smile:", out var smile));
        Assert.Same(smile, pack.GetEmoji("Smile"));
        // Aliases are matched with their case, and an empty name finds nothing.
        Assert.False(pack.TryGetEmojiByAlias(":SMILE:", out _));
        Assert.False(pack.TryGetEmoji("", out _));
        Assert.Equal([":)", ":smile:", ":("], pack.GetAllEmojiAliases());
        Assert.Null(EmojiPackDataManager.GetEmojiPack(1)!.GetAllEmojiAliases());
        // Three emojis are split into rows of the given width, rounded up: 3 rows of 1, 2 rows of
        // 2, and 1 row of 4.
        Assert.Equal((3, 2, 1), (pack.GetRowCount(1), pack.GetRowCount(2), pack.GetRowCount(4)));
    }
}
