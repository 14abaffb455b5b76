namespace Ostrevan.Localizer;

static class Report
{
    /// <summary>Null when a translation is complete.</summary>
    public static string? Of(TextFile file) =>
        (file.Entries.Count(entry => entry.IsMissing), file.Entries.Count(entry => entry.IsOutdated)) is var (missing, outdated)
        && missing + outdated > 0 ? $"{file.Part}_{file.Language}: {missing} missing, {outdated} outdated" : null;

    /// <summary>Each text that waits for a translator, with what he needs to know.</summary>
    public static IEnumerable<string> Details(TextFile file) => file.Entries.Where(entry => entry.IsMissing || entry.IsOutdated)
        .Select(entry => $"  {entry.Key} {(entry.IsMissing ? "is missing" : $"was: {TextFile.OneLine(entry.Was)}")}\n"
            + $"    {TextFile.OneLine(entry.English)}");
}
