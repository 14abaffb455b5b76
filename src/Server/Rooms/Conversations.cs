using Newtonsoft.Json.Linq;

namespace Ostrevan.Server.Rooms;

/// <summary>What talks can do to a hero's standing with others.</summary>
static class Conversations
{
    /// <summary>Takes over what the client says its player has earned, as far as the talk offers it.</summary>
    /// <exception cref="RefusedException">The talk offers no such thing.</exception>
    public static IEnumerable<ResourceChange> TakeStandings(ServerContent content, int dialogueId, ResourceChange? claimed)
    {
        if (claimed is not ChangeNavigate { Path: [{ ResourceType: "%ActiveHero%" }] } navigation) throw new RefusedException("[ERROR]");
        var offers = JToken.Parse(content.Read($"Conversations/{dialogueId}.json")).SelectTokens("$..Action")
            .ToLookup(action => (string?)action["StandingCharacter"], action => (int?)action["StandingGiven"] ?? 0);
        var taken = new HashSet<string?>();
        foreach (var change in navigation.Then ?? [])
        {
            if (change is not ChangeNpcStandingModify standing || !taken.Add(standing.Name)) throw new RefusedException("[ERROR]");
            var offered = offers[standing.Name].ToArray();
            if (standing.Value < offered.Where(value => value < 0).Sum() || standing.Value > offered.Where(value => value > 0).Sum())
                throw new RefusedException("[ERROR]");
            yield return new ChangeNavigate("%ActiveHero%", new ChangeNpcStandingModify(standing.Name, standing.Value));
        }
    }
}
