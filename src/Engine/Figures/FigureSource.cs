namespace Tabletop;

/// <summary>Figures as templates: the address "Figures/Knight" names the file Figures/Knight.json.</summary>
public sealed class FigureSource(Content content)
{
    readonly Dictionary<string, Template?> known = [];

    public Template? Find(string address)
    {
        if (known.TryGetValue(address, out var template)) return template;
        return known[address] = Read(address);
    }

    public bool Exists(string address) => content.Exists(address + ".json");

    Template? Read(string address)
    {
        if (content.ReadText(address + ".json") is not { } json) return null;
        try
        {
            return new Template(address[(address.LastIndexOf('/') + 1)..], FigureFile.Read(address, json));
        }
        catch (Exception exception) when (exception is Newtonsoft.Json.JsonException or FormatException or ArgumentException or IndexOutOfRangeException)
        {
            Log.Error($"{address}.json is not a figure: {exception.Message}");
            return null;
        }
    }
}
