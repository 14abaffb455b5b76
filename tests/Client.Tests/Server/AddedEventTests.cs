using Newtonsoft.Json.Linq;
using Ostrevan.Server;
using Ostrevan.Server.Events;
using Ostrevan.Server.Versus;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A release brings one more live event and one more tourney. Accounts hold the numbers of those that they have joined.</summary>
public sealed class AddedEventTests(ServerContentFixture fixture) : IDisposable
{
    const long Day = 24 * 60 * 60;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("content");

    public void Dispose() => folder.Delete(recursive: true);

    [Theory]
    [InlineData("LiveEvents", "EventId")]
    [InlineData("Tourneys", "TourneyId")]
    public void WhatRunsGoesOnAndEveryNumberMeansWhatItMeant(string file, string id)
    {
        var release = Utc.GetDate() + Day;
        var before = Read(fixture.Content, file);
        var after = Read(WithOneMore(file, id, release), file);
        HashSet<long> numbers = [];
        for (var date = release - 60 * Day; date < release + 200 * Day; date += Day)
        {
            if (date < release) Assert.Equal(before.FindRunning(date), after.FindRunning(date));
            foreach (var (number, name, _, _) in before.FindRunning(date)) Assert.Equal(name, after.FindName(number));
            numbers.UnionWith(after.FindRunning(date).Where(running => running.Name == "[NEW]").Select(running => running.Id));
        }
        Assert.InRange(numbers.Count, 2, 200);
        Assert.All(numbers, number => Assert.Equal("[NEW]", after.FindName(number)));
    }

    sealed record Schedule(Func<long, (long Id, string Name, long Start, long End)[]> FindRunning, Func<long, string?> FindName);

    static Schedule Read(ServerContent content, string file)
    {
        if (file == "LiveEvents")
        {
            var events = new LiveEventSchedule(content);
            return new(date => Array.ConvertAll(events.ListRunning(date), found =>
                (found.EventId, found.Name!, found.StartDate, found.EndDate)), id => events.Find(id)?.Name);
        }
        var tourneys = new TourneySchedule(content, new Recipes(ServerContent.Find()));
        return new(date => Array.ConvertAll(tourneys.FindRunning(date), found =>
            (found.TourneyId, found.Name!, found.StartDate, found.EndDate)), id => tourneys.Find(id)?.Name);
    }

    ServerContent WithOneMore(string file, string id, long release)
    {
        var rows = JArray.Parse(fixture.Content.Read($"Server/{file}.json"));
        var added = (JObject)rows.Last!.DeepClone();
        (added[id], added["Name"]) = (rows.Count + 1, "[NEW]");
        (added["StartDate"], added["EndDate"]) = (release, release + 7 * Day);
        rows.Add(added);
        File.WriteAllText(Path.Combine(folder.CreateSubdirectory("Server").FullName, $"{file}.json"), rows.ToString());
        return new ServerContent(folder.FullName);
    }
}
