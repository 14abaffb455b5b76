using Newtonsoft.Json.Linq;

namespace Ostrevan.Game.Tests.Content;

/// <summary>Reads everything that authors write. Run this after a change to a file in "content": each line names the
/// file, the record and what is wrong with it.</summary>
public class ContentTests
{
    const string Script = "script";
    static readonly Lazy<List<Fault>> Faults = new(FindFaults);

    static readonly Action<AuthoredContent>[] rules =
    [
        CollectableRules.Check, ScriptRules.Check, BattleRules.Check, StoryRules.Check, ShopRules.Check, TaskRules.Check, EventRules.Check,
        AdventureRules.Check, RecipeRules.Check, VariableRules.Check, TableRules.Check, UseRules.Check,
    ];

    [Fact]
    public void EveryReferenceLeadsSomewhere() => AssertNone(fault => fault.Kind != Script);

    [Fact]
    public void EveryScriptIsWritten() => AssertNone(fault => fault.Kind == Script);

    /// <summary>Of two texts with one key, players would read the last.</summary>
    [Fact]
    public void EveryTextIsWrittenOnce()
    {
        foreach (var file in Directory.EnumerateFiles(Path.Combine(ContentFiles.Folder, "Localization"), "*.json"))
            JToken.Parse(File.ReadAllText(file),
                new JsonLoadSettings { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error });
    }

    static void AssertNone(Func<Fault, bool> isMeant)
    {
        var lines = Faults.Value.Where(isMeant).GroupBy(fault => (fault.File, fault.Message))
            .Select(alike => alike.First() + (alike.Count() > 1 ? $" ({alike.Count()} times)" : "")).ToArray();
        Assert.True(lines.Length == 0, $"{lines.Length} to look at:\n{string.Join('\n', lines)}");
    }

    static List<Fault> FindFaults()
    {
        var content = new AuthoredContent();
        foreach (var check in rules)
            try
            {
                check(content);
            }
            catch (Exception exception)
            {
                // Often one of the other faults is the reason.
                content.Faults.Add(new Fault("rule", $"{check.Method.DeclaringType!.Name}", "which could not go on", exception.Message));
            }
        return content.Faults;
    }
}
