namespace Ostrevan.Client.Tests.Server;

public sealed class HeroRoomTests(ServerContentFixture fixture) : CollectableVisit(fixture)
{
    const int Witch = 8, PaladinLikeTheFirst = 1;

    ClientRoom_Hero EnterHeroes(params ResourceChange[] more)
    {
        Connection.Await(EnterRich(more).Do_ChangeRoom(RoomType.Hero, "CreateHero"));
        return Connection.Enter<ClientRoom_Hero>();
    }

    [Fact]
    public void ANewHeroIsReadyForTheStoryAndWhatIsOwnedIsShared()
    {
        var room = EnterHeroes();
        var first = Hero;
        var items = Member.Items.Count;
        var spells = Member.AllSpells.Count;
        AssertDone(room.Do_Create("  Grisel ", Witch, -1));
        Assert.Equal(("Grisel", Witch, 1, false), (Hero.Name, Hero.CharacterId, Hero.Level, first.Active));
        Assert.NotNull(Member.GetItem(Hero.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon)));
        Assert.All(new[] { Hero.ActiveLoadout.Spell0, Hero.ActiveLoadout.Spell1, Hero.ActiveLoadout.SpellUltimate }, spell =>
            Assert.NotNull(Member.GetSpell(spell)));
        Assert.NotNull(Hero.StoryQuestProgress);
        Assert.True(Member.Items.Count + Member.AllSpells.Count > items + spells);

        (items, spells) = (Member.Items.Count, Member.AllSpells.Count);
        AssertDone(room.Do_Create("小明", Witch, -1));
        Assert.Equal((items, spells), (Member.Items.Count, Member.AllSpells.Count));
        AssertSameOnServer();
    }

    /// <summary>As the player has read before.</summary>
    [Fact]
    public void OfSeveralCopiesANewHeroGetsTheBest()
    {
        var witch = DataManager<CharacterData>.Get(Witch)!;
        var spell = witch.Progress_SpellIds!.MinBy(spell => spell.Key).Value;
        var room = EnterHeroes([.. Copies("Item", witch.DefaultWeaponId, 78_000), .. Copies("Spell", spell, 78_010)]);
        var promised = Member.CreateNewcomer(witch);
        AssertDone(room.Do_Create("Grisel", Witch, -1));
        Assert.Equal((78_002, 78_012), (Hero.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon), Hero.ActiveLoadout.Spell0));
        Assert.Equal((78_002, 78_012), (promised.Items![(int)EquipSlotType.Weapon]!.ResourceId, promised.GetSpellById(spell)!.ResourceId));
        AssertSameOnServer();

        static IEnumerable<ChangeObjectAdd> Copies(string kind, int id, long resource) =>
            new[] { (1, RarityType.Common), (1, RarityType.Epic), (9, RarityType.Epic), (1, RarityType.Common) }
                .Select((copy, index) => new ChangeObjectAdd(kind,
                [
                    new ChangeIntSet($"{kind}Id", id), new ChangeIntSet("Level", copy.Item1),
                    new ChangeIntSet("CurrentRarity", (int)copy.Item2),
                ]) { ResourceId = resource + index });
    }

    [Theory]
    [InlineData("A", Witch, -1, "[ERROR_NAME_TOO_SHORT]")]
    [InlineData("Aldra", Witch, -1, "[ERROR_NAME_IN_USE]")]
    [InlineData("<b>Loud</b>", Witch, -1, "[ERROR_NAME_INVALID_CHARACTERS]")]
    [InlineData("Grisel", 100000, -1, "[ERROR]")]
    [InlineData("Grisel", Witch, 2, "[ERROR]")]
    public void NotEverybodyCanBeMade(string name, int character, int skin, string reason)
    {
        AssertRefused(reason, EnterHeroes().Do_Create(name, character, skin));
        AssertSameOnServer();
    }

    [Fact]
    public void RoomForMoreHeroesIsSold()
    {
        var room = EnterHeroes(new ChangeIntSet("HeroSlots", 0));
        for (var i = Member.Heroes.Count; i < GameVariables.Inst.FreeHeroSlots; i++)
            AssertDone(room.Do_Create($"Hero {i}", PaladinLikeTheFirst, -1));
        AssertRefused("[ERROR_NO_HERO_SLOT]", room.Do_Create("One more", Witch, -1));
        var gems = Member.RootResource.GetInt("Gem");
        var price = ((ChangeIntRemove)room.NetRoomInfo!.NewHeroSlotCosts!.Single()).Value;
        AssertDone(room.Do_NewSlot());
        Assert.Equal(gems + price, Member.RootResource.GetInt("Gem"));
        AssertDone(room.Do_Create("One more", Witch, -1));
        AssertSameOnServer();
    }

    [Fact]
    public void AFinishedHuntCountsAndPaysWhenItsHunterGoes()
    {
        const string Goal = "Goals_Progress_Hunts_1";
        var hunt = HuntProgressResource.Create(1, 3, 0);
        hunt.Then = [.. hunt.Then!.SkipLast(1), new ChangeIntSet("PartIndex", DataManager<HuntData>.Get(1)!.Battles!.Length)];
        var room = EnterHeroes(new ChangeNavigate("%ActiveHero%", hunt), new ChangeObjectAdd("Task",
            [new ChangeStringSet("TaskId", Goal), new ChangeStringSet("Context", "Goals_Progress"),
                new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress)]) { ResourceId = 77_000 });
        var hunter = Hero;
        var chests = Member.Chests.Count;
        AssertDone(room.Do_Create("Grisel", Witch, -1));
        AssertDone(room.Do_Destroy(hunter.ResourceId));
        Assert.Equal(chests + 1, Member.Chests.Count);
        Connection.Step(() => Member.GetTaskByResourceId(77_000)!.Completed);
        AssertSameOnServer();
    }

    /// <summary>There is always exactly one who acts, and one who stands for the player.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverIsSentAwayIsReplaced(bool isActive)
    {
        var room = EnterHeroes();
        var first = Hero;
        AssertRefused("[ERROR]", room.Do_Destroy(first.ResourceId));
        AssertDone(room.Do_Create("Grisel", Witch, -1));
        var second = Hero;
        if (isActive) AssertDone(room.Do_ActivateWithSkin(first.ResourceId, -1));
        Assert.Same(first, Connection.Await(room.Do_Destroy(first.ResourceId)).GetResult());
        Assert.Equal((second, second.ResourceId, 1), (Hero, Member.MainHeroResourceId, Member.Heroes.Count));
        AssertSameOnServer();
    }
}
