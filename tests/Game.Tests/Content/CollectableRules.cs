using System.Text.RegularExpressions;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Game.Tests.Content;

/// <summary>Heroes, enemies, and what heroes collect.</summary>
static class CollectableRules
{
    public static void Check(AuthoredContent content)
    {
        foreach (var (row, check) in content.Each(content.Characters))
        {
            Check(row, check, content.Known);
            var spells = (row.Progress_SpellIds?.Count ?? 0) + (row.Progress_UltimateSpellIds?.Count ?? 0);
            check.That(spells <= content.Variables.MaxEquippedSpells, "nobody can have so many spells");
        }
        foreach (var (row, check) in content.Each(content.Items)) Check(row, check, content);
        foreach (var (row, check) in content.Each(content.Spells))
        {
            Check(row, check, content.Known);
            for (var rarity = 0; rarity < (int)RarityType.Count; rarity++)
            {
                CheckLength(SpellDescription(row.Id, rarity, content.Known.Texts.Contains), check, content);
                CheckOwn(SpellDescription(row.Id, rarity), SpellDescription(row.Id), check, content);
            }
            CheckLength(EnemySpellDescription(row.Id), check, content);
        }
        foreach (var effect in content.Known.StatusEffects.Values)
        {
            var check = new RecordCheck(content.Faults, "Lua/StatusEffects", effect);
            check.One(GetStatusEffectName(effect), content.Known.Texts);
            check.One(GetStatusEffectDescription(effect), content.Known.Texts);
            CheckLength(GetStatusEffectDescription(effect), check, content);
        }
        foreach (var (row, check) in content.Each(content.Minions))
        {
            Check(row, check, content.Known);
            for (var rarity = 0; rarity < (int)RarityType.Count; rarity++)
                CheckOwn(MinionDescription(row.Id, rarity), MinionDescription(row.Id), check, content);
        }
        foreach (var (row, check) in content.Each(content.ItemAttributes))
            foreach (var entry in row.ItemAbilityTable!)
                check.That(CanBeWorn(entry.Data, content.Variables), $"no item can have the attribute {entry.Data}");
        CheckCrafting(content);
        CheckAttributes(content);
        CheckSpeed(content);
        CheckRelics(content);
    }

    /// <summary>Each relic helps with one step only, and whoever buys one is told with which.</summary>
    static void CheckRelics(AuthoredContent content)
    {
        foreach (var (rarity, costs) in content.Variables.EvolveCostPerRarity)
            foreach (var relic in costs.Keys.Where(cost => cost.StartsWith(GameVariables.DYNAMIC_RELIC, StringComparison.Ordinal)))
            {
                var recipes = content.Recipes.Rows
                    .Where(recipe => recipe.Changes is [ChangeIntRemove, ChangeIntAdd goods] && goods.ResourceType == relic)
                    .Select(recipe => recipe.Name).ToHashSet();
                var sold = content.ShopProducts.Rows.Where(product => recipes.Contains(product.ProductRecipe));
                foreach (var text in sold.Select(product => product.DescriptionTag!).Prepend(GetResourceDescription(relic)))
                    new RecordCheck(content.Faults, "Texts", text).That(
                        content.Texts[text].Contains($"{rarity}", StringComparison.OrdinalIgnoreCase),
                        $"it does not tell that it makes things {rarity}");
            }
    }

    /// <summary>At no level does a rarer piece give less, though all of them have the same points as long as they are young.</summary>
    static void CheckAttributes(AuthoredContent content)
    {
        var variables = content.Variables;
        foreach (var attribute in variables.CharacterAttributes.AttributeUnitValues.Keys)
            for (var level = 1; level <= variables.MaxCollectableLevel; level++)
                for (var rarity = RarityType.Uncommon; rarity < RarityType.Mythic; rarity++)
                    new RecordCheck(content.Faults, content.ItemAttributes.File, attribute).That(
                        FindWorth(attribute, level, rarity, variables) <= FindWorth(attribute, level, rarity + 1, variables),
                        $"at level {level} a piece that is rarer than {rarity} gives less");
    }

    static float FindWorth(string attribute, int level, RarityType rarity, GameVariables variables)
    {
        var attributes = variables.CharacterAttributes;
        var points = Math.Min(attributes.GetAttributeValueForLevel(level), new ItemData().AttributeValuePerRarity![(int)rarity]);
        return attributes.ToEffectValue(attribute, points, (int)rarity);
    }

