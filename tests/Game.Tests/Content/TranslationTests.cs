using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using Ostrevan.Localizer;

namespace Ostrevan.Game.Tests.Content;

public sealed partial class TranslationTests
{
    static string Folder => Path.Combine(ContentFiles.Folder, "Texts");

    /// <summary>What has a name, and short texts that send players there.</summary>
    static readonly (string Name, string[] Texts)[] Mentions =
    [
        ("[CITADEL_FOLLOWER_NAME_DRAGON]", ["[COIN_CAPACITY_INCREASE]", "[FOOD_CAPACITY_INCREASE]", "[ORE_CAPACITY_INCREASE]"]),
        ("[CITADEL_FOLLOWER_NAME_GUARD]", ["[GUARD_CAPACITY_INCREASE]", "[GUARD_CAPACITY_SHELVES]"]),
        ("[SEASON_COURSE_01]", ["[SEASONGOLD_REQUIRED]"]),
        ("[SEASON_COURSE_02]", ["[SEASONPLATINUM_REQUIRED]"]),
        ("[SEASON_TAB_DINNER]", ["[NEWS_SEASON_BANK_FULL_FREE_DESCRIPTION]", "[SEASON_PASS_01_BONUS:_N]", "[SEASON_PASS_02_BONUS:_N]"]),
        ("[SEASON_TAB_GOALS]", ["[SEASON_GOAL_COMPLETE_TITLE]"]),
        ("[SEASON_TAB_WARDROBE]", ["[HOW_TO_SEASON_REWARDS_DESC]", "[SEASON_PASS_01_PASS_SHOP_OFFERS]",
            "[SEASON_PASS_02_PASS_SHOP_OFFERS]"]),
        ("[ATTRIBUTE_SPEED_NAME]", ["[SPEED_TOOLTIP]"]),
        ("[OPEN_TOURNEY_SHORT]", ["[OPENTOURNEY_NAME]"]),
        ("[RESTRICTED_TOURNEY_SHORT]", ["[RESTRICTEDTOURNEY_NAME]"]),
        ("[ELITE_TOURNEY_SHORT]", ["[ELITETOURNEY_NAME]"]),
    ];

    /// <summary>What players would take for one another, if both had one name.</summary>
    static readonly (string Name, string Other)[] Different =
    [
        ("[KINGDOM_ADMIN]", "[RESTRICTEDTOURNEY_NAME_HEADER]"), ("[KINGDOM_ADMIN]", "[LIVE_EVENT_RULES]"),
        ("[GUIDE_HEADER]", "[HOW_TO_HEADER]"), ("[SEASON_TAB_GOALS]", "[RELIC3_05_NAME]"),
    ];

    static IEnumerable<TextFile> English => Files.Find(Path.Combine(Folder, TextFile.English), "*.txt").Select(TextFile.Read);

    public static TheoryData<string> Languages =>
        [.. Directory.GetDirectories(Folder).Select(path => Path.GetFileName(path)!).Order(StringComparer.Ordinal)];

    /// <summary>What was changed in English, and nobody has told the translators.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void TranslatorsKnowWhatHasChanged(string language)
    {
        var stale = from english in English
            let own = Read(english, language)
            from pair in english.Entries.Zip(own.Follow(english).Entries)
            where !pair.Second.IsMissing && !own.Entries.Contains(pair.Second)
            select $"{own.Part} {pair.First.Key}";
        Assert.True(!stale.Any(), $"'dotnet run --project tools/Localizer -- update content/Texts' marks these:\n"
            + string.Join('\n', stale.Take(20)));
    }

    /// <summary>What the game puts into a text, and what it draws in it, is in every translation.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void TranslationsKeepWhatTheGameFillsIn(string language)
    {
        var wrong = from english in English
            from entry in Read(english, language).Entries
            where !entry.IsMissing && !MarksOf(entry.Own).SequenceEqual(MarksOf(entry.Was != "" ? entry.Was : entry.English))
            select $"{entry.Key}\n  {entry.English}\n  {entry.Own}";
        Assert.True(!wrong.Any(), string.Join('\n', wrong.Take(40)));
    }

