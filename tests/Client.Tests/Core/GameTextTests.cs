using System.Globalization;
using System.Text.RegularExpressions;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client.Tests.Core;

/// <summary>Reads what the player reads of every record of the game.</summary>
public sealed partial class GameTextTests(ServerContentFixture fixture) : IDisposable
{
    static readonly int[] rarities = [.. Enumerable.Range(0, (int)RarityType.Count)];

    readonly TextBench bench = new TextBench().Load();
    readonly List<string> faults = [];

    public void Dispose() => bench.Dispose();

    [Fact]
    public void SpellsAndMinions()
    {
        var caster = new CharacterStats();
        foreach (var spell in All<SpellData>())
        {
            Check(spell.Name);
            CheckText(LocalizationUtility.SpellDescription(
                spell.Id, rarityIndex: 0, level: 10, caster, isOfEnemy: true), $"enemy's spell {spell.Id}");
            if (LocalizationManager.Inst!.EntryExists(EnemySpellDescription(spell.Id)))
                CheckNumbers(EnemySpellDescription(spell.Id), spell.LuaFileBaseAddress!, rarity: 0, isOfEnemy: true);
            foreach (var rarity in rarities)
            {
                var text = LocalizationUtility.SpellDescription(spell.Id, rarity, level: 10, caster);
                CheckText(text, $"spell {spell.Id} of rarity {rarity}");
                CheckNumbers(SpellDescription(spell.Id, rarity, LocalizationManager.Inst!.EntryExists),
                    spell.LuaFileBaseAddress!, rarity, about: spell.HelpTextCode);
            }
        }
        foreach (var minion in All<MinionData>())
        {
            Check(minion.Name);
            foreach (var rarity in rarities)
                CheckText(LocalizationUtility.MinionDescription(minion.Id, rarity), $"minion {minion.Id} of rarity {rarity}");
        }
        Report();
    }

    [Fact]
    public void ItemsAndSets()
    {
        foreach (var item in All<ItemData>())
        {
            Check(item.Name());
            Check(item.Description());
            foreach (var rarity in rarities)
            {
                foreach (var ability in item.UniqueAbility ?? [])
                {
                    CheckText(LocalizationUtility.GetItemAbilityOrFlavour(ability.Data, rarity, element: 2, prefixAbilityName: true),
                        $"{ability.Data} of rarity {rarity}");
                    CheckNumbers($"[{ability.Data.ToUpperInvariant()}_DESC_{rarity:00}]",
                        AssetAddressConstants.ItemAbilityAddress(ability.Data),
                        new ItemDataProgress { CurrentRarity = rarity }.LuaRarityIndex);
                }
                if (string.IsNullOrEmpty(item.GearSet)) continue;
                foreach (var pieces in GameVariables.Inst.GearSetEffectPieceRequirements)
                {
                    CheckText(LocalizationUtility.GetGearSetEffectDescription(item.GearSet + pieces, rarity),
                        $"{item.GearSet}{pieces} of rarity {rarity}");
                    CheckNumbers(GetGearSetEffectDescription(item.GearSet + pieces, rarity),
                        AssetAddressConstants.GearSetAbilityAddress(item.GearSet + pieces), rarity);
                }
            }
        }
        foreach (var pieces in GameVariables.Inst.SpellSetEffectPieceRequirements)
        {
            var set = $"{GameVariables.Inst.SpellSetEffectName}{pieces}";
            CheckNumbers(GetGearSetEffectDescription(set, rarity: 0), AssetAddressConstants.GearSetAbilityAddress(set), rarity: 0);
            for (var element = 0; element < (int)ElementType.Count; element++)
                CheckText(LocalizationUtility.GetGearSetEffectDescription(set, rarityIndex: 0, elementIndex: element),
                    $"{pieces} spells of element {element}");
        }
        Report();
    }

    [Fact]
    public void Attributes()
    {
        foreach (var attribute in GameVariables.Inst.CharacterAttributes.AttributeUnitValues.Keys)
        {
            Check(GetAttributeName(attribute));
            Check(GetCharacterStatDescription(attribute));
            CheckText($"[STAT_EQUIPPED_N_{attribute.ToUpperInvariant()}]".Localize("1"), $"{attribute} of a piece");
        }
        Report();
    }

