using System.Text.RegularExpressions;
using static Ostrevan.Client.PlacePicture;

namespace Ostrevan.Client;

/// <summary>Adds a picture for each kind of battle to the sprites: who waits there, in their own place.</summary>
sealed partial class BattlePictures(IAssetSource others) : IAssetSource
{
    /// <summary>Width by height. That of the favourite stands upright.</summary>
    const float FavouriteAspect = 0.78f, Aspect = 1.2f;

    const int Attic = 0, Clearing = 1, Orchard = 2, Cloister = 3, Chairs = 4, Edge = 5, Citadel = 6, Mill = 7, Ballroom = 8;

    static readonly Dictionary<string, (int Place, Actor[] Cast)> pictures = new()
    {
        ["story"] = (Clearing, [new("Knight", -1.7f, 0, -26), new("TuskTheLoud", 1.9f, 1.2f, 24)]),
        ["season"] = (Ballroom, [new("CandleDuchess", 1.2f, 0.4f, 14), new("MothDancer", -1.7f, 1.2f, -24)]),
        ["hunt"] = (Orchard, [new("ThornPig", 1.3f, 0, 20), new("BriarArcher", -1.7f, 0.8f, -20)]),
        ["versus"] = (Chairs, [new("Berserker", -1.7f, 0, -42), new("Witch", 1.7f, 0, 42)]),
        ["challenges"] = (Mill, [new("HedgeCook", 0, 0, -8)]),
        ["events"] = (Clearing, [new("TollGoose", 0.2f, -0.8f, 10), new("TollGoose", -1.9f, 0.8f, -26), new("TollGoose", 2.2f, 1.2f, 34)]),
        ["skirmish"] = (Orchard, [new("HedgeGoblin", -1.6f, 0, -24), new("AppleThief", 1.5f, 0.4f, 22)]),
        ["dungeon"] = (Cloister, [new("AbbessBelow", 0.9f, 0.8f, 10), new("DrownedMonk", -1.9f, 0, -22)]),
        ["party"] = (Attic, [new("Knight", 0, -0.4f), new("Shaman", -2.3f, 0.8f, -20), new("Mercenary", 2.3f, 0.8f, 20)]),
        ["kingdomdefense"] = (Citadel, [new("Guard", -1.5f, 0, -18), new("BridgeOgre", 1.9f, 1.6f, 22)]),
        ["archive"] = (Attic, [new("Seneschal", 1, 0, 12), new("DustValet", -1.6f, 0.6f, -18)]),
        ["adventure"] = (Edge, [new("LanternKnight", 0.4f, 0, -10)]),
    };

    public bool Exists(string address) => others.Exists(address) || Find(address) != null;

    public EngineObject? Create(string address) => !others.Exists(address) && Find(address) is var (place, cast)
        ? Take(address, Places.Get(place), cast, address.EndsWith("_small]", StringComparison.Ordinal) ? Aspect : FavouriteAspect) : others.Create(address);

    /// <summary>A season without a picture of its own has that of all seasons.</summary>
    static (int Place, Actor[] Cast)? Find(string address) =>
        Tab().Match(address) is { Success: true } match && pictures.TryGetValue(match.Groups["mode"].Value, out var picture) ? picture : null;

    [GeneratedRegex(@"^(?:(?:SD|HD|4K)/)?SA_Battles\[tab_(?<mode>[a-z]+)(?:_\w+)?\]$", RegexOptions.CultureInvariant)]
    private static partial Regex Tab();
}
