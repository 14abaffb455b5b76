using System.Text;

namespace Ostrevan;

/// <summary>Applies change sets to a tree, the account's or a kingdom's.</summary>
static class ChangeSetWalk
{
    /// <summary>Applies each change that is not applied yet and saves the tree after it. A change that fails is
    /// described on the console and ends the walk; the ones before it stay.</summary>
    public static void Apply(
        ChangeSet changeSet, WrappedResource root, object? sneakyObject, Action<ResourceChange> apply)
    {
        // By index: applying a change may lengthen the list.
        for (var i = 0; i < changeSet.Changes.Count; i++)
        {
            var change = changeSet.Changes[i];
            if (change.Applied)
                continue;
            try
            {
                apply(change);
                root.Resource.SneakyRecursiveSave(sneakyObject);
            }
            catch
            {
                Console.WriteLine(Describe(change));
                throw;
            }
        }
    }

    static string Describe(ResourceChange change)
    {
        try
        {
            var text = new StringBuilder("bad resource change? ");
            change.Stringify(text, forLogs: false);
            return text.ToString();
        }
        catch (Exception error)
        {
            return $"Inner exception! {error}";
        }
    }
}
