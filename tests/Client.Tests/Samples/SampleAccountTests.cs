using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client.Tests.Samples;

public class SampleAccountTests(ServerContentFixture fixture)
{
    [Theory]
    [InlineData("Root")]
    [InlineData("Kingdom")]
    public void HoldsSomethingOfEveryKind(string type)
    {
        var found = new HashSet<string>();
        Visit(type == "Root"
            ? SampleAccounts.CreateMember(fixture.Content).RootResource
            : SampleAccounts.CreateKingdom(fixture.Content).KingdomResource);

        Assert.Empty(KindsBelow(type).Except(found));

        void Visit(WrappedResource resource)
        {
            found.Add(ResourceCache.HashType[resource.Hash]);
            foreach (var child in resource.ResourceFields) Visit(child);
        }
    }

    /// <summary>A change would find the other one. What screens bring to show when they are opened alone stays in the account.</summary>
    [Fact]
    public void NoNumberIsGivenTwice()
    {
        var numbers = new List<long>();
        var member = SampleAccounts.CreateMember(fixture.Content);
        var engine = OneGame.Begin();
        Screens.Register(engine);
        foreach (var address in new[] { Menu_GearSetDetails, Menu_Inventory, Menu_CollectablePicker })
            Tools.Samples.Find(engine.Assets.Hold<Template>(address)!, member);
        engine.Close();
        Visit(member.RootResource);

        Assert.Empty(numbers.GroupBy(number => number).Where(group => group.Count() > 1).Select(group => group.Key));

        void Visit(WrappedResource resource)
        {
            foreach (var child in resource.ResourceFields)
            {
                numbers.Add(child.ResourceId);
                Visit(child);
            }
        }
    }

    [Fact]
    public void TheHeroIsReadyForABattle()
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        var hero = Assert.Single(member.Heroes, hero => hero.IsMainHero());

        var fighter = hero.GetCharacterDataProgress(
            member, isPvP: false, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: true);

        Assert.Equal(18, fighter.Level);
        Assert.Equal(4, fighter.Spells!.Count(spell => spell != null));
        Assert.NotNull(fighter.Items![(int)EquipSlotType.Weapon]);
    }

    [Fact]
    public void SheIsInTheSeasonThatRuns()
    {
        using var clock = new LaterClock(new DateTimeOffset(2030, 6, 1, 12, 0, 0, TimeSpan.Zero));
        var member = SampleAccounts.CreateMember(fixture.Content);
        var season = SeasonDataManager.GetActiveSeasonId(Utc.GetDate());
        Assert.Equal((season, season), (Assert.Single(member.Seasons).SeasonId, Assert.Single(member.SeasonQuestProgress).SeasonId));
    }

    static HashSet<string> KindsBelow(string type)
    {
        var kinds = new HashSet<string>();
        Add(ResourceCache.TypeHash[type]);
        return kinds;

        void Add(int hash)
        {
            var definition = ResourceCache.HashDefinition[hash];
            if (!kinds.Add(ResourceCache.HashType[hash])) return;
            foreach (var child in definition.AllowedChildren) Add(child);
        }
    }
}
