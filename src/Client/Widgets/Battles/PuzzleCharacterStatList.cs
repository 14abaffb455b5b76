namespace Ostrevan.Client;

/// <summary>All about one who fights: what is on it, what it can do, its spells with their mana, and its numbers.</summary>
public sealed partial class PuzzleCharacterStatList : HeroStatList
{
    const string StatusHeader = "[STATUS_HEADER]", SpellsHeader = "[SPELLS_HEADER]";

    static readonly (StatType Type, string Header)[] groups =
    [
        (StatType.Offense, "[OFFENSE_STATS_HEADER]"), (StatType.Defense, "[DEFENSE_STATS_HEADER]"),
        (StatType.Utility, "[UTILITY_STATS_HEADER]"),
    ];

    public EnemyHealthBar CharacterHealthBar { get; }

    /// <summary>As the fighter stands in the battle.</summary>
    /// <param name="battleData">Given, tougher enemies wear their badge.</param>
    public void UpdateDisplayStats(string characterName, PuzzleCharacter fighter, BattleData? battleData = null)
    {
        var progress = fighter.CharacterProgress!;
        CharacterHealthBar.Initialise(fighter, battleData, enableBadge: true);
        ShowBase(characterName, progress);
        ShowCore(fighter.Stats, progress.CurrentStats, fighter, tellsWhatIsMissing: true);
        var status = Under(StatusHeader, [.. StatusEffectsOf(fighter), .. PassivesOf(progress, fighter)]);
        Show([.. status, .. Under(SpellsHeader, SpellsOf(fighter))], fighter.Stats, progress.CurrentStats);
    }

    /// <summary>An opponent, as it would come to a battle.</summary>
    public void UpdateDisplayStats(string characterName, CharacterDataProgress progress)
    {
        var stats = progress.CurrentStats!;
        CharacterHealthBar.Object.SetActive(false);
        badge.Object.SetActive(false);
        ShowBase(characterName, progress);
        ShowCore(stats, tellsWhatIsMissing: true);
        var spells = (progress.Spells ?? []).Select(
            spell => Describe(spell, LocalizationUtility.SpellDescription(spell, stats, isOfEnemy: true)));
        Show([.. Under(StatusHeader, PassivesOf(progress)), .. Under(SpellsHeader, spells)], stats, null);
    }

    void ShowBase(string characterName, CharacterDataProgress progress)
    {
        var data = DataManager<CharacterData>.Get(progress.Id)!;
        portrait.SetImageAddress(progress.Id < CharacterData.BASE_ENEMY_CHARACTER_ID
            ? AssetAddressUtility.HeroPortrait(data.FileBase, progress.SkinId) : AssetAddressUtility.EnemyPortrait(data.GetFileBase()));
        HeroName.PlainText = LocalizationManager.GetText(characterName);
        HeroLevel.SetLocalizedText("[LEVEL_N]", progress.Level.Localize());
        var type = data.GetMonsterTypeTag();
        enemyTypeGroup.SetActive(type != null);
        enemyTypeIcon.SetImageAddress(type == null ? "" : AssetAddressUtility.GoalGroupIcon(type));
        if (type != null) enemyTypeText.SetLocalizedText(LocalizationCodesUtility.EnemyTag(type));
    }

    void Show(IEnumerable<CharacterDisplayStatData> entries, CharacterStats stats, CharacterStats? compareToStats)
    {
        var secondary = stats.GetDisplayableSecondaryStats(includeIfZero: false, compareToStats).ToLookup(
            entry => entry.Type, entry => entry.Stat.CopyColourTagFromCompareValueToValue());
        SetRows(
        [
            new(CharacterHealthBar.Object.ActiveSelf ? 274 : 202, Summary), new(176, HeroPrimaryStatsCell),
            .. entries.Concat(groups.SelectMany(group => Under(group.Header, secondary[group.Type])))
                .Select(static entry => new Row(HeightOf(entry), null, entry)),
            new(210, HeroMasteriesCell),
        ]);
    }

    static IEnumerable<CharacterDisplayStatData> Under(string header, IEnumerable<CharacterDisplayStatData> entries)
    {
        var isFirst = true;
        foreach (var entry in entries)
        {
            if (isFirst) yield return new CharacterDisplayStatData(header);
            isFirst = false;
            yield return entry;
        }
    }

    // What is on the fighter, and what it can do by itself.

    static List<CharacterDisplayStatData> StatusEffectsOf(PuzzleCharacter fighter)
    {
        var entries = new List<CharacterDisplayStatData>();
        fighter.DoActionOnStatusEffects((effect, _, _) =>
        {
            if (effect.InvokeShowIconInBattle()) entries.Add(Describe(effect, fighter));
        });
        return entries;
    }

    static CharacterStatusDisplayData Describe(BattleStatusEffect effect, PuzzleCharacter fighter)
    {
        var isDebuff = effect.InvokeIsDebuff();
        var (name, description, turns) = effect.Describe(fighter);
        return new(
            TextUtility.ColorString(isDebuff ? "Stat_Debuff" : "Stat_Buff", name), description,
            effect.IconAddress(fighter.CurrentStatusEffects[effect.Id].GetElement()),
            AssetAddressUtility.StatusEffectIconFrame(isDebuff),
            AssetAddressUtility.StatusEffectIconFrameMask(isDebuff), turns)
        {
            TellsDuration = turns >= 0,
        };
    }

