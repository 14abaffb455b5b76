using System.Collections.Concurrent;

namespace Tabletop;

/// <summary>Figures as templates: the address "Figures/Knight" names the file Figures/Knight.json.</summary>
/// <param name="sculptor">Without one, figures are whole when they are found, however long that takes.</param>
public sealed class FigureSource(Content content, Sculptor? sculptor = null)
{
    const string StandIn = """
        {"parts": [{"profile": [[0, 0], [0.8, 0], [0.75, 0.2], [0.3, 0.6], [0.25, 1.6], [0, 1.7]], "color": "e4463a"},
        {"at": [0, 1.95, 0], "ball": [0.45], "color": "e4463a"}]}
        """;

    readonly ConcurrentDictionary<(string Address, float Detail), Lazy<Template?>> known = [];

    /// <summary>Null when there is no such file; a broken one is answered with a plain red pawn.</summary>
    /// <param name="detail">Below 1 for what is only seen from afar: it has fewer triangles, and is there sooner.</param>
    public Template? Find(string address, float detail = 1) => known.GetOrAdd((address, detail),
        static (file, source) => new Lazy<Template?>(() => source.Read(file.Address, file.Detail)), this).Value;

    /// <summary>Reads figures on another thread. Whoever needs one before waits for it.</summary>
    public Task Prepare(params IEnumerable<string> addresses) => Task.Run(() =>
    {
        foreach (var address in addresses) Find(address);
    });

    public bool Exists(string address) => content.Exists(address + ".json");

    Template? Read(string address, float detail)
    {
        if (content.ReadText(address + ".json") is not { } json) return null;
        var name = address[(address.LastIndexOf('/') + 1)..];
        try
        {
            return new Template(name, ReadFile(address, json, detail));
        }
        catch (Exception exception)
            when (exception is Newtonsoft.Json.JsonException or FormatException or ArgumentException or IndexOutOfRangeException)
        {
            Log.Error($"{address}.json is not a figure: {exception.Message}");
            return new Template(name, ReadFile(address, StandIn, detail));
        }
    }

    Func<SceneObject> ReadFile(string address, string json, float detail) =>
        FigureFile.Read(address, json, other => content.ReadText(other + ".json"), Sculpt, detail);

    void Sculpt(Sculpture sculpture)
    {
        if (sculptor != null)
        {
            sculptor.Take(sculpture);
            return;
        }
        sculpture.Work();
        sculpture.Show();
    }
}
