using Newtonsoft.Json.Linq;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Assets;

/// <summary>Pictures that nothing but a text names: in the tables, in the built-in values, and in what the game writes about its
/// seasons.</summary>
public sealed class NamedPictureTests(ServerContentFixture fixture)
{
    static readonly string[] names = ["BackgroundAddress", "BackgroundAddresses", "CharacterAddress", "IconAddress", "ImageAddress"];

    [Fact]
    public void EveryPictureThatIsNamedExists()
    {
        var engine = OneGame.Begin();
        Screens.Register(engine);
        var tables = new[] { "GameData", "Server" }.SelectMany(fixture.Content.List)
            .Where(file => file.EndsWith(".json", StringComparison.Ordinal))
            .Select(file => (file, JToken.Parse(fixture.Content.Read(file))));
        var news = SeasonDataManager.Inst!.AllData!.Select(season => SeasonDataManager.GetSeasonNewsData(season!.StartDate))
            .Select(entries => ("news of a season", JToken.FromObject(entries!)));
        var missing = from place in tables.Concat(news).Append(("variables", JToken.FromObject(GameVariables.Inst)))
                      from address in FindAddresses(place.Item2).Distinct()
                      where !engine.Assets.Exists<Sprite>(address)
                      select $"{place.Item1}: {address}";
        Assert.Equal([], missing);
    }

    static IEnumerable<string> FindAddresses(JToken root) =>
        from property in ((JContainer)root).DescendantsAndSelf().OfType<JProperty>()
        where Array.Exists(names, name => property.Name.EndsWith(name, StringComparison.Ordinal))
        from value in property.Value.Type == JTokenType.String ? [property.Value] : ((property.Value as JContainer)?.Descendants() ?? [])
        where value.Type == JTokenType.String && $"{value}" != ""
        select $"{value}";
}