    [Fact]
    public void StatusEffects()
    {
        foreach (var address in fixture.Content.List("Lua/StatusEffects"))
        {
            var effect = Path.GetFileNameWithoutExtension(address);
            Check(LocalizationUtility.GetStatusEffectName(effect));
            CheckText(LocalizationUtility.GetStatusEffectDescription(effect).Localize("7"), effect);
            CheckNumbers(LocalizationUtility.GetStatusEffectDescription(effect), address["Lua/".Length..], rarity: 0);
        }
        Report();
    }

    /// <summary>Whoever sees what an enemy is up to reads at once what helps, and then that it has helped.</summary>
    [Fact]
    public void SignsOfEnemies()
    {
        foreach (var (sign, script) in Signs)
        {
            Check($"[{sign}!_HEADER]");
            if (!script.Contains(").board(", StringComparison.Ordinal)) Check($"[ANSWERED_{sign}]");
        }
        Report();
    }

    /// <summary>The card beside an enemy's spells and the text behind the sign's icon tell of one blow.</summary>
    [Theory]
    [InlineData(LanguageType.English, "7% damage")]
    [InlineData(LanguageType.French, "7 % de dégâts")]
    [InlineData(LanguageType.Italian, "7% di danni")]
    [InlineData(LanguageType.German, "7 % Schaden")]
    [InlineData(LanguageType.Spanish, "un 7 % de daño")]
    [InlineData(LanguageType.PortugueseBrazilian, "7% de dano")]
    [InlineData(LanguageType.Russian, "7% урона")]
    [InlineData(LanguageType.Japanese, "7%ダメージ")]
    [InlineData(LanguageType.Korean, "피해 7%")]
    [InlineData(LanguageType.ChineseTraditional, "7% 傷害")]
    public void ASignAndItsCardSpeakOfTheSameDamage(LanguageType language, string damage)
    {
        bench.Load(language);
        foreach (var (sign, _) in Signs)
        {
            var ownCard = $"[{sign}!_STAKE]";
            var card = LocalizationManager.Inst!.EntryExists(ownCard) ? ownCard : "[THREAT_STAKE]";
            foreach (var key in new[] { card, LocalizationUtility.GetStatusEffectDescription(sign) })
                if (!key.Localize("7").Contains(damage, StringComparison.Ordinal)) faults.Add($"{key}: {key.Localize("7")}");
        }
        Report();
    }

    [Fact]
    public void Tasks()
    {
        foreach (var task in TaskDataManager.Inst!.TaskTrackData!.Values.SelectMany(track => track).Select(entry => entry.Data))
        {
            CheckText(task.Description(), $"task {task.Id}");
            if (task.Amount > 1 && !task.Description().Contains(task.Amount.Localize()))
                faults.Add($"task {task.Id} does not tell its amount of {task.Amount}");
        }
        Report();
    }

    [Fact]
    public void CharactersAndBattles()
    {
        foreach (var character in All<CharacterData>())
        {
            Check(character.Name());
            Check(character.Description());
            if (string.IsNullOrEmpty(character.MonsterAbilityFileBase)) continue;
            Check(character.MonsterAbilityName);
            Check(character.MonsterAbilityDescription);
            CheckNumbers(character.MonsterAbilityDescription,
                AssetAddressConstants.MonsterAbilityAddress(character.MonsterAbilityFileBase), rarity: 0);
        }
        foreach (var battle in All<BattleData>()) Check(GetEnvironmentName(battle.EnvironmentId));
        Report();
    }

    [Fact]
    public void Gems()
    {
        foreach (var type in Enumerable.Range(0, (int)GemColor.BaseGemTypeCount).Concat([100, 101, 102]))
        {
            Check(GetGemName(type));
            Check(GetGemName(type, isPlural: true));
            Check(GetGemDescription(type));
            CheckText(LocalizationUtility.GetLocalizedPuzzleGemHelp(type % 100, type, gemLevel: 0, out _), $"gem {type}");
            if (type >= 100) continue;
            Check(GetGemName(type, isBigGem: true));
            Check(GetGemDescription(type, bigGem: true));
            CheckText(LocalizationUtility.GetLocalizedPuzzleGemHelp(type, type, gemLevel: 5, out _), $"big gem {type}");
        }
        Report();
    }