    /// <summary>The price on a tag and the one in the text beside it look alike.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void LargeNumbersHaveTheirThousandsSetApart(string language)
    {
        var entries = English.SelectMany(english => Read(english, language).Entries);
        Assert.DoesNotContain(entries.Select(entry => Mark().Replace(entry.Own, "")), text => LongNumber().IsMatch(text));
    }

    /// <summary>Whoever wins a key knows whether it opens a chest or is worn, and takes no point of an attribute for one power.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void WhatHeroesCollectIsCalledLikeNothingElseThatPlayersOwn(string language)
    {
        var content = new AuthoredContent();
        var attributes = GameVariables.Read(ContentFiles.Read("GameData/GameVariables.json")).CharacterAttributes.AttributeUnitValues.Keys;
        var collected = content.Items.Rows.Select(item => CollectableUtility.GetCollectableName(item.FileBase))
            .Concat(content.Spells.Rows.Select(spell => LocalizationCodesUtility.SpellName(spell.Id)))
            .Concat(content.Minions.Rows.Select(minion => minion.Name))
            .Concat(content.Items.Rows.SelectMany(item => item.UniqueAbility ?? []).Select(NameTalent))
            .Concat(attributes.Select(LocalizationCodesUtility.GetAttributeName))
            .ToHashSet();
        var owned = ResourceCache.TypeHash.Keys.Select(type => LocalizationCodesUtility.GetResourceName(type))
            .Concat(content.Seasons.Rows.Select(season => LocalizationCodesUtility.SeasonCurrencyName(season.FileBase!)))
            .Concat(attributes.Select(attribute => LocalizationCodesUtility.GetCharacterStatName(attribute)))
            .Concat(collected).ToHashSet();
        var shared = English.SelectMany(english => Read(english, language).Entries)
            .Where(entry => !entry.IsMissing && owned.Contains(entry.Key))
            .GroupBy(entry => entry.Own, StringComparer.OrdinalIgnoreCase)
            .Where(named => named.Count() > 1 && named.Any(entry => collected.Contains(entry.Key)))
            .Select(named => $"{named.Key}: {string.Join(", ", named.Select(entry => entry.Key))}");
        Assert.Empty(shared);
    }

