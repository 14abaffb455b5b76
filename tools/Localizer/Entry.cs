namespace Ostrevan.Localizer;

/// <summary>One text as a translator sees it.</summary>
/// <param name="Remark">Who speaks, or where it stands; may be empty.</param>
/// <param name="English">What the translation was made from.</param>
/// <param name="Own">In the language of the file; empty until somebody has translated it.</param>
/// <param name="Was">The English before it changed. It stays until the translation has been looked at.</param>
sealed record Entry(string Key, string Remark, string English, string Own, string Was = "")
{
    public bool IsMissing => Own == "";
    public bool IsOutdated => Was != "" && !IsMissing;
}