    /// <summary>As keys name them, with their scripts.</summary>
    IEnumerable<(string Sign, string Script)> Signs =>
        from address in fixture.Content.List("Lua/StatusEffects")
        let script = fixture.Content.Read(address["Lua/".Length..])
        where script.Contains("Shared/Signs.lua", StringComparison.Ordinal)
        select (Path.GetFileNameWithoutExtension(address).ToUpperInvariant(), script);

    void Report() => Assert.True(faults.Count == 0, string.Join("\n", faults));

    static T[] All<T>() where T : class, IGameData => DataManager<T>.Inst!.AllData!;

    void Check(string key) => CheckText(key.Localize(), key);

    void CheckText(string text, string record)
    {
        if (string.IsNullOrWhiteSpace(text)) faults.Add($"{record} is empty");
        if (Leftover().Match(text) is { Success: true } left) faults.Add($"{record} shows {left.Value}: {text}");
    }

    /// <summary>A number that stands in a text must come from the script that it tells of.</summary>
    /// <param name="about">Tells of the gem that comes of it, and is right by itself.</param>
    /// <param name="isOfEnemy">Then what only the player's hero leaves on a foe doesn't count.</param>
    void CheckNumbers(string key, string script, int rarity, string? about = null, bool isOfEnemy = false)
    {
        var scripts = string.Concat(FindRelated(script).Select(fixture.Content.Read).Append(about.Localize()));
        var given = NumbersOf(isOfEnemy ? LeftByHero().Replace(scripts, "") : scripts, rarity);
        // What comes with the first enemy has a limit, whoever gives it.
        if (fixture.Content.Read(script).Contains("OnEnemyEntered", StringComparison.Ordinal))
            given.Add(GameVariables.Inst.CharacterStats.StartManaCap);
        foreach (Match number in Number().Matches(key.Localize()))
            if (!given.Contains(Math.Round(Parse(number.Value), 3))) faults.Add($"{key} tells of {number.Value}: {key.Localize()}");
    }

    /// <summary>The script, the effects that it causes, and who causes it if it is an effect itself. What enemies announce has its
    /// strength from a table.</summary>
    IEnumerable<string> FindRelated(string script)
    {
        string[] shared = ["Shared/Signs.lua", "Shared/Threats.lua"];
        string[] effects = ScriptsIn("StatusEffects"), enemies = [.. ScriptsIn("AI"), .. ScriptsIn("Monster Abilities")];
        var causes = effects.Contains(script) ? enemies.Where(enemy => Names(enemy, script)) : [];
        var isSign = fixture.Content.Read(script).Contains(shared[0], StringComparison.Ordinal);
        return effects.Where(effect => Names(script, effect)).Concat(causes).Concat(isSign ? shared : []).Append(script).Distinct();

        string[] ScriptsIn(string folder) => [.. fixture.Content.List("Lua/" + folder).Select(address => address["Lua/".Length..])];

        bool Names(string other, string effect) =>
            fixture.Content.Read(other).Contains($"\"{Path.GetFileNameWithoutExtension(effect)}\"", StringComparison.Ordinal);
    }

    /// <summary>As they are, rounded down, as a percentage, and as what a factor adds or takes; with what each rarity adds.</summary>
    static HashSet<double> NumbersOf(string script, int rarity)
    {
        var numbers = Number().Matches(script).Select(match => Parse(match.Value))
            .Concat(Growth().Matches(script).Select(match =>
                Parse(match.Groups["base"].Value) + (match.Groups["step"].Success ? Parse(match.Groups["step"].Value) : 1) * rarity));
        return [.. numbers.SelectMany(number => new[] { number, Math.Floor(number), number * 100, Math.Abs(number - 1) * 100 })
            .Select(number => Math.Round(number, 3))];
    }

    static double Parse(string number) => double.Parse(number, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"(?<![\w%.])\d+(?:\.\d+)?")]
    private static partial Regex Number();

    [GeneratedRegex(@"(?<base>\d+(?:\.\d+)?) \+ (?:(?<step>\d+(?:\.\d+)?) \* )?rarity")]
    private static partial Regex Growth();

    [GeneratedRegex(@"spell:leave\(.*")]
    private static partial Regex LeftByHero();

    /// <summary>Keys, marks for numbers, and tags that nobody has replaced.</summary>
    [GeneratedRegex(@"\[[A-Z][A-Z0-9_:+]*\]|%\d|%\w+%|<[A-Z_]{2,}>|\{\d")]
    private static partial Regex Leftover();
}