    /// <param name="fighter">Given in a battle, where some abilities change.</param>
    static IEnumerable<CharacterDisplayStatData> PassivesOf(CharacterDataProgress progress, PuzzleCharacter? fighter = null)
    {
        foreach (var item in progress.Items ?? [])
            if (item is { AbilityUnlocked: true, BaseItemData: { } data })
                yield return Passive(
                    data.Name().Localize(),
                    LocalizationUtility.GetItemAbilityOrFlavour(
                        item.AbilityLuaAddress, item.CurrentRarity, item.ItemElement, prefixAbilityName: true),
                    AssetAddressUtility.GearPassiveAbilityIcon(data.UniqueAbilityIconFileBase, item.ItemElement + 1));
        if (DataManager<CharacterData>.Get(progress.Id) is { MonsterAbilityFileBase.Length: > 0 } character)
            yield return Passive(
                character.MonsterAbilityName.Localize(), fighter?.DescribeAbility() ?? character.MonsterAbilityDescription.Localize(),
                AssetAddressUtility.PassiveAbilityIcon(character.MonsterAbilityIconFileBase));
        foreach (var bonus in progress.GearSetBonuses ?? []) yield return Describe(bonus);
    }

    static CharacterStatusDisplayData Passive(string name, string description, string icon) => new(
        TextUtility.ColorString("StatusEffect_Passive", name), description, icon, AssetAddressUtility.PassiveFrameIcon(),
        AssetAddressUtility.PassiveFrameMask(), -1);

    static bool IsSpellSet(GearSetBonusLuaObject bonus) =>
        bonus.GearSet.Contains(GameVariables.Inst.SpellSetEffectName, StringComparison.CurrentCultureIgnoreCase);

    static CharacterGearSetEffectDisplayData Describe(GearSetBonusLuaObject bonus)
    {
        var isSpellSet = IsSpellSet(bonus);
        var element = bonus.LuaElementIndex;
        return new(
            NameOf(bonus),
            LocalizationUtility.GetGearSetEffectDescription(bonus.FileBase, bonus.LuaRarityIndex, elementIndex: isSpellSet ? element : -1),
            isSpellSet ? AssetAddressUtility.MasteryIcon(element) : AssetAddressUtility.GearSetIcon(bonus.GearSet), bonus.LuaRarityIndex,
            isSpellSet ? -1 : element);
    }

    /// <summary>A set gives more with more pieces, and each step is a line of its own.</summary>
    static string NameOf(GearSetBonusLuaObject bonus)
    {
        var name = LocalizationCodesUtility.GetGearSetName(bonus.GearSet);
        if (!IsSpellSet(bonus)) return $"{name.Localize()} {StepOf(bonus, GameVariables.Inst.GearSetEffectPieceRequirements)}";
        var element = bonus.LuaElementIndex == -1 ? "" : ((ElementType)bonus.LuaElementIndex).Localize().Localize();
        return name.Localize(StepOf(bonus, GameVariables.Inst.SpellSetEffectPieceRequirements), element);
    }

    static string StepOf(GearSetBonusLuaObject bonus, int[] pieces) => (1 + Array.IndexOf(pieces, bonus.SetEffectCount)).ToNumeral();

    // Spells.

    /// <summary>Enemies cast theirs in turn: the next one comes first.</summary>
    static IEnumerable<CharacterDisplayStatData> SpellsOf(PuzzleCharacter fighter)
    {
        var pools = fighter.SpellManaPools;
        var progress = fighter.CharacterProgress!;
        var listed = new int[(int)ManaSourceType.Count];
        for (var i = 0; i < pools.Length; i++)
        {
            var index = (i + (fighter.IsPlayer ? 0 : fighter.SpellsCast)) % pools.Length;
            var spell = progress.Spells![index];
            var source = (int)spell.SpellData!.ManaSource;
            var set = (progress.GearSetBonuses ?? []).FirstOrDefault(bonus => IsSpellSet(bonus) && bonus.LuaElementIndex == source);
            yield return Describe(
                spell, LocalizationUtility.SpellDescriptionInBattle(spell, fighter), pools[index],
                set == null ? "" : DescribeGain(set, spell.SpellData, listed[source]));
            if (source >= 0) listed[source]++;
        }
    }

    static string DescribeGain(GearSetBonusLuaObject set, SpellData spell, int spellsBefore)
    {
        GameVariables.Inst.GetSpellSetManaAndDamageBonuses(set.FileBase, spellsBefore, out var mana, out var damage);
        if (mana == 0) return NameOf(set);
        return (damage == 0 || !spell.DealsDamage ? "[SPELLSET_NAME_BONUS_MANA]" : "[SPELLSET_NAME_BONUS_DETAILS]")
            .Localize(NameOf(set), mana.Localize(), damage.Localize());
    }

    static CharacterSpellDisplayData Describe(
        SpellDataProgress spell, string description, ProgressMaxValue? mana = null, string spellSetText = "")
    {
        var data = spell.SpellData!;
        return new(data.Name.Localize(), description, data.IconAddress(), mana)
        {
            ManaSource = data.ManaSource, SpellSetText = spellSetText,
        };
    }
}
