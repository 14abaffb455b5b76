using System.Globalization;
using System.Text.RegularExpressions;
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Battles;
using Ostrevan.Utility;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Inventory;

/// <summary>Spells and minions tell what they do in the next battle, also those that the hero has not put on yet.</summary>
public sealed class SpellNumberTests(ServerContentFixture fixture) : IDisposable
{
    const long Candidate = 91_000;
    const int FirstBattle = 400000;

    readonly PanelBench bench = new(fixture.Content);
    readonly List<string> faults = [];

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(18)]
    [InlineData(50)]
    public void WhatASpellTellsIsWhatItDoes(int level)
    {
        var panel = bench.Place(PanelSpellData.Create(PanelParts.None));
        SetHeroLevel(level);
        foreach (var spell in DataManager<SpellData>.Inst!.AllData!)
        {
            var rarity = Own("Spell", spell.Id, level);
            var slot = spell.IsUltimateSpell ? LoadoutResource.UltimateSpellEquipSlot : 0;
            var worn = bench.Hero.ActiveLoadout!.GetSpellAtEquipSlotIndex(slot);
            Show(panel, bench.Member.GetSpell(Candidate)!.GetProgress(level), bench.Member.GetSpell(worn)?.GetProgress(level));
            Change(bench.Hero.GetEquipSpellToActiveLoadoutChange(Candidate, slot));
            var hero = bench.Hero.GetCharacterDataProgress(
                bench.Member, isPvP: false, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: true);
            Compare(spell, rarity, panel.TextAbility!.Text, Cast(hero, Array.IndexOf(hero.SpellSlots!, slot)));
            Change(bench.Hero.GetEquipSpellToActiveLoadoutChange(worn, slot));
            Change(new ChangeObjectRemove(Candidate));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Two of them have no colour that they could share.</summary>
    [Fact]
    public void AnUltimateSpellIsComparedByWhoWearsAnother()
    {
        var spells = Array.FindAll(DataManager<SpellData>.Inst!.AllData!, spell => spell.IsUltimateSpell);
        Own("Spell", spells[0].Id, level: 1);
        Change(bench.Hero.GetEquipSpellToActiveLoadoutChange(Candidate, LoadoutResource.UltimateSpellEquipSlot));
        Assert.NotEmpty(bench.Member.GetActiveHeroStatsWith(new SpellDataProgress(spells[1].Id, 1, 0, 0, 0, 0, 0)).Masteries!);
    }

    /// <summary>Gems that are not called matched would come out of the purse.</summary>
    [Fact]
    public void ABattleTellsWhatAnUltimateSpellCostsAsItsPageDoes()
    {
        var page = bench.Place(PanelSpellData.Create(PanelParts.None));
        var help = GameHelpTooltip.Create();
        bench.Place(help.Object);
        var spell = new SpellDataProgress(DataManager<SpellData>.Inst!.AllData!.First(spell => spell.IsUltimateSpell).Id, 1, 0, 0, 0, 0, 0);
        Show(page, spell, worn: null);
        help.SetData(spell, ownerStats: null, ownerProfession: -1, equipSlotIndex: -1);
        Assert.Equal(page.ManaCostTypeLabel.Text, help.ManaCostTitleLabel.Text);
    }

    /// <summary>What the old copy gives would be gone.</summary>
    [Fact]
    public void ABetterCopyOfAKnownSpellTellsWhatItDoesInItsPlace()
    {
        var known = bench.Member.GetSpell(bench.Hero.ActiveLoadout!.GetSpellAtEquipSlotIndex(0))!;
        Own("Spell", known.SpellId, level: known.Level + 1);
        var better = bench.Member.GetSpell(Candidate)!.GetProgress(bench.Hero.Level);
        Assert.Equal(bench.Member.GetActiveHeroStatsWith(better, known.GetProgress(bench.Hero.Level)).Masteries,
            bench.Member.GetActiveHeroStatsWith(better).Masteries);
    }

    /// <summary>It may be in a battle that goes on.</summary>
    [Fact]
    public void WhoAsksWhatASpellBringsLeavesItAsItIs()
    {
        SetHeroLevel(GameVariables.Inst.MaxHeroLevel);
        var spell = new SpellDataProgress(SpellData.BASE_SPELL_ID, 1, 0, 0, 0, 0, 0);
        Assert.NotEmpty(bench.Member.GetActiveHeroStatsWith(spell).Masteries!);
        Assert.Equal(0, spell.AdditionalPower);
    }

    /// <summary>Also where neither its text nor its mastery changes.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(6, 1)]
    [InlineData(17, 2)]
    [InlineData(44, 4)]
    public void EveryStepOfASpellTellsWhatItBrings(int level, int rarity)
    {
        var panel = PanelSpellUpgradeData.Create();
        bench.Place(panel.Object);
        panel.ActiveHeroLevel = GameVariables.Inst.MaxHeroLevel;
        foreach (var spell in DataManager<SpellData>.Inst!.AllData!.Where(spell => spell.Upgradeable))
        {
            var now = Reach(spell, level);
            var then = Reach(spell, level + 1);
            panel.SetData(now, then, GameVariables.Inst.MaxHeroLevel);
            var isSame = LocalizationUtility.SpellDescription(now, null) == LocalizationUtility.SpellDescription(then, null);
            if (isSame && !panel.UpgradeEffectLabel.Object.ActiveSelf) faults.Add($"{spell.Name} {level}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        SpellDataProgress Reach(SpellData spell, int reached) => new(spell.Id, reached, rarity, 0, 0, 0, 0);
    }

    /// <summary>A second hero may be many levels behind what the first one has improved.</summary>
    [Theory]
    [InlineData(7, 8, 1, "[UPGRADE_BEYOND_HERO]")]
    [InlineData(5, 6, 1, "")]
    [InlineData(5, 8, 1, "[UPGRADE_PARTLY_BEYOND_HERO]")]
    [InlineData(15, 16, 2, "[UPGRADE_PARTLY_BEYOND_HERO]")]
    [InlineData(15, 15, 2, "")]
    [InlineData(15, 15, 1, "")]
    public void AStepBeyondTheHeroTellsWhenItWillCount(int from, int to, int rarity, string expected)
    {
        var panel = PanelSpellUpgradeData.Create();
        bench.Place(panel.Object);
        panel.ActiveHeroLevel = 6;
        var spell = DataManager<SpellData>.Inst!.AllData!.First(spell => spell.Upgradeable);
        panel.SetData(Reach(from, 1), Reach(to, rarity), highestLevel: 20);
        var note = panel.HeroLevelNotHighEnoughErrorGroup;
        Assert.Equal(expected == "" ? "" : expected.Localize(6, from + 1), note.Object.ActiveSelf ? note.Text : "");

        SpellDataProgress Reach(int level, int rarity) => new(spell.Id, level, rarity, 0, 0, 0, 0);
    }

    /// <summary>The hero of level 18 holds back what an older one has improved.</summary>
    [Theory]
    [InlineData(16, 17)]
    [InlineData(16, 20)]
    [InlineData(39, 40)]
    public void WhatAStepPromisesIsWhatTheHeroHasOfIt(int level, int target)
    {
        using var menus = new MenuBench(bench.Member);
        menus.Push(new VyrnMenu());
        SceneObject.Create("Texts").AddComponent(new LocalizationManager()).Init(LocalizationCodesUtility.LanguageType.English);
        menus.Frames();
        Change(new ChangeIntSet("HighestHeroLevel", 45));
        foreach (var data in DataManager<SpellData>.Inst!.AllData!.Where(data => data.Upgradeable).DistinctBy(data => data.ManaSource))
            Check<SpellDataProgress>("Spell", data.Id, menu => ((AnchorSpellUpgradeMenu)menu).Panel.SpellDescription, spell =>
                LocalizationUtility.SpellDescription(spell, bench.Member.GetActiveHeroStatsWith(spell)));
        foreach (var data in DataManager<MinionData>.Inst!.AllData!.DistinctBy(data => data.Element))
            Check<MinionDataProgress>("Minion", data.Id, menu => ((AnchorMinionUpgradeMenu)menu).Panel.DuelBonus, minion =>
                "[N_PVP_BONUS_HELP]".Localize("[STAT_PERCENTAGE]".Localize(minion.PvPStatBonus.Localize())));
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Check<T>(string kind, int id, Func<VyrnMenu, TextChange> find, Func<T, string> describe) where T : class, ICollectable
        {
            var rarity = Own(kind, id, level);
            var step = new AnchorCollectableUpgradeMenu<T>.InitData(new(Candidate, target, rarity, null), null, false);
            menus.Primary.BeginPushChildMenu($"Inventory/PF_Menu_{kind}Upgrade", step);
            menus.Frames(12);
            var menu = (AnchorCollectableUpgradeMenu<T>)menus.Primary.CurrentMenu!;
            menu.TryReuse(step);
            var told = find(menu).Object.GetComponentsInChildren<Label>(includeInactive: true)[^1].Text;
            Change(new ChangeNavigate(Candidate, new ChangeIntSet("Level", target)));
            var real = describe((T)bench.Member.GetCollectable(Candidate)!.CreateLoadoutProgress(bench.Hero.Level));
            if (told != real) faults.Add($"tells {told}, does {real}");
            menu.CloseMenu();
            menus.Frames();
            Change(new ChangeObjectRemove(Candidate));
        }
    }

    /// <summary>Their spells are cast when the hero is challenged, and told to whoever they strike.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(18)]
    [InlineData(50)]
    public void WhatAMinionTellsIsWhatItDoes(int level)
    {
        var panel = bench.Place(PanelMinionData.Create(PanelParts.None));
        SetHeroLevel(level);
        foreach (var minion in DataManager<MinionData>.Inst!.AllData!)
        {
            var rarity = Own("Minion", minion.Id, level);
            var worn = bench.Hero.ActiveLoadout!.GetEquippedMinionResourceId(0);
            Show(panel, bench.Member.GetMinion(Candidate)!.GetProgress(level), bench.Member.GetMinion(worn)?.GetProgress(level));
            Wear(Candidate);
            var hero = bench.Hero.GetCharacterDataProgressAsVersusOpponent(bench.Member);
            // The test plays in its place.
            hero.AIScriptFileBase = null;
            Compare(hero.Spells![0].SpellData!, rarity, panel.MinionSpellLabel.Text, Cast(hero, spell: 0), isOfEnemy: true);
            Wear(worn);
            Change(new ChangeObjectRemove(Candidate));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Wear(long id) =>
            Change(new ChangeNavigate(
                bench.Hero.ResourceId, new ChangeNavigate(bench.Hero.ActiveLoadoutId, new ChangeLongSet("EquippedMinion0", id))));
    }

    /// <summary>It told how much more the minion's spell would hurt the player who pays for it.</summary>
    [Theory]
    [InlineData(2, 0, true)]
    [InlineData(1, 1, false)]
    public void AMinionsNextStepTellsWhatItBringsInDuels(int level, int rarity, bool isTold)
    {
        var details = bench.Place(PanelMinionData.Create(PanelParts.None));
        var step = PanelMinionUpgradeData.Create();
        bench.Place(step.Object);
        foreach (var minion in DataManager<MinionData>.Inst!.AllData!)
        {
            var next = Reach(minion, level, rarity);
            step.SetData(Reach(minion, 1, 0), next, GameVariables.Inst.MaxHeroLevel);
            Show(details, next, worn: null);
            var told = step.Object.GetComponentsInChildren<Label>().Select(label => label.Text).ToArray();
            if (told.Contains(details.VersusStatsBonusLabel.Text) != isTold) faults.Add($"{minion.Name}: {string.Join(" | ", told)}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static MinionDataProgress Reach(MinionData minion, int level, int rarity) =>
            new(minion.Id, level, rarity, resourceId: 0, flags: 0, isResting: false);
    }

    void SetHeroLevel(int level) => Change(new ChangeNavigate(bench.Hero.ResourceId, new ChangeIntSet("Level", level)));

    int Own(string kind, int id, int level)
    {
        var rarity = GameVariables.Inst.GetRarityForLevel(level);
        Change(
            new ChangeObjectAdd(kind, [new ChangeIntSet(kind + "Id", id), new ChangeIntSet("Level", level),
                new ChangeIntSet("CurrentRarity", rarity)]) { ResourceId = Candidate });
        return rarity;
    }

    void Show(PanelCollectableData panel, ICollectable collectable, ICollectable? worn) =>
        panel.SetData(collectable, worn, bench.Member.GetActiveHeroStatsWith(collectable, worn),
            autoHideIfNull: false, showLoadoutIcon: false);

    /// <summary>The first number of each kind that a cast brings.</summary>
    Dictionary<string, int> Cast(CharacterDataProgress hero, int spell)
    {
        var battle = DataManager<BattleData>.Get(FirstBattle)!;
        using var host = new BattleHost(battle, battle.GetGearScore(difficulty: 0), fixture.Content, seed: 5);
        var game = host.Join(memberId: 1, "Hero", hero, GameplayType.ActionPoints);
        var done = new Dictionary<string, int>();
        host.Instance.OnClientActionExecute += action =>
        {
            switch (action)
            {
                case BattleActionDealDamage { DamageSource: BattleActionDealDamage.SourceType.Spell } hit: done.TryAdd(
                    "SPELL_DAMAGE", hit.DamageData![0].BaseDamage); break;
                case BattleActionHeal { Type: BattleActionHeal.HealType.Life } heal: done.TryAdd(
                    "SPELL_HEAL_VALUE", heal.HealAmount); break;
                case BattleActionHeal heal: done.TryAdd($"SPELL_HEAL_{heal.Type}_VALUE".ToUpperInvariant(), heal.HealAmount); break;
            }
        };
        game.EnemyCharacter.CharacterProgress!.ElementAffinity = ElementType.None;
        game.PlayerCharacter.SpellManaPools[spell].Current = hero.Spells![spell].SpellData!.ManaCost![0];
        host.Do(new BattleActionCastSpell(game, game.PlayerCharacter.CharacterId, spell, game.EnemyCharacter.CharacterId, null));
        return done;
    }

    void Compare(SpellData spell, int rarity, string text, Dictionary<string, int> done, bool isOfEnemy = false)
    {
        Func<string, bool> exists = LocalizationManager.Inst!.EntryExists;
        var ofEnemy = LocalizationCodesUtility.EnemySpellDescription(spell.Id);
        var words = LocalizationManager.GetText(
            isOfEnemy && exists(ofEnemy) ? ofEnemy : LocalizationCodesUtility.SpellDescription(spell.Id, rarity, exists));
        var numbers = Regex.Match(Regex.Replace(text, "<[^>]*>", ""), Regex.Replace(Regex.Escape(words), "%([A-Z_]+)%", "(?<$1>[0-9,]+)"));
        if (!numbers.Success) faults.Add($"{spell.LuaFileBaseAddress} does not tell: {text}");
        foreach (var group in numbers.Groups.Values.Skip(1))
        {
            var told = int.Parse(group.Value, NumberStyles.AllowThousands, CultureInfo.InvariantCulture);
            var real = done.GetValueOrDefault(group.Name);
            if (words.Contains(", more") ? real < told : real != told)
                faults.Add($"{spell.LuaFileBaseAddress} {group.Name}: tells {told}, does {real}");
        }
    }

    void Change(ResourceChange change) => bench.Member.ApplyChangeSet(ChangeSet.Of(0, change));
}
