using System.Globalization;
using System.Text.RegularExpressions;

namespace Ostrevan.Client;

/// <summary>Adds portraits and views to the sprites. Whoever has a figure sits for a picture when one is needed, so that no portrait
/// ever shows somebody else, and places are shown as they are.</summary>
sealed partial class PictureSource(SpriteSource sprites, CharacterTemplateSource characters) : IAssetSource
{
    /// <summary>The jar of the season stands in the ballroom.</summary>
    const int BankPlace = 8;

    public bool Exists(string address) => FigureOf(address) != null || PlaceOf(address) != null || sprites.Exists(address);

    public EngineObject? Create(string address)
    {
        if (FigureOf(address) is { } figure)
            return FigurePortrait.Take(address, () => (Template)characters.Create(figure), isBust: Speaker().IsMatch(address));
        return PlaceOf(address) is { } place
            ? PlacePicture.Take(address, place, [], Constants.DungeonBackgroundAspectRatio) : sprites.Create(address);
    }

    static int ToNumber(Match match) => int.Parse(match.Groups["number"].ValueSpan, CultureInfo.InvariantCulture);

    static Place? PlaceOf(string address)
    {
        if (View().Match(address) is { Success: true } view) return Places.OfView(ToNumber(view));
        if (Bank().IsMatch(address)) return Places.Find(BankPlace);
        if (Season().Match(address) is { Success: true } season) return PlaceOfSeason(season.Groups["name"].Value);
        return Preview().Match(address) is { Success: true } preview ? Places.FindAnywhere(ToNumber(preview)) : null;
    }

    /// <summary>Where most battles of its first chapter are fought.</summary>
    static Place? PlaceOfSeason(string name)
    {
        var season = DataManager<SeasonData>.Inst?.AllData?.FirstOrDefault(season => season?.FileBase == name);
        var chapter = DataManager<ChapterQuestData>.Get(season?.ChapterQuestUnlockDates?.FirstOrDefault()?.Data ?? -1);
        return (chapter?.Parts ?? []).SelectMany(part => part.Steps ?? []).Select(DataManager<BattleData>.Get).OfType<BattleData>()
            .CountBy(battle => battle.EnvironmentId).OrderByDescending(place => place.Value)
            .Select(place => Places.Find(place.Key)).FirstOrDefault();
    }

    string? FigureOf(string address)
    {
        string? figure = null;
        if (Portrait().Match(address) is { Success: true } portrait)
            figure = AssetAddressUtility.CharacterPrefab(portrait.Groups["name"].Value);
        else if (Talker().Match(address) is { Success: true } talker)
            figure = AssetAddressUtility.CharacterPrefab(
                CharacterOf(talker.Groups["name"].Value), talker.Groups["number"].Success ? ToNumber(talker) : -1);
        else if (Follower().Match(address) is { Success: true } follower)
            figure = AssetAddressUtility.CharacterPrefab(RoleOf(follower.Groups["role"].Value));
        else if (Skin().Match(address) is { Success: true } skin) figure = DressedFigure(skin);
        return figure != null && characters.Exists(figure) ? figure : null;
    }

    /// <summary>Their pictures are named in small letters.</summary>
    static string? RoleOf(string name) =>
        ResourceCache.FollowerRoleHashes.Select(hash => ResourceCache.HashType[hash])
            .FirstOrDefault(role => role.Equals(name, StringComparison.OrdinalIgnoreCase));

    static string? CharacterOf(string name) => DataManager<CharacterData>.Inst?.AllData?
        .FirstOrDefault(character => name.Equals(character?.FileBase, StringComparison.OrdinalIgnoreCase))?.FileBase;

    /// <summary>The first skin is what everybody wears. A picture for both bodies of a class shows the first one. Both witches are women,
    /// so that only their names tell them apart.</summary>
    static string? DressedFigure(Match skin)
    {
        var isFirst = !skin.Groups["other"].Success;
        var hero = CharacterDataManager.GetAllPlayerCharacterData()?.FirstOrDefault(hero =>
            hero.FileBase?.EndsWith("_Male", StringComparison.Ordinal) == isFirst
            && skin.Groups["profession"].Value.Equals($"{hero.Profession}", StringComparison.OrdinalIgnoreCase));
        return hero == null ? null : AssetAddressUtility.CharacterPrefab(hero.FileBase, ToNumber(skin) is > 0 and var number ? number : -1);
    }

    [GeneratedRegex(
        @"^(?:(?:SD|HD|4K)/)?(?:(?:SA_CharacterUIPortraits|SA_HeroSelect)\[(?!skin_)(?<name>\w+)\]|C[PR]/(?:Enemies/"
            + @"|Boss/|Battle/)?(?<name>\w+))$", RegexOptions.CultureInvariant)]
    private static partial Regex Portrait();

    [GeneratedRegex(@"^(?:(?:SD|HD|4K)/)?SA_CitadelFollowers\[(?<role>[a-z]+)\]$", RegexOptions.CultureInvariant)]
    private static partial Regex Follower();

    [GeneratedRegex(@"^(?:(?:SD|HD|4K)/)?SA_Chat\[chat_(?!icon_)(?<name>\w+?)(?:_(?<number>\d\d))?\]$", RegexOptions.CultureInvariant)]
    private static partial Regex Talker();

    /// <summary>Shown large, beside what they say.</summary>
    [GeneratedRegex(@"^(?:(?:SD|HD|4K)/)?(?:CP|CR/Enemies)/\w+$", RegexOptions.CultureInvariant)]
    private static partial Regex Speaker();

    [GeneratedRegex(
        @"^(?:(?:SD|HD|4K)/)?SA_(?:HeroSelect\[skin_|SkinGroups\[|SkinsOwned\[skinsowned_)(?<profession>[a-z]+)_"
            + @"(?:male|(?<other>female|golem))?(?<number>\d\d)\]$", RegexOptions.CultureInvariant)]
    private static partial Regex Skin();

    [GeneratedRegex(@"^(?:(?:SD|HD|4K)/)?DungeonBackground_(?<number>\d+)$", RegexOptions.CultureInvariant)]
    private static partial Regex View();

    [GeneratedRegex(@"^(?:(?:SD|HD|4K)/)?Background_Bank$", RegexOptions.CultureInvariant)]
    private static partial Regex Bank();

    [GeneratedRegex(@"^(?:(?:SD|HD|4K)/)?(?<name>\w+)/Background$", RegexOptions.CultureInvariant)]
    private static partial Regex Season();

    [GeneratedRegex(@"^(?:(?:SD|HD|4K)/)?Environment(?:Preview_(?<number>\d{4})|Render_(?<number>\d\d))$", RegexOptions.CultureInvariant)]
    private static partial Regex Preview();
}