    /// <summary>The help names each step that gear leads to, and no other; the first is there from level 20 on.</summary>
    static void CheckSpeed(AuthoredContent content)
    {
        const string speed = nameof(CharacterStats.Speed);
        var variables = content.Variables;
        var check = new RecordCheck(content.Faults, content.ItemAttributes.File, speed);
        var tables = content.ItemAttributes.Rows.Where(table => table.GetEntry(speed) != null).Select(table => table.Id).ToHashSet();
        var kinds = content.Items.Rows.Where(item => item.SecondaryAbilities!.Any(tables.Contains)).Select(item => item.Type).ToHashSet();
        var pieces = Enumerable.Range(0, (int)EquipSlotType.Count).Count(slot => kinds.Contains(((EquipSlotType)slot).AsGearType()));
        var block = content.Characters.Rows[0].StatBlockId;
        var own = content.StatBlocks.Rows.First(row => row.Id == block).Stats[speed];

        float FindFastest(int level, RarityType rarity) => own[level - 1] + pieces * FindWorth(speed, level, rarity, variables);

        var steps = variables.SpeedRequiredPerAP.Where(step => step > own[0]).ToArray();
        check.That(FindFastest(20, RarityType.Rare) >= steps[0], "nobody of level 20 has one more move a turn");
        var reached = steps.TakeWhile(step => step <= FindFastest(variables.MaxHeroLevel, RarityType.Mythic));
        foreach (var key in new[] { "[SPEED_TOOLTIP]", "[STAT_SPEED_DESCRIPTION]" })
            check.That(
                Regex.Matches(content.Texts[key], @"\d+").Select(step => step.Value).SequenceEqual(reached.Select(step => $"{step}")),
                $"{key} has to name {string.Join(", ", reached)}");
    }

    /// <summary>A fight leaves little time to read.</summary>
    static void CheckLength(string key, RecordCheck check, AuthoredContent content) =>
        check.That(content.Texts.GetValueOrDefault(key, "").Length <= 110, $"{key} has more than 110 characters");

    /// <summary>Each copy would have to be translated, and corrected, like the text itself.</summary>
    static void CheckOwn(string own, string common, RecordCheck check, AuthoredContent content) =>
        check.That(!content.Texts.TryGetValue(own, out var text) || text != content.Texts.GetValueOrDefault(common),
            $"{own} says the same as {common}");

    /// <summary>Asks the rule that counts what a hero wears.</summary>
    static bool CanBeWorn(string attribute, GameVariables variables)
    {
        try
        {
            new CharacterStats().AddAttributes(
                new CharacterAttributes { [attribute] = 1 }, (int)RarityType.Uncommon, ElementType.Ice,
                variables.CharacterAttributes);
            return true;
        }
        catch (KeyNotFoundException)
        {
            return false;
        }
    }

    /// <summary>Crafters make what belongs to a gear set; who asks for a piece of a set must mean one item.</summary>
    static void CheckCrafting(AuthoredContent content)
    {
        var check = new RecordCheck(content.Faults, content.Items.File, "crafted gear");
        var crafted = content.Items.Rows
            .Where(item => item.Craftable && Constants.GearSets.BaseSets.Contains(item.GearSet)).ToArray();
        foreach (var type in Constants.AllGearTypes)
            check.That(crafted.Any(item => item.Type == type), $"no {type} belongs to a gear set that is crafted");
        foreach (var alike in crafted.GroupBy(item => (item.GearSet, item.Type)).Where(items => items.Count() > 1))
            check.That(false, $"the set {alike.Key.GearSet} has more than one {alike.Key.Type}");
        foreach (var (recipe, result) in content.Variables.CraftingResultForRecipe)
            if (result is ChangeItemObjectAddWithChoice { CanChooseGearSetOption: true } offer)
                check.That(
                    crafted.Where(item => offer.PossibleGearTypes!.Contains(item.Type)).DistinctBy(item => item.GearSet).Count() > 1,
                    $"{recipe} lets players choose a set, and there is no choice");
    }

    static void Check(CharacterData character, RecordCheck check, References known)
    {
        check.One(character.Name(), known.Texts);
        check.One(character.Description(), known.Texts);
        check.One(character.StatBlockId, known.StatBlocks);
        check.One(character.EnvironmentId, known.Environments);
        check.One(FigureOf(character.FileBase!), known.Figures, nameof(character.FileBase));
        check.All(character.Progress_SpellIds?.Values, known.Spells);
        check.All(character.Progress_UltimateSpellIds?.Values, known.Spells);
        check.All(character.TypeTags?.Select(EnemyTag), known.Texts, nameof(character.TypeTags));
        if (CharacterData.IsInPlayerCharacterIdRange(character.Id))
        {
            check.One(character.DefaultWeaponId, known.Items);
            check.One(GetProfessionName(character.Profession), known.Texts);
            return;
        }
        check.One(AssetAddressConstants.AIScriptAddress(character.AIScriptFileBase!), known.Scripts);
        if (string.IsNullOrEmpty(character.MonsterAbilityFileBase)) return;
        check.One(AssetAddressConstants.MonsterAbilityAddress(character.MonsterAbilityFileBase), known.Scripts);
        check.One(character.MonsterAbilityName, known.Texts);
        check.One(character.MonsterAbilityDescription, known.Texts);
        check.One(
            $"SA_PassiveAbilities[{character.MonsterAbilityIconFileBase}]",
            known.Sprites, "MonsterAbilityIconFileBase");
    }

