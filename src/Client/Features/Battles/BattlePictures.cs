using System.Globalization;
using System.Text.RegularExpressions;
using static Ostrevan.Client.PlacePicture;

namespace Ostrevan.Client;

/// <summary>Adds a picture for each kind of battle and for each battle to the sprites: who waits there, in their own place.</summary>
sealed partial class BattlePictures(IAssetSource others) : IAssetSource
{
    /// <summary>Width by height. That of the favourite stands upright.</summary>
    const float FavouriteAspect = 0.78f, Aspect = 1.2f;

    /// <summary>Of single battles: a strip with room for words on the left, and a tall card.</summary>
    const float StripAspect = 3, StripWidth = 6, CardAspect = 0.62f, CardWidth = 2.3f;

    /// <summary>For words on a strip.</summary>
    public const float StripShade = 0.55f;

    const int Attic = 0, Clearing = 1, Orchard = 2, Cloister = 3, Chairs = 4, Edge = 5, Citadel = 6, Mill = 7, Ballroom = 8;

    static readonly Dictionary<string, (int Place, Actor[] Cast)> pictures = new()
    {
        ["story"] = (Clearing, [new("Knight", -1.7f, 0, -26), new("TuskTheLoud", 1.6f, 2.6f, 24)]),
        ["season"] = (Ballroom, [new(AssetAddressConstants.SeasonHostFileBase, 1.2f, 0.4f, 14), new("MothDancer", -1.7f, 1.2f, -24)]),
        ["hunt"] = (Orchard, [new("ThornPig", 1.3f, 0, 20), new("BriarArcher", -1.7f, 0.8f, -20)]),
        ["versus"] = (Chairs, [new("Berserker", -1.7f, 0, -42), new("Witch", 1.7f, 0, 42)]),
        ["challenges"] = (Mill, [new("HedgeCook", 0, 0, -8)]),
        ["events"] = (Clearing, [new("TollGoose", 0.2f, -0.8f, 10), new("TollGoose", -1.9f, 0.8f, -26), new("TollGoose", 2.2f, 1.2f, 34)]),
        ["skirmish"] = (Orchard, [new("HedgeGoblin", -1.6f, 0, -24), new("AppleThief", 1.5f, 0.4f, 22)]),
        ["dungeon"] = (Cloister, [new("AbbessBelow", 0.9f, 0.8f, 10), new("DrownedMonk", -1.9f, 0, -22)]),
        ["party"] = (Attic, [new("Knight", 0, -0.4f), new("Shaman", -2.3f, 0.8f, -20), new("Mercenary", 2.3f, 0.8f, 20)]),
        ["kingdomdefense"] = (Citadel, [new("Guard", -1.5f, 0, -18), new("BridgeOgre", 1.9f, 1.6f, 22)]),
        ["kingdom"] = (Chairs, [new("Shaman", -0.1f, 0.4f, 4), new("Mercenary", -2.1f, 0, -24), new("Paladin", 1.9f, 0, 24)]),
        ["founding"] = (Citadel, [new("Seneschal", 0.3f, 0, 6)]),
        ["treasury"] = (Attic, [new("CoinCounter", 1, -0.6f, 6)]),
        ["bazaar"] = (Mill, [new("Merchant", 1, -0.6f, 8)]),
        ["archive"] = (Attic, [new("Seneschal", 1, 0, 12), new("DustValet", -1.6f, 0.6f, -18)]),
        ["adventure"] = (Edge, [new("LanternKnight", 0.4f, 0, -10)]),
    };

    /// <inheritdoc cref="AddressOf(BattleData, bool)"/>
    public static string AddressOf(int battleId, bool isUpright) =>
        DataManager<BattleData>.Get(battleId) is { } battle ? AddressOf(battle, isUpright) : "";

    /// <summary>Those who wait in a battle, the strongest first.</summary>
    public static string AddressOf(BattleData battle, bool isUpright)
    {
        var enemies = battle.GetAllEnemyIds().Reverse().Distinct();
        return $"Battle{(isUpright ? "Card" : "Strip")}_{battle.EnvironmentId}_{string.Join('_', enemies)}";
    }

    public bool Exists(string address) => others.Exists(address) || Find(address) != null || Battle().IsMatch(address);

    public EngineObject? Create(string address)
    {
        if (others.Exists(address)) return others.Create(address);
        if (Battle().Match(address) is { Success: true } battle) return Take(battle);
        return Find(address) is var (place, cast) ? PlacePicture.Take(address, Places.Get(place), cast,
            address.EndsWith("_small]", StringComparison.Ordinal) ? Aspect : FavouriteAspect) : others.Create(address);
    }

    static int ToNumber(Capture capture) => int.Parse(capture.ValueSpan, CultureInfo.InvariantCulture);

    /// <summary>The strongest stands in front.</summary>
    static Sprite Take(Match battle)
    {
        var isUpright = battle.Groups["card"].Success;
        Actor[] places = isUpright ? [new("", 0, 0, -8), new("", -1.5f, 1.6f, -22), new("", 1.6f, 2, 24)]
            : [new("", 3.2f, 0, 12), new("", 1.5f, 1, -10), new("", 4.9f, 1.2f, 26)];
        var cast = battle.Groups["enemy"].Captures
            .Select(id => DataManager<CharacterData>.Get(ToNumber(id))?.GetFileBase()?.Replace("_", "", StringComparison.Ordinal))
            .OfType<string>().Zip(places, (figure, place) => place with { Figure = figure });
        return PlacePicture.Take(battle.Value, Places.Get(ToNumber(battle.Groups["place"])), cast,
            isUpright ? CardAspect : StripAspect, isUpright ? CardWidth : StripWidth);
    }

    /// <summary>A season without a picture of its own has that of all seasons.</summary>
    static (int Place, Actor[] Cast)? Find(string address) =>
        Tab().Match(address) is { Success: true } match
            && pictures.TryGetValue(match.Groups["mode"].Value, out var picture) ? picture : null;

    [GeneratedRegex(@"^(?:(?:SD|HD|4K)/)?SA_Battles\[tab_(?<mode>[a-z]+)(?:_\w+)?\]$", RegexOptions.CultureInvariant)]
    private static partial Regex Tab();

    [GeneratedRegex(@"^Battle(?:Strip|(?<card>Card))_(?<place>\d+)(?:_(?<enemy>\d+))+$", RegexOptions.CultureInvariant)]
    private static partial Regex Battle();
}