    /// <summary>Whoever reads of something looks for the name that stands over it.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void TextsCallThingsAsTheyAreCalledThere(string language)
    {
        var texts = TextsOf(language);
        var wrong = from mention in Mentions
            from text in mention.Texts
            where !texts[text].Contains(texts[mention.Name], StringComparison.OrdinalIgnoreCase)
            select $"{text} does not say \"{texts[mention.Name]}\": {texts[text]}";
        Assert.Empty(wrong);
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void WhatIsDifferentHasDifferentNames(string language)
    {
        var texts = TextsOf(language);
        Assert.DoesNotContain(Different, pair => texts[pair.Name].Equals(texts[pair.Other], StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>The new day begins everywhere at once: in Los Angeles in the afternoon, in São Paulo in the evening.</summary>
    [Fact]
    public void WhatComesWithTheNewDayIsNotPromisedForAMorning()
    {
        var told = English.Where(text => !text.Part.StartsWith("Conv_", StringComparison.Ordinal)).SelectMany(text => text.Entries);
        Assert.DoesNotContain(told, entry => TimeOfDay().IsMatch(entry.English));
    }

    /// <summary>A clock beside it tells how long the offer is still there.</summary>
    [Fact]
    public void TheHeadlineOfAnOfferCountsNoDays()
    {
        var headlines = English.SelectMany(text => text.Entries).Where(entry =>
            entry.Key.StartsWith("[FLASH_OFFER_", StringComparison.Ordinal) && entry.Key.EndsWith("_SUBTITLE]", StringComparison.Ordinal));
        Assert.NotEmpty(headlines);
        Assert.DoesNotContain(headlines, entry => entry.English.Contains("day", StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Whoever writes a letter signs with their own name.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void NoLetterBearsTheNameOfSomebodyElse(string language)
    {
        var texts = TextsOf(language);
        var senders = texts.Where(text => text.Key.StartsWith("[MAIL_SENDER_", StringComparison.Ordinal)).ToArray();
        var wrong = from character in new AuthoredContent().Characters.Rows
            from sender in senders
            where texts.TryGetValue($"[CHARACTER_{character.Id:000000}]", out var name)
                && sender.Key != $"[MAIL_SENDER_{character.FileBase}]" && sender.Value.Contains(name, StringComparison.OrdinalIgnoreCase)
            select $"{sender.Key} is called like {character.FileBase}: {sender.Value}";
        Assert.Empty(wrong);
    }

    /// <summary>The folder alone makes no language that anybody can choose: docs/translating.md tells the rest.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void ALanguageHasAllThatBelongsToIt(string language)
    {
        var index = Array.IndexOf(LocalizationCodesUtility.LocalizationCodeShort, language);
        Assert.True(index >= 0 && LocalizationCodesUtility.LanguagesAvailable[index], "LocalizationCodesUtility does not offer it.");
        var variables = new GameVariables();
        Assert.True(variables.Localization.LocalizationNames.ContainsKey(LocalizationCodesUtility.LocalizationCode[index]),
            "LocalizationVariables has no name for it.");
        Assert.True(variables.GetChatRoomByLanguage(index) != null, "GameVariables has no channel for its chat.");
        foreach (var file in new[] { $"Localization/Tarnwyrd_Core_{language}.json", $"Server/Chatter/{language}.json" })
            Assert.True(File.Exists(Path.Combine(ContentFiles.Folder, file)), $"There is no {file}.");
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void WhoAsksInTheChatLearnsWhatANewKingdomTakes(string language)
    {
        var rules = GameVariables.Read(ContentFiles.Read("GameData/GameVariables.json"));
        int[] wanted = [(int)rules.CreateKingdomCost["Coin"], rules.KingdomMinNameLength, rules.KingdomMaxNameLength];
        var texts = JObject.Parse(ContentFiles.Read($"Server/Chatter/{language}.json")).SelectTokens("$.Talks..Text");
        Assert.Contains(texts, text => NumbersOf($"{text}").SequenceEqual(wanted));
    }

    static string NameTalent(WeightedData<string> talent) => $"[{talent.Data!.ToUpperInvariant()}_NAME]";

    /// <summary>As players read them: English where nobody has translated them yet.</summary>
    static Dictionary<string, string> TextsOf(string language) => English.SelectMany(english => Read(english, language).Entries)
        .ToDictionary(entry => entry.Key, entry => entry.IsMissing ? entry.English : entry.Own);

    static TextFile Read(TextFile english, string language)
    {
        var path = Path.Combine(Folder, language, TextFile.NameOf(english.Part, language));
        return File.Exists(path) ? TextFile.Read(path) : new TextFile(english.Part, language, []);
    }

    /// <summary>A number may be said twice, and its word may follow it in one language alone.</summary>
    static IEnumerable<string> MarksOf(string text) =>
        Mark().Matches(text).Select(mark => mark.Value).Distinct().Order(StringComparer.Ordinal);

    static IEnumerable<int> NumbersOf(string text) =>
        Number().Matches(text).Select(number => int.Parse(string.Concat(number.Value.Where(char.IsAsciiDigit))));

    [GeneratedRegex(@"\d+(\D\d{3})*")]
    private static partial Regex Number();

    [GeneratedRegex(@"%\d+|%[A-Z][A-Za-z_0-9]*%?|<[^>]+>")]
    private static partial Regex Mark();

    [GeneratedRegex(@"\d{4}")]
    private static partial Regex LongNumber();

    [GeneratedRegex("(every|each|next) morning|overnight|good night|tomorrow|use it today", RegexOptions.IgnoreCase)]
    private static partial Regex TimeOfDay();
}