    /// <summary>Heroes of one profession share theirs.</summary>
    static string FigureOf(string character) =>
        character.Split('_') is [var profession, "Male" or "Female"] ? profession : character.Replace("_", "");

    static void Check(WeaponData item, RecordCheck check, AuthoredContent content)
    {
        var known = content.Known;
        check.One(GetItemName(item.FileBase!), known.Texts);
        check.One($"[{item.FileBase!.ToUpperInvariant()}_FLAVOR]", known.Texts);
        check.One(item.StatBlockId, known.StatBlocks);
        check.All(item.SecondaryAbilities, known.ItemAttributes);
        CheckLevels(item, check, content);
        foreach (var ability in item.UniqueAbility ?? [])
        {
            check.One(AssetAddressConstants.ItemAbilityAddress(ability.Data), known.Scripts, "UniqueAbility");
            check.One(GetItemName(ability.Data), known.Texts, "UniqueAbility");
            for (var rarity = 0; rarity < (int)RarityType.Count; rarity++)
                check.One(
                    AuthoredContent.Text($"[{ability.Data.ToUpperInvariant()}_DESC_{rarity:00}]"),
                    known.Texts, "UniqueAbility");
            check.One(
                $"SA_PassiveAbilities[{item.UniqueAbilityIconFileBase}]", known.Sprites, "UniqueAbilityIconFileBase");
        }
        if (string.IsNullOrEmpty(item.GearSet)) return;
        check.One(GetGearSetName(item.GearSet), known.Texts);
        check.One(GetGearSetName(item.GearSet, header: true), known.Texts);
        foreach (var pieces in content.Variables.GearSetEffectPieceRequirements)
        {
            var effect = AuthoredContent.Text($"{item.GearSet}{pieces}");
            check.One(AssetAddressConstants.GearSetAbilityAddress(effect), known.Scripts, "GearSet");
            for (var rarity = 0; rarity < (int)RarityType.Count; rarity++)
                check.One(GetGearSetEffectDescription(effect, rarity), known.Texts);
        }
    }

    /// <summary>Whoever pays for a level gets something for it, also as long as the piece is too common for an element.</summary>
    static void CheckLevels(ItemData item, RecordCheck check, AuthoredContent content)
    {
        if (Array.Find(content.StatBlocks.Rows, block => block.Id == item.StatBlockId) is not { } stats) return;
        var variables = content.Variables;
        var lastWithoutElement = variables.CollectableMaxLevelPerRarity[(int)variables.ItemElementUnlockRarity - 1];
        for (var level = 2; level <= variables.MaxCollectableLevel; level++)
            check.That(
                stats.Stats.Any(stat => (level > lastWithoutElement || stat.Key != "PrimaryMasteries")
                    && stat.Value[level - 1] > stat.Value[level - 2]),
                $"level {level} gives no more than the one before");
    }

    static void Check(SpellData spell, RecordCheck check, References known)
    {
        check.One(spell.LuaFileBaseAddress, known.Scripts);
        check.Optional(spell.StatBlockId, known.StatBlocks);
        check.One(spell.Name, known.Texts);
        for (var rarity = 0; rarity < (int)RarityType.Count; rarity++)
            check.One(SpellDescription(spell.Id, rarity, known.Texts.Contains), known.Texts, "description");
        check.Optional(spell.HelpTextCode, known.Texts);
        check.One($"SA_Spells[icon_{spell.Id}]", known.Sprites, "icon");
        check.That(spell.ManaCost is { Length: > 0 }, "a spell needs a ManaCost");
    }

    static void Check(MinionData minion, RecordCheck check, References known)
    {
        check.One(minion.SpellId, known.Spells);
        check.One(minion.Name, known.Texts);
        for (var rarity = 0; rarity < (int)RarityType.Count; rarity++)
            check.One(MinionDescription(minion.Id, rarity, known.Texts.Contains), known.Texts, "description");
    }
}
