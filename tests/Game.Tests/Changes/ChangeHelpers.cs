/*
 * Gives the change tests a common notation: Read parses recipe text into a change, Text and Json
 * write it out again, and ApplyTo and HoldsFor run it against a record. Both of these build a new
 * ChangeContext per call, dated with the shared Date unless HoldsFor is given another.
 */
using System.Text;

namespace Ostrevan.Game.Tests.Changes;

/// <summary>Short ways to make records, and to read, write and apply changes.</summary>
static class ChangeHelpers
{
    public const long Date = 1_700_000_000;

    public static WrappedResource Record(string type) =>
        WrappedResource.Create(new Resource(ResourceCache.TypeHash[type]))!;

    public static ResourceChange Read(string text)
    {
        var parser = new RecipeParser();
        var tokens = parser.Tokenize(text);
        var change = parser.ExpectResourceChange(tokens);
        // The parser takes tokens off the list as it goes, so leftovers mean that the text held
        // more than one change.
        Assert.Empty(tokens);
        return change;
    }

    public static string Text(this ResourceChange change, bool forLogs = false)
    {
        var text = new StringBuilder();
        change.Stringify(text, forLogs);
        return text.ToString();
    }

    public static string Json(this ResourceChange change)
    {
        var json = new StringBuilder();
        change.StringifyJson(json);
        return json.ToString();
    }

    /// <summary>A generator whose next draw lies close to the value. It counts its draws as seeds.</summary>
    public static RNGoddess Drawing(float value)
    {
        var rng = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, reseed: true);
        for (uint seed = 1; ; seed++)
        {
            rng.seed(seed);
            if (Math.Abs(rng.rand() - value) > 0.01f) continue;
            // The test draw has moved the generator on, so it is seeded again to make the caller's
            // first draw the accepted one. The search has no upper limit, so the value must be one
            // that rand can come close to.
            rng.seed(seed);
            return rng;
        }
    }

    /// <summary>
    /// Returns the same object under its own type, so calls can be chained and kind-specific
    /// members read afterwards.
    /// </summary>
    public static T ApplyTo<T>(
        this T change, WrappedResource owner, Member? member = null, Kingdom? kingdom = null, RNGoddess? rng = null,
        bool cap = false) where T : ResourceChange
    {
        change.Apply(new ChangeContext(member, kingdom, owner, Date) { Random = rng, CapResource = cap });
        return change;
    }

    public static bool HoldsFor(this ResourceChange change, WrappedResource owner, long date = Date) =>
        change.Evaluate(new ChangeContext(null, null, owner, date));
}
