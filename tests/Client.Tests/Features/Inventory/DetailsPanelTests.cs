/*
 * Checks the panels that describe items, spells and minions against the game's own records and
 * calculations. Most tests place a panel on the PanelBench, give it a piece through SetData, in
 * some cases a next step through SetUpgradeData, and then read its labels, icons and buttons.
 * SetData comes first, because SetUpgradeData and Fight build on the piece already shown. Changes
 * to the member's belongings go through ApplyChangeSet before the panel is filled, so that it
 * reads the new state. CreateItem makes pieces that nobody owns, while bench.Member supplies owned
 * ones.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed partial class DetailsPanelTests(ServerContentFixture fixture) : IDisposable
{
    static readonly int[] levels = [1, 18, 50];

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so what one does to the member
    /// or the hero stays on its own bench. Only the fixture's content is shared.
    /// </summary>
    readonly PanelBench bench = new(fixture.Content);

    public void Dispose() => bench.Dispose();

    [Fact]
    public void AllOfEveryRecordCanBeRead()
    {
        // Faults are gathered instead of asserted at once, so one run tells of many records. The
        // set drops repeats, and the message stops at 40.
        var faults = new HashSet<string>();
        var items = bench.Place(PanelItemData.Create(PanelParts.Chosen));
        var spells = bench.Place(PanelSpellData.Create(PanelParts.Chosen));
        var minions = bench.Place(PanelMinionData.Create(PanelParts.Chosen));
        for (var rarity = RarityType.Common; rarity < RarityType.Count; rarity++)
        {
            // Each rarity is read at its highest level, where the numbers are largest.
            var level = GameVariables.Inst.CollectableMaxLevelPerRarity[(int)rarity];
            foreach (var item in All<ItemData>()) Read(items, CreateItem(item, level, rarity));
            foreach (var spell in All<SpellData>()) Read(spells, new SpellDataProgress(spell.Id, level, (int)rarity, 0, 0, 0, 0));
            foreach (var minion in All<MinionData>()) Read(minions, new MinionDataProgress(minion.Id, level, (int)rarity, 0, 0, false));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Take(40)));

        void Read(PanelCollectableData panel, ICollectable collectable)
        {
            panel.SetData(collectable, null, bench.Member.GetActiveHeroStats(ignoreSpells: true),
                autoHideIfNull: false, showLoadoutIcon: false);
            // Inactive labels are fetched too and then sorted out. A blank text is a fault only if
            // the label can really be seen, but an unfilled placeholder counts even below a hidden
            // parent, as long as the label's own object is active.
            foreach (var label in panel.Object.GetComponentsInChildren<Label>(includeInactive: true))
                if (label.Object.ActiveSelf && (label.Text.Trim() == "" && IsSeen(label) || Leftover().IsMatch(label.Text)))
                    faults.Add($"{collectable.GetName()} of rarity {collectable.RarityIndex}: '{label.Text}'");
        }

        bool IsSeen(Label label) => label.Object.ActiveInHierarchy;
    }

    /// <summary>What a piece of gear tells is what the hero gains by it, and its comparison what the exchange would change.</summary>
    [Fact]
    public void EveryNumberIsTheOneOfTheNextBattle()
    {
        var panel = bench.Place(PanelItemData.Create(PanelParts.None));
        foreach (var item in All<ItemData>().Where(item => item.Type != GearType.Artefact))
            foreach (var level in levels)
            {
                var rarity = (RarityType)GameVariables.Inst.GetRarityForLevel(level);
                var worn = CreateItem(item, level, rarity);
                // The rival is the first record of the same type, so both fit the same slot. For
                // that first record the two differ only in level, rarity and attributes.
                var other = CreateItem(All<ItemData>().First(record => record.Type == item.Type), 10, RarityType.Uncommon);
                panel.SetData(worn, other, null, autoHideIfNull: false, showLoadoutIcon: false);
                // Without this, a piece that adds nothing would pass the next line with a plain 0.
                Assert.True(Fight(worn) > Fight(null), $"{item.FileBase} has nothing of what it is worn for");
                Assert.Equal(Fight(worn) - Fight(null), ReadNumber(panel.CoreStat.Value!.Text));
                // The difference stands in brackets after the title: "(+12)" splits into "+12)"
                // and reads as 12. A title without a bracket means no difference, hence the "0".
                Assert.Equal(Fight(worn) - Fight(other), ReadNumber(panel.CoreStat.Title.Text.Split('(').ElementAtOrDefault(1) ?? "0"));
                // Icons with an empty AttributeBase hold no attribute and have no number to read.
                foreach (var icon in panel.AttributeIcons.Where(icon => icon.AttributeBase != ""))
                    Assert.Equal(worn.Attributes![icon.AttributeBase], ReadNumber(icon.Label!.Text.Split('+')[1]));
            }

        // Dresses a hero in this one piece and nothing else, without spells or set bonuses, so
        // that the difference between two calls is the pieces' doing alone. For null the type
        // comes from the piece on the panel, which tells which stat to return; SetData must
        // therefore have run before.
        int Fight(ItemDataProgress? item)
        {
            var type = (item?.BaseItemData ?? panel.CollectableProgress!.GetBaseData<ItemData>())!.Type;
            var gear = new ItemDataProgress?[(int)EquipSlotType.Count];
            gear[(int)type.AsFirstEquipSlot()] = item;
            var hero = new CharacterDataProgress(DataManager<CharacterData>.Get(bench.Hero.CharacterId)!, bench.Hero.Level, 0,
                ignoreSpells: true) { Items = gear };
            hero.CalculateStats(addSpellSetBonuses: false);
            var stats = hero.CurrentStats!;
            return type switch
            {
                GearType.Weapon => stats.Damage + stats.Power,
                GearType.Shield => stats.Block,
                GearType.Necklace or GearType.Belt or GearType.Ring => stats.Resistance,
                _ => stats.Armor,
            };
        }
    }

    /// <summary>
    /// A path rises level by level and takes a rarity step where the level limit is reached. From
    /// level 3 and rarity 0 that is 47 levels up to 50 and 5 rarities, 52 steps, with R1 right
    /// after L5. A piece without element (-1) ends at level 15 and rarity 2: 12 levels and 2
    /// rarities make 14, and from level 15 at rarity 1 only R2 is left.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 2, 52, "L4 L5 R1 L6")]
    [InlineData(3, 0, -1, 14, "L4 L5 R1 L6")]
    [InlineData(5, 0, 2, 50, "R1 L6 L7")]
    [InlineData(50, 5, 2, 0, "")]
    [InlineData(15, 1, -1, 1, "R2")]
    public void TheWayUpHasALevelOrARarityForEachStep(int level, int rarity, int element, int count, string first)
    {
        var path = new UpgradePath(CreateItem(All<ItemData>()[0], level, (RarityType)rarity, element), bench.Member);
        Assert.Equal(count, path.Count);
        // Splitting an empty text still gives one part, so the smaller of both counts is taken;
        // for a finished path that is 0 and no step is asked for.
        Assert.Equal(first, string.Join(' ', Enumerable.Range(0, Math.Min(count, first.Split(' ').Length)).Select(Tell)));

        string Tell(int step) => path.IsEvolution(step) ? $"R{path[step].Rarity}" : $"L{path[step].Level}";
    }

    [Fact]
    public void AListenerThatShowsSomethingElseMeanwhileHasToWait()
    {
        var panel = bench.Place(PanelItemData.Create(PanelParts.Steps));
        var record = All<ItemData>();
        var first = CreateItem(record[0], 5, RarityType.Common);
        var second = CreateItem(record[1], 5, RarityType.Common);
        panel.SetData(first, null, null, autoHideIfNull: false, showLoadoutIcon: false);
        panel.SetUpgradeActiveInstant(active: true, 0);
        // The listener answers the request to hide the upgrade menu by showing another piece. That
        // inner call has to report success, yet the panel must end up with the name of the piece
        // from the outer call.
        panel.RequestHideUpgradeMenu += () => Assert.True(panel.SetData(second, null, null, autoHideIfNull: false, showLoadoutIcon: false));
        panel.SetData(first, null, null, autoHideIfNull: false, showLoadoutIcon: false);
        Assert.Equal(first.GetName().Localize(), panel.TextName!.Text);
    }

    [Theory]
    [InlineData(5, RarityType.Common, "5 / 5", "")]
    [InlineData(5, RarityType.Rare, "5 / 25", "[RARITY_EVOLUTION_BONUS_02]")]
    public void WhoMakesAPieceRarerReadsWhatThatBrings(int level, RarityType rarity, string growth, string bonus)
    {
        var panel = bench.Place(PanelItemData.Create(PanelParts.Steps));
        var item = All<ItemData>()[0];
        panel.SetData(CreateItem(item, 4, RarityType.Common), null, null, autoHideIfNull: false, showLoadoutIcon: false);
        // The piece as it would become goes first, the piece as it is second. The latter is what
        // SetData put on the panel just before.
        panel.SetUpgradeData(CreateItem(item, level, rarity), panel.CollectableProgress, null);
        Assert.Equal(growth, $"{panel.TextLevel!.Text} / {panel.TextMaxLevel!.Text}");
        // A hidden label counts as empty whatever text it still holds. Only the step to Rare
        // brings a bonus here; the one from level 4 to 5 stays Common.
        Assert.Equal(bonus.Localize(), panel.TextRarityBonuses!.Object.ActiveSelf ? panel.TextRarityBonuses.Text : "");
    }

    /// <summary>The hero is at level 18, and holds back what is further.</summary>
    [Theory]
    [InlineData(17, true)]
    [InlineData(18, false)]
    public void AStepHasAnArrowOnlyWhereTheHeroGainsByIt(int level, bool hasArrow)
    {
        var panel = bench.Place(PanelItemData.Create(PanelParts.Steps));
        var owned = CreateItem(All<ItemData>()[0], level, RarityType.Rare);
        // CreateItem sets no id, and an id other than 0 makes this a piece that is owned.
        owned.Id = 1;
        panel.SetData(owned, null, null, autoHideIfNull: false, showLoadoutIcon: false);
        // From 17 to 18 the hero gains a level's worth, as he is at 18 himself; from 18 to 19 he
        // gains nothing yet. No arrow means that the icon's address is empty.
        panel.SetUpgradeData(CreateItem(All<ItemData>()[0], level + 1, RarityType.Rare), owned, null);
        Assert.Equal(!hasArrow, panel.CompareIcon.IsSetAddress(""));
    }

    /// <summary>Armour and jewellery never have one.</summary>
    [Theory]
    [InlineData(GearType.Weapon, RarityType.Rare, true)]
    [InlineData(GearType.Weapon, RarityType.Epic, false)]
    [InlineData(GearType.Helm, RarityType.Rare, false)]
    [InlineData(GearType.Ring, RarityType.Epic, false)]
    public void OnlyATalentThatSleepsIsSaidToWake(GearType type, RarityType rarity, bool wakes)
    {
        var panel = PanelItemUpgradeData.Create();
        var item = Array.Find(All<ItemData>(), item => item.Type == type)!;
        bench.Place(panel.Object);
        // Both have level 15, so only the rarity changes. A weapon's talent wakes on the step from
        // Uncommon to Rare; on the step from Rare to Epic it is awake already, and nothing may be
        // announced.
        panel.SetData(CreateItem(item, 15, rarity - 1), CreateItem(item, 15, rarity), highestLevel: 50);
        Assert.Equal(wakes, panel.UpgradeEffectLabel.Text.Contains("[ITEM_UPGRADE_BONUS_PASSIVE]".Localize(), StringComparison.Ordinal));
    }

    /// <summary>Also of artefacts, which have no main stat, and to a hero who is no further than the piece.</summary>
    [Theory]
    [InlineData(1, RarityType.Common)]
    [InlineData(6, RarityType.Uncommon)]
    [InlineData(17, RarityType.Rare)]
    public void EveryStepOfAPieceTellsWhatItBrings(int level, RarityType rarity)
    {
        var panel = PanelItemUpgradeData.Create();
        // With the hero at the piece's present level, the next one is already beyond him. The
        // panel must still find something to say.
        panel.ActiveHeroLevel = level;
        bench.Place(panel.Object);
        // One piece of each type is enough, artefacts included. The next levels 2, 7 and 18 stay
        // within what their rarities allow, so no step needs a change of rarity.
        Assert.All(All<ItemData>().DistinctBy(item => item.Type), item =>
        {
            panel.SetData(CreateItem(item, level, rarity), CreateItem(item, level + 1, rarity), highestLevel: 50);
            Assert.NotEqual("", panel.UpgradeEffectLabel.Text);
        });
    }

    /// <summary>What it would become has no id, like an empty slot.</summary>
    [Fact]
    public void AnEmptySlotWearsNothingThatIsOnlyShown()
    {
        // Equipping resource id 0 empties the slot. The slot and the piece shown then both have no
        // id, and a bare comparison of the two would take the helm for worn.
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, [bench.Hero.GetEquipItemToActiveLoadoutChange(0, EquipSlotType.Helm)]));
        var panel = bench.Place(PanelItemData.Create(PanelParts.Chosen));
        var helm = Array.Find(All<ItemData>(), item => item.Type == GearType.Helm)!;
        panel.SetData(CreateItem(helm, 5, RarityType.Common), null, null, autoHideIfNull: false, showLoadoutIcon: false);
        panel.SetUpgradeData(CreateItem(helm, 6, RarityType.Common), panel.CollectableProgress, null);
        Assert.False(panel.IsEquipped);
        Assert.False(panel.EquippedSlotIcon!.Object.ActiveSelf);
    }

    [Theory]
    [InlineData(true, "[EQUIPPED_IN_N_LOADOUTS_PLURAL_HEADER]")]
    [InlineData(false, "")]
    public void WhoOnlyLooksIsToldOfTheLoadouts(bool showsLoadouts, string expected)
    {
        var panel = bench.Place(PanelItemData.Create(PanelParts.Chosen));
        // The weapon comes from the active loadout, so it is surely worn. The text below expects
        // it in 2 loadouts.
        var weapon = bench.Member.GetItem(bench.Hero.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon))!;
        panel.SetData(weapon.GetProgress(0, disableItemAbilities: false), null, null, autoHideIfNull: false, showsLoadouts);
        var text = panel.LoadoutEquippedSlotIcon!.LongLoadoutCountText!;
        Assert.Equal(expected.Localize(2), text.Object.ActiveSelf ? text.Text : "");
        // The two ways of saying that it is worn exclude each other: either the count of loadouts
        // or the icon of the slot.
        Assert.Equal(!showsLoadouts, panel.EquippedSlotIcon!.Object.ActiveSelf);
    }

    /// <summary>Beside nothing, or beside itself where its slot is empty.</summary>
    [Theory]
    [InlineData(true, null)]
    [InlineData(false, 0)]
    public void OnlyWhatIsNotWornPromisesMore(bool isWorn, int? compared)
    {
        var panel = bench.Place(PanelItemData.Create(PanelParts.Chosen));
        // The piece is fetched while it is still worn, since the lookup goes through the slot that
        // the next step may empty.
        var item = bench.Member.GetActiveLoadoutGear(EquipSlotType.Weapon)!.GetProgress(0, disableItemAbilities: false);
        if (!isWorn)
            bench.Member.ApplyChangeSet(ChangeSet.Of(0, [bench.Hero.GetEquipItemToActiveLoadoutChange(0, EquipSlotType.Weapon)]));
        foreach (var beside in new[] { null, item })
        {
            panel.SetData(item, beside, null, autoHideIfNull: false, showLoadoutIcon: false);
            // The element stands last, as a fallback for a weapon whose other icons hold no
            // attribute. A CompareValue of null means no comparison at all, while 0 means compared
            // with having nothing.
            var icon = panel.AttributeIcons.Append(panel.ElementAttribute).First(icon => icon.AttributeBase != "");
            Assert.Equal(compared, icon.CompareValue);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AMinionTellsOfAChangeOnlyBesideAnother(bool isCompared)
    {
        var panel = bench.Place(PanelMinionData.Create(PanelParts.Chosen));
        var minions = All<MinionData>();
        // Another minion at level 1 against one at level 20 makes sure that there is a change to
        // tell, and a change is written in brackets.
        var other = isCompared ? Create(minions[1], 1) : null;
        panel.SetData(Create(minions[0], 20), other, null, autoHideIfNull: false, showLoadoutIcon: false);
        Assert.Equal(isCompared, panel.VersusStatsBonusLabel.Text.Contains('('));

        static MinionDataProgress Create(MinionData minion, int level) => new(minion.Id, level, 1, 0, 0, false);
    }

    /// <summary>In duels it is held back, on missions it is not.</summary>
    [Fact]
    public void WhatAMinionDoesOnMissionsDoesNotHangOnTheHero()
    {
        var minion = bench.Member.Minions[0];
        // ChangeNavigate applies the inner change to the resource with this id, here the minion's
        // own level. It has to be high, or a hero at level 5 would hold nothing back.
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, [new ChangeNavigate(minion.ResourceId, new ChangeIntSet("Level", 40))]));
        var panel = bench.Place(PanelMinionData.Create(PanelParts.Chosen));
        // A hero at level 40 is level with the minion and holds nothing back. At level 5 the duel
        // text has to differ, while speed and mission bonus stay the same.
        var (work, duel) = Read(heroLevel: 40);
        var (sameWork, lesserDuel) = Read(heroLevel: 5);
        Assert.Equal(work, sameWork);
        Assert.NotEqual(duel, lesserDuel);

        (string Work, string Duel) Read(int heroLevel)
        {
            panel.SetData(minion.CreateLoadoutProgress(heroLevel), null, null, autoHideIfNull: false, showLoadoutIcon: false);
            return ($"{panel.SpeedLabel.Text}: {panel.MissionSpeedBonusLabel.Text}", panel.VersusStatsBonusLabel.Text);
        }
    }

    /// <summary>The vault shows minions as they are on missions, the inventory as they are beside the hero.</summary>
    [Fact]
    public void WhatAMinionDoesInDuelsIsToldAlikeEverywhere()
    {
        var minion = bench.Member.Minions[0];
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, [new ChangeNavigate(minion.ResourceId, new ChangeIntSet("Level", 40))]));
        var panel = bench.Place(PanelMinionData.Create(PanelParts.Chosen));
        // At level 40 the minion is beyond the hero, so the two progresses carry different levels
        // of strength. The texts about duels must agree all the same.
        Assert.Equal(Read(minion.CreateLoadoutProgress(bench.Hero.Level)), Read(minion.GetProgress()));

        (string Bonus, string Spell) Read(ICollectable shown)
        {
            panel.SetData(shown, null, null, autoHideIfNull: false, showLoadoutIcon: false);
            return (panel.VersusStatsBonusLabel.Text, panel.MinionSpellLabel.Text);
        }
    }

    /// <summary>Whether it has a lock or not.</summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void WhatComesAlongIsNeverTakenApart(bool takesApart, bool canPress)
    {
        var panel = bench.Place(PanelMinionData.Create(PanelParts.Worn));
        // A listener that does nothing is enough: that there is one decides what the second button
        // offers. With it the button is for taking apart, which a worn minion refuses.
        if (takesApart) panel.RequestSalvage += _ => { };
        var minion = bench.Member.GetMinion(bench.Hero.ActiveLoadout!.GetEquippedMinionResourceId(0))!;
        panel.SetData(minion.GetProgress(0), null, null, autoHideIfNull: false, showLoadoutIcon: false);
        Assert.Equal(canPress, panel.ButtonSecondaryAction!.IsInteractable());
        // Turning the lock on refreshes the button and must not change whether it can be pressed.
        panel.ToggleLockedEvent(true);
        Assert.Equal(canPress, panel.ButtonSecondaryAction.IsInteractable());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyAWeaponIsNeverPutAwayAndSaysWhy(bool isWeapon)
    {
        // The comparison reads from left to right: whether the type is a weapon, and whether that
        // equals isWeapon. So false finds the first piece that is anything else.
        var item = bench.Member.Items.First(item => item.GetBaseData<ItemData>()!.Type == GearType.Weapon == isWeapon);
        var slot = item.GetBaseData<ItemData>()!.Type.AsFirstEquipSlot();
        // The piece is put on first, as it may be one the hero owns but does not wear.
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, [bench.Hero.GetEquipItemToActiveLoadoutChange(item.ResourceId, slot)]));
        var panel = bench.Place(PanelItemData.Create(PanelParts.Worn));
        panel.SetData(item.CreateLoadoutProgress(bench.Hero.Level), null, null, autoHideIfNull: false, showLoadoutIcon: false);
        var note = panel.EquippedFooterInfo!;
        // Button and note are opposites: a weapon's button is dead and the note says why, any
        // other piece can be put away and needs no note.
        Assert.Equal((!isWeapon, isWeapon), (panel.ButtonSecondaryAction!.IsInteractable(), note.ActiveSelf));
        if (isWeapon) Assert.Equal("Only another weapon can take its place.", note.GetComponent<Label>()!.Text);
    }

    /// <summary>Its talent, its set and its past.</summary>
    [Theory]
    [InlineData(true, true, "012")]
    [InlineData(true, false, "02")]
    [InlineData(false, true, "01")]
    public void NoPageOfAPieceSaysNothingNew(bool hasTalent, bool hasSet, string expected)
    {
        var panel = bench.Place(PanelItemData.Create(PanelParts.Chosen));
        var seen = "0";
        // First throws if the records hold no piece with this mix of talent and set, so a change
        // of content shows up here and not as a wrong page.
        var item = All<ItemData>().First(item => item.UniqueAbility is [_, ..] == hasTalent && item.GearSet is { Length: > 0 } == hasSet);
        panel.SetData(CreateItem(item, 5, RarityType.Mythic), null, null, autoHideIfNull: false, showLoadoutIcon: false);
        // Three presses are one more than the longest way needs. At the last page the index stays
        // where it is, and a repeated page is not noted again: 1, 2, 2 gives "012", and 2, 2, 2
        // gives "02". Were it to start over, a further 0 would show up.
        for (var press = 0; press < 3; press++)
        {
            panel.CycleDisplayRight();
            var page = $"{panel.CurrentAbilityAreaDisplayIndex}";
            if (!seen.EndsWith(page, StringComparison.Ordinal)) seen += page;
        }
        Assert.Equal(expected, seen);
    }

    [Fact]
    public void EachReachedBonusOfAGearSetIsShown()
    {
        // Takes the set with the most different types and one piece for each type, because two of
        // a type would go to the same first slot and push each other out.
        var pieces = All<ItemData>().Where(item => item.GearSet is { Length: > 0 }).GroupBy(item => item.GearSet)
            .Select(set => set.DistinctBy(item => item.Type).ToArray()).MaxBy(set => set.Length)!;
        // Each piece is added before it is equipped, as the second change refers to the resource
        // id that the first one brings in.
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, [.. pieces.SelectMany((item, at) => new ResourceChange[]
        {
            new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", item.Id), new ChangeIntSet("Level", 1),
                new ChangeIntSet("CurrentRarity", 0), new ChangeIntSet("Element", -1)]) { ResourceId = 9000 + at },
            bench.Hero.GetEquipItemToActiveLoadoutChange(9000 + at, item.Type.AsFirstEquipSlot()),
        })]));
        var panel = bench.Place(PanelItemData.Create(PanelParts.Chosen));
        panel.SetData(bench.Member.GetItem(9000)!.GetProgress(0, disableItemAbilities: false), null, null,
            autoHideIfNull: false, showLoadoutIcon: false);
        // A bonus counts once enough pieces are worn. If the requirements were 2, 4 and 6, a set
        // of five pieces would light two icons.
        Assert.Equal(GameVariables.Inst.GearSetEffectPieceRequirements.Count(needed => needed <= pieces.Length),
            panel.GearSetDisplay.BonusIconGradients.Count(icon => icon.Object.ActiveSelf));
    }

    /// <summary>
    /// The rarity decides how many attributes a piece gets, taken in this order: none for Common,
    /// "Masteries_02" for Uncommon, "Power" as well for Rare, and at most all five. Their value
    /// grows by whole tens of levels: 1 at level 5, 2 at 18 and 6 at 50.
    /// </summary>
    static ItemDataProgress CreateItem(ItemData item, int level, RarityType rarity, int element = (int)ElementType.Fire)
    {
        var attributes = new CharacterAttributes { RarityIndex = (int)rarity };
        foreach (var name in new[] { "Masteries_02", "Power", "CriticalHitChance", "Armor", "Resistance" }.Take((int)rarity))
            attributes[name] = 1 + level / 10;
        return new ItemDataProgress(item.Id, level, (ElementType)element, rarity, addDefaultUniqueAbility: true, attributes);
    }

    static T[] All<T>() where T : class, IGameData => DataManager<T>.Inst!.AllData!;

    /// <summary>
    /// Markup is removed first, or digits inside a tag would be taken for the number. Then the
    /// first number counts, without its thousands commas: "&lt;b&gt;+1,250&lt;/b&gt;)" gives 1250.
    /// A text without any digit throws and so fails the test.
    /// </summary>
    static int ReadNumber(string text) =>
        int.Parse(Number().Match(Regex.Replace(text, "<[^>]*>", "")).Value.Replace(",", ""), NumberStyles.AllowLeadingSign,
            CultureInfo.InvariantCulture);

    [GeneratedRegex(@"[+-]?[\d,]+")]
    private static partial Regex Number();

    /// <summary>
    /// Matches what should have been replaced before a player reads it: a key such as "[EQUIPPED]",
    /// "%1", "{0" or a tag in capitals such as "&lt;NAME&gt;". Ordinary markup in small letters and
    /// a percentage such as "50%" pass.
    /// </summary>
    [GeneratedRegex(@"\[[A-Z0-9_+:!, ]+\]|%\d|\{\d|<[A-Z_]+>")]
    private static partial Regex Leftover();
}
