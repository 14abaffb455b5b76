using Ostrevan.Client.Tests.Features.Hub.Menu;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Features.Party;

public sealed class SelectPartyBattleMenuTests(ServerContentFixture fixture) : IDisposable
{
    readonly HubBench hub = new(fixture);

    public void Dispose() => hub.Dispose();

    /// <param name="unlocked">What the player has won opens the next one.</param>
    [Theory]
    [InlineData(20, 0, "your hero is at level 50")]
    [InlineData(60, 0, "a skirmish or dungeon alone at difficulty I")]
    [InlineData(60, 4, "a skirmish or dungeon at difficulty II")]
    public void TheHardestFightOfAPartyTellsWhatOpensAHarderOne(int level, int unlocked, string reason)
    {
        hub.Change(new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", level)));
        hub.Change(new ChangeIntSet("UnlockedDifficulty", unlocked));
        var menu = Open(new PartyBattleOffers(hub.Member).Skirmishes[0], players: 1);
        Assert.Equal("", menu.HarderLabel.Text);
        menu.DifficultyCycle.ButtonMaxValue();
        Assert.EndsWith(reason, menu.HarderLabel.Text);
    }

    /// <summary>Another of the player's heroes may have opened them long ago.</summary>
    [Fact]
    public void DungeonsThatAPartyCannotEnterYetTellWhatOpensThem()
    {
        Assert.Equal((true, ""), Read());
        var hero = hub.Member.GetActiveHero()!;
        hub.Change(new ChangeNavigate(hero.ResourceId, hero.StoryQuestProgress!.Update(700001, QuestData.GetProgressFlags(1, 0), null)));
        Assert.Equal((false, "Dungeons, once your hero has finished chapter I"), Read());

        (bool CanChoose, string Reason) Read()
        {
            var menu = Open(new PartyBattleOffers(hub.Member).Skirmishes[0], players: 1);
            menu.CloseMenu();
            return (menu.DungeonBattleTypeToggle.Interactable, menu.HarderLabel.Text);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void ItTellsTheLevelOfWhoeverComesLast(int players)
    {
        var offers = new PartyBattleOffers(hub.Member);
        foreach (var id in new[] { offers.Skirmishes[0], offers.Dungeons[0] })
        {
            var menu = Open(id, players);
            var known = DataManager<BattleData>.Get(id)!;
            var level = known.GetGearScoreDataForBattle(menu.CurrentDifficulty, hub.Member.GetActiveHero()!.Level);
            var battle = known.Match(level, known.IsDungeon ? BattleData.Type.Dungeon : BattleData.Type.Skirmish, players);
            using var host = new BattleHost(battle, level, fixture.Content, seed: 1, partySize: players);
            Assert.Equal("[LEVEL_N]".Localize(host.Instance.PuzzleCharacters[^1].CharacterProgress!.Level), menu.DifficultyLevelLabel.Text);
            menu.CloseMenu();
            hub.Frames(30);
        }
    }

    /// <summary>Other heroes have come to other chapters.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WhoeverHasSeveralHeroesReadsWhoseChaptersTheseAre(int heroes)
    {
        var active = hub.Member.GetActiveHero()!;
        hub.Member.Heroes.RemoveAll(hero => hero != active);
        while (hub.Member.Heroes.Count < heroes) hub.Member.Heroes.Add(active);
        var menu = Open(new PartyBattleOffers(hub.Member).Skirmishes[0], players: 1);
        Assert.Equal(heroes > 1, menu.HeroLabel.Object.ActiveInHierarchy);
        Assert.Contains(active.Name, menu.HeroLabel.Text);
    }

    /// <summary>Nor does a party let in the kingdoms of others then, where its leader cannot see it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyWhoeverHasAKingdomIsAskedWhetherItMayJoin(bool hasKingdom)
    {
        hub.Change(new ChangeLongSet("KingdomId", hasKingdom ? 1 : 0));
        var choice = Open(new PartyBattleOffers(hub.Member).Skirmishes[0], players: 1).Visibility;
        Assert.Equal((hasKingdom, hasKingdom), (choice.VisibleToKingdom.Object.ActiveSelf, choice.Flags.AllowKingdom));
    }

    SelectPartyBattleMenu Open(int battle, int players)
    {
        var party = new PartyRoomInfo
        {
            AllowKingdom = true,
            MemberInfos = [.. Enumerable.Range(0, players).Select(place => new PartyMemberInfo(hub.Member, isLeader: place == 0))],
        };
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        popups.BeginPushChildMenu(
            AssetAddressConstants.Menu_PartySelectBattle, new SelectPartyBattleMenu.InitData(battle, party, static () => { }));
        hub.Frames(30);
        return Assert.IsType<SelectPartyBattleMenu>(popups.CurrentMenu);
    }
}
