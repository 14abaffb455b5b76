using System.IO.Compression;
using Ostrevan.Game.Tests.Util;
using Ostrevan.Game.Tests.Variables;
using Ostrevan.Server.Battles;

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

    /// <summary>From there things can be taken apart before the next visit at home.</summary>
    [Fact]
    public void PaidLevelsCountAlsoForWhoComesBackIntoAFight()
    {
        var kept = Unpack().UnpackObject<Member>();
        kept.PostUnpack(null);
        Connection.Server.Accounts.Save(kept);
        var visit = new BattleVisit(Connection, kept.MemberId, Connection.Server.Accounts.AddToken(kept.MemberId));
        visit.LogIn();
        visit.Begin(400002, GearScoreDataManager.GetDataByLevel(1), new BattlePlan { Mode = BattleMode.Story });
        Connection.Server.Accounts.Save(kept);
        visit.Restart();
        Assert.IsAssignableFrom<ClientRoom_Instance>(Connection.Client.PrimaryRoom);
        Assert.All(Member.Collectables, piece => Assert.Equal(1, piece.FoundLevel));
    }

    /// <summary>Spells that nobody had raised used to do all that their formulas say.</summary>
    [Fact]
    public void WhatHeroesCarryDoesAsMuchAsEver()
    {
        const int level = 44;
        var kept = Unpack().UnpackObject<Member>();
        kept.PostUnpack(null);
        var hero = kept.GetActiveHero()!;
        kept.ApplyChangeSet(ChangeSet.Of(
            0,
            [
                new ChangeStringSet("LastSeenVersion", "1.0.0"), new ChangeNavigate(hero.ResourceId, new ChangeIntSet("Level", level)),
                .. kept.AllSpells.Select(spell => new ChangeNavigate(
                    spell.ResourceId, new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", 0),
                    new ChangeIntSet("Flags", CollectableUtility.FlagTypes.Brought))),
            ]));
        Connection.Server.Accounts.Save(kept);
        ReturnTo((kept.MemberId, Connection.Server.Accounts.AddToken(kept.MemberId)));
        var carried = Member.AllSpells.Where(spell => spell.IsEquippedInAnyLoadout(Member, out _)).ToArray();
        Assert.Contains(carried, spell => spell.Level > 1);
        Assert.All(carried, spell => Assert.Equal(1000, spell.GetProgress(level).Strength));
        Assert.All(carried, spell => Assert.Empty(GameVariables.Inst.GetSalvageGuaranteedRewards(spell)));
        Assert.All(Member.Collectables.Except(carried), piece => Assert.Equal(1, piece.FoundLevel));
    }

    [Theory]
    [InlineData("1.0.0", 1, 1, 0)]
    [InlineData("1.0.0", 1, 10, 1)]
    [InlineData("1.1.0", 4, 10, 1)]
    public void WhatSpellsWereGivenBringsNothingWhenTheyAreTakenApart(string version, int foundLevel, int level, int rarity)
    {
        var kept = Unpack().UnpackObject<Member>();
        kept.PostUnpack(null);
        kept.ApplyChangeSet(ChangeSet.Of(
            0,
            [
                new ChangeStringSet("LastSeenVersion", version),
                .. kept.Heroes.Select(hero => new ChangeNavigate(hero.ResourceId, new ChangeIntSet("Level", 44))),
                .. kept.AllSpells.Select(spell => new ChangeNavigate(
                    spell.ResourceId, new ChangeIntSet("Level", level), new ChangeIntSet("CurrentRarity", rarity))),
            ]));
        // The first release did not note it.
        if (version != "1.0.0")
            kept.ApplyChangeSet(ChangeSet.Of(
                0,
                [
                    new ChangeBitArrayFlagAdd("AppliedAccountPatches", 0),
                    .. kept.AllSpells.Select(spell => new ChangeNavigate(spell.ResourceId, new ChangeIntSet("FoundLevel", foundLevel))),
                ]));
        Connection.Server.Accounts.Save(kept);
        ReturnTo((kept.MemberId, Connection.Server.Accounts.AddToken(kept.MemberId)));
        Assert.Contains(Member.AllSpells, spell => spell.Level > level);
        Assert.All(Member.AllSpells, spell => Assert.Equal(
            Describe(new SpellDataProgress(spell.SpellId, level, rarity, 0, 0, 0, 0) { FoundLevel = foundLevel }),
            Describe(spell.GetProgress(44))));

        static (string, string) Describe(ICollectable spell)
        {
            var possible = GameVariables.Inst.GetSalvagePossibleRewards(spell);
            return (
                GameVariables.Inst.GetSalvageGuaranteedRewards(spell).InShort(),
                possible.Select(chance => chance.Reward).InShort() + possible[0].Chance);
        }
    }

    /// <summary>Also whoever has played on the same day, a moment before the game was brought up to date.</summary>
    /// <param name="version">In which the player was last seen.</param>
    [Theory]
    [InlineData("1.0.0", 44, "RELICS SPELLS")]
    [InlineData("1.1.0", 44, "SPELLS")]
    [InlineData("1.1.0", 3, "")]
    [InlineData("", 44, "")]
    public void WhatHasChangedIsNewOnceToThoseWhoKnewItOtherwise(string version, int heroLevel, string news)
    {
        using var later = new LaterClock(TimeSpan.Zero);
        var kept = Unpack().UnpackObject<Member>();
        kept.PostUnpack(null);
        kept.ApplyChangeSet(ChangeSet.Of(
            0,
            [
                new ChangeStringSet("LastSeenVersion", version), new ChangeIntSet("NewsNew", 0), new ChangeIntSet("Relic3_01", 2),
                new ChangeLongSet("LastResetDate", Arrival.Of(kept).Today),
                .. kept.Heroes.Select(hero => new ChangeNavigate(hero.ResourceId, new ChangeIntSet("Level", heroLevel))),
            ]));
        Connection.Server.Accounts.Save(kept);
        var account = (kept.MemberId, Connection.Server.Accounts.AddToken(kept.MemberId));
        var hub = ReturnTo(account);
        Assert.Equal(news != "", Member.NewsNew);
        Assert.Equal(news, ReadOfChanges());

        later.Lead = TimeSpan.FromDays(1);
        hub = ReturnTo(account);
        Assert.Equal("", ReadOfChanges());

        string ReadOfChanges()
        {
            Connection.Await(hub.Do_GetNewsData());
            return string.Join(' ', NewsManager.GetAllNewsData()
                .Where(item => item.IsActive(Member.GetDate()) && item.AreMemberRequirementsMet(Member, Member.GetDate()))
                .Select(item => item.UniqueIdentifier).Intersect(["RELICS", "SPELLS"]));
        }
    }

    /// <summary>Two places of the first chapter have got talks since then.</summary>
    /// <param name="step">The last one that is done, as the version counted in which the player was last seen.</param>
    [Theory]
    [InlineData(2, 1, 400004)]
    [InlineData(3, 0, 400006)]
    [InlineData(3, 1, 800068)]
    [InlineData(3, 2, 800006)]
    [InlineData(5, 0, 400010)]
    [InlineData(3, 1, 400006, "1.1.0")]
    public void TheStoryGoesOnWhereItWasLeft(int part, int step, int next, string version = "1.0.0")
    {
        var kept = Unpack().UnpackObject<Member>();
        kept.PostUnpack(null);
        var hero = kept.GetActiveHero()!;
        kept.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeStringSet("LastSeenVersion", version), new ChangeLongSet("LastSeenDate", Utc.GetDate()), new ChangeNavigate(
                hero.ResourceId, hero.StoryQuestProgress!.Update(700001, QuestData.GetProgressFlags(part, step), null))));
        Connection.Server.Accounts.Save(kept);
        var account = (kept.MemberId, Connection.Server.Accounts.AddToken(kept.MemberId));
        for (var visit = 0; visit < 2; visit++)
        {
            ReturnTo(account);
            Assert.Equal(next, Hero.StoryQuestProgress!.GetNextStepId());
        }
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
