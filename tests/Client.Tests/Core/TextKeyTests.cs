using System.Text.RegularExpressions;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client.Tests.Core;

/// <summary>No player ever reads a key: whatever the game asks for has been written.</summary>
public sealed partial class TextKeyTests : IDisposable
{
    readonly TextBench bench = new TextBench().Load();
    readonly Member newcomer = new(validateResources: false);

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(typeof(Member))]
    [InlineData(typeof(VyrnMenu))]
    [InlineData(typeof(Ostrevan.Server.ServerContent))]
    public void EveryKeyInTheCodeIsWritten(Type someoneInTheLibrary) =>
    AssertWritten(CodeLiterals.Of(someoneInTheLibrary.Assembly).Where(text => Key().IsMatch(text)));

    [Fact]
    public void EveryKindHasItsName() => AssertWritten(((IEnumerable<string>)
    [
        .. Stats().SelectMany(stat => new[] { StatLabel.Plain, StatLabel.Value }, CharacterStatExtensions.BuildStatDisplayName),
        .. Each<LiveEventType>().SelectMany(type => new[] { $"[EVENT_{type}]", $"[EVENT_{type}_HEADER]", $"[LIVEEVENT_{type}_HELP]" }),
        .. Each<ShopMajorCategory>()
            .SelectMany(category => new[] { $"[SHOP_CATEGORY_MAJOR_{category}_HEADER]", $"[SHOP_CATEGORY_MAJOR_{category}_DESC]" }),
        .. Each<ShopMinorCategory>()
            .SelectMany(category => new[] { $"[SHOP_CATEGORY_MINOR_{category}_HEADER]", $"[SHOP_CATEGORY_MINOR_{category}_DESC]" }),
        .. Each<BattlesMenu.BattleModes>().SelectMany(mode => new[] { $"[{mode}]", $"[{mode}_SUBTITLE]", $"[{mode}_HEADER]" }),
        .. Each<PvPTourneyData.TourneyType>().SelectMany(type => new[] { TourneyName(type), TourneyHelp(type), $"[{type}_TOURNEY_SHORT]" }),
        .. Each<Kingdom.KingdomRankType>()
            .SelectMany(rank => new[] { GetKingdomRankName((int)rank, "male"), GetKingdomRankName((int)rank, "female") }),
        .. Enumerable.Range(0, GameVariables.Inst.PvP.LeagueCount).Select(VersusLeague),
        .. Each<SettingsMenu.TabType>().Select(tab => $"[SETTINGS_{tab}_HEADER]"),
        .. Each<HelpCenterMenu.TabType>().Select(tab => $"[{tab}_HEADER]"),
        .. Each<GameplayType>().SelectMany(type => new[] { $"[GAMEPLAY_TYPE_{type}]", $"[PREFERRED_GAMEPLAY_HELP_{type}]" }),
        .. ResourceCache.Notification.Types.Where(type => type.Contains('_')).Select(type => type[(type.IndexOf('_') + 1)..]).Append("")
            .SelectMany(topic => new[] { $"[NOTIFICATION_{topic}_NAME]", $"[NOTIFICATION_{topic}_DESC]" }),
        .. new[] { "TourneyScore", "TourneyScoreRecorded", "DamageDealt" }.Concat(LiveEventRules.Types.Select(ResourceCache.EventScore))
            .SelectMany(score => new[] { GetResourceName(score), GetResourceName(score, plural: true), GetResourceDescription(score) }),
        .. new[] { "VaultCapacityGearType", "VaultCapacitySpell", "VaultCapacityMinion" }
            .SelectMany(shelf => new[] { GetResourceName(shelf), GetResourceDescription(shelf) }),
            .. Each<ResourceCapType>().Select(newcomer.GetResourceCapIcreaseHelp).OfType<string>(),
        .. Enumerable.Range(1, 7)
            .Select(full =>
                $"[ERROR_{((full & 1) > 0 ? "GEAR_" : "")}{((full & 2) > 0 ? "SPELL_" : "")}"
                + $"{((full & 4) > 0 ? "MINION_" : "")}VAULT_OVERFLOW]"),
        .. GameVariables.Inst.HelpCenterLinkGroups.Concat(GameVariables.Inst.SettingsMenuSupportLinkGroups)
            .SelectMany(group => group.Value.Select(link => $"[{link.LinkBase}]").Append(group.Key)),
    ]).Select(key => key.ToUpperInvariant()));

    [Fact]
    public void EveryPieceOfNewsIsWritten()
    {
        List<NewsData>? news = null;
        foreach (var season in DataManager<SeasonData>.Inst!.AllData!) SeasonDataManager.ConvertSeasonDataToNewsData(season, ref news);
        foreach (var holiday in DataManager<HolidayEventData>.Inst!.AllData!)
            news!.AddRange([HolidayEventDataManager.ConvertHolidayEventToNewsData(holiday)!,
                HolidayEventDataManager.ConvertUpcomingHolidayEventToNewsData(holiday)!]);
        foreach (var archive in (EventIdData[])[new() { FreeAccess = true }, new() { AncientCoinMultiplier = 2 }])
            news!.AddRange([EventIdDataManager.ConvertArchiveEventToNewsData(archive)!,
                EventIdDataManager.ConvertUpcomingArchiveEventToNewsData(archive)!]);
        AssertWritten(
            news!.SelectMany(item => new[] { item.Heading, item.Description, item.TimerText, item.ButtonText, item.SecondaryDescription })
                .OfType<string>().Where(text => text != ""));
    }

    void AssertWritten(IEnumerable<string> keys)
    {
        string[] missing = [.. keys.Distinct().Where(key => !bench.Texts.EntryExists(key)).Order(StringComparer.Ordinal)];
        Assert.True(missing.Length == 0, string.Join('\n', missing));
    }

    static IEnumerable<T> Each<T>() where T : struct, Enum =>
        Enum.GetValues<T>().Where(value => (int)(object)value >= 0 && value.ToString() != "Count");

    static IEnumerable<string> Stats() => typeof(CharacterStats).GetFields().SelectMany(field =>
        field.FieldType.IsArray
            ? Enumerable.Range(0, (int)ElementType.Count).Select(element => $"{field.Name}_{element:00}") : [field.Name]);

    [GeneratedRegex(@"^\[[A-Z][A-Z0-9_:+!?.]+\]$")]
    private static partial Regex Key();
}
