namespace Ostrevan;

/// <summary>Changes that a resource keeps as recipe text.</summary>
static class StoredChanges
{
    /// <param name="parser">Callers keep one, because it is costly to build.</param>
    public static ResourceChange[] Read(string text, RecipeParser? parser)
    {
        if (parser == null)
        {
            Debug.LogWarning("Creating a new RecipeParser object to parse this MailResource's ResourceChangeString. "
                + "Be aware that this causes some overhead.");
            parser = new RecipeParser();
        }
        var tokens = parser.Tokenize(text);
        var changes = parser.ExpectResourceChangeArray(tokens);
        if (tokens.Count > 0) throw new FormatException("Excess resource change tokens?!");
        return changes;
    }
}
