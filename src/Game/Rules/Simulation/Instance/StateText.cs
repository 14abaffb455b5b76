using System.Globalization;

namespace Ostrevan;

/// <summary>The values by their names, for people.</summary>
/// <param name="prefix">Of all names.</param>
readonly struct StateText(string prefix, Dictionary<string, string> values) : IStateReader
{
    public void Read(string owner, string name, int value) =>
        Add($"{owner}.{name}", value.ToString(CultureInfo.InvariantCulture), separator: ',');

    /// <summary>Each gem by its type, with its colour when that is another, its level when it is a big one and a star when it is locked.
    /// </summary>
    public void Read(int row, PuzzleGemData? gem)
    {
        var text = gem == null ? "-" : gem.Type.ToString(CultureInfo.InvariantCulture);
        if (gem != null && (int)gem.Color != gem.Type) text += $":{(int)gem.Color}";
        if (gem?.GemLevel > 0) text += $"^{gem.GemLevel}";
        if (gem?.DamageMultiplier > 1) text += $"x{gem.DamageMultiplier}";
        if (gem?.IsLockedForMatch == true) text += '*';
        Add($"row{row}", text, separator: ' ');
    }

    /// <summary>With an exclamation mark when it cannot be cleansed.</summary>
    public void Read(string owner, StatusEffectTracker effect)
    {
        var element = effect.ElementIndex < 0 ? "" : $"/{effect.ElementIndex}";
        var mark = effect.CanCleanse ? "" : "!";
        Add($"{owner}.effects", $"{effect.Id}:{effect.StackValue}x{effect.Duration}{element}{mark}", separator: ',');
    }

    void Add(string name, string value, char separator)
    {
        name = prefix + name;
        values[name] = values.TryGetValue(name, out var before) ? $"{before}{separator}{value}" : value;
    }
}
