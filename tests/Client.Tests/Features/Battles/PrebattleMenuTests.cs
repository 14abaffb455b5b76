/*
 * Opens the prebattle menu for a sample member and checks what it tells: the abilities of a boss,
 * and the caption of the gear button after changes to what the member owns. The constructor makes
 * the member first because the bench is built on it, then adds English texts, as two tests compare
 * with English words. The tests reach the menu through Open and read its labels once the frames
 * have run.
 */
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Battles;

public sealed class PrebattleMenuTests : IDisposable
{
    readonly MenuBench bench;
    readonly Member member;
    readonly LocalizationManager texts;

    public PrebattleMenuTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
        texts = SceneObject.Create("Texts").AddComponent<LocalizationManager>();
        texts.BeginSetLanguage(LocalizationCodesUtility.LanguageType.English);
        bench.Frames();
    }

    public void Dispose()
    {
        texts.Object.Destroy();
        bench.Dispose();
    }

    /// <summary>Where the story comes to a boss, nobody is as strong as others of the same level.</summary>
    [Theory]
    [InlineData(400008)]
    [InlineData(400023)]
    public void WhatAnEnemyCanDoIsToldAsOnItsPage(int battleId)
    {
        var battle = DataManager<BattleData>.Get(battleId)!;
        // The band comes from the hero's level and the same -1 that Open hands over as difficulty,
        // so the expected and the shown texts rest on the same strength.
        var band = battle.GetGearScoreDataForBattle(-1, member.GetActiveHero()!.Level);
        var boss = BattleDetails.Of(battle, band, playerCount: 1, isLiveEvent: false).Certain[0].Fighter!;
        Assert.Equal(
            CharacterAbilities.Describe(boss, new CharacterPreviewDetailedMenu.DetailedInitData(boss))
                .Select(ability => ability.Message.Localize()),
            Open(battle).Object.GetComponentsInChildren<MonsterSpellSummary>().Select(Read));

        // Select is lazy, so this runs while Assert.Equal walks the skills: each tooltip is
        // opened, read and closed before the next one has its turn on the popup layer.
        string Read(MonsterSpellSummary skill)
        {
            skill.ShowTooltip();
            bench.Frames(12);
            var tip = Assert.IsType<TooltipMenu>(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
            var description = tip.ToolTipPanel.Description!.Text;
            tip.CloseMenu();
            bench.Frames(12);
            return description;
        }
    }

    /// <summary>Nobody wears a spell.</summary>
    [Fact]
    public void ANewSpellIsLearnedAndGearIsTriedOn()
    {
        var hero = member.GetActiveHero()!;
        // Spell and weapon are looked up before their slots are emptied, since the loadout no
        // longer leads to them afterwards.
        var spell = member.GetSpell(hero.ActiveLoadout!.Spell0)!;
        var weapon = member.GetItem(hero.ActiveLoadout.GetEquippedItemResourceId(EquipSlotType.Weapon))!;
        // Clears the flags of each item and normal spell. It goes first in both change sets, so
        // that the one mark set after it is the only one left.
        ResourceChange[] seen = [.. member.Items.Concat<ICollectable>(member.NormalSpells).Select(owned => SetFlags(owned, 0))];
        member.ApplyChangeSet(ChangeSet.Of(0,
            [.. seen, hero.GetEquipSpellToActiveLoadoutChange(0, 0), SetFlags(spell, CollectableUtility.FlagTypes.New)]));
        Assert.Equal($"Take along: {spell.GetName().Localize()}", ReadOffer());
        member.ApplyChangeSet(ChangeSet.Of(0,
        [
            .. seen, hero.GetEquipItemToActiveLoadoutChange(0, EquipSlotType.Weapon),
            SetFlags(weapon, CollectableUtility.FlagTypes.New),
        ]));
        Assert.Equal($"Try on: {weapon.GetName().Localize()}", ReadOffer());

        // Opens a new menu on each call, so the caption reflects the change set applied just
        // before.
        string ReadOffer() => Open(DataManager<BattleData>.Get(BattleData.BASE_BATTLE_ID)!).GearButton.Label!.Text;
        static ChangeNavigate SetFlags(ICollectable owned, int flags) => new(owned.ResourceId, new ChangeIntSet("Flags", flags));
    }

    /// <summary>The way to the post is open before a fight, too.</summary>
    [Fact]
    public void WhatALetterBringsCountsBeforeTheFight()
    {
        var hero = member.GetActiveHero()!;
        var weapon = member.GetItem(hero.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon))!;
        var menu = Open(DataManager<BattleData>.Get(BattleData.BASE_BATTLE_ID)!);
        var letters = new VyrnMenu();
        // The change comes while another menu lies on top. Once that one closes, the very same
        // prebattle menu must be current again and offer the weapon, without having been opened
        // anew.
        bench.Push(letters);
        member.ApplyChangeSet(ChangeSet.Of(0,
        [
            hero.GetEquipItemToActiveLoadoutChange(0, EquipSlotType.Weapon),
            new ChangeNavigate(weapon.ResourceId, new ChangeIntSet("Flags", CollectableUtility.FlagTypes.New)),
        ]));
        letters.CloseMenu();
        bench.Frames(30);
        Assert.Same(menu, bench.Primary.CurrentMenu);
        Assert.Equal($"Try on: {weapon.GetName().Localize()}", menu.GearButton.Label!.Text);
    }

    PrebattleMenu Open(BattleData battle)
    {
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_Prebattle_BattleDetails, new PrebattleMenu.InitData(
            new BattleDataDisplayData(member.GetActiveHero()!, battle, difficulty: -1, "Story", [], null), () => { }, null));
        // The push only begins above. The menu has to be current after these frames, or IsType
        // fails the test.
        bench.Frames(30);
        return Assert.IsType<PrebattleMenu>(bench.Primary.CurrentMenu);
    }
}
