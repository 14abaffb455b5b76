/*
 * Looks for one collectable id among those of the context's member, and prints that id as text and
 * JSON.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Holds when the account owns a collectable.</summary>
public class CheckCollectableOwned : ResourceChange
{
    [BlobPack] public int CollectableId;

    public CheckCollectableOwned() { }

    public CheckCollectableOwned(int collectableId) => CollectableId = collectableId;

    public CheckCollectableOwned(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectInt(tokens)) { }

    /// <summary>
    /// With a member, the search alone decides: id 7 against owned ids 3 and 7 gives true. Without
    /// one, the null from ?. hands the decision to base.Evaluate.
    /// </summary>
    public override bool Evaluate(ChangeContext context) =>
        context.Member?.Collectables.Exists(collectable => collectable.CollectableId == CollectableId) ?? base.Evaluate(context);

    public override void Stringify(StringBuilder sb, bool forLogs) =>
        sb.Append(Invariant, $"{{CheckCollectableOwned,\"\",{CollectableId}}} ");

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"CollectableId\":{CollectableId}");
        return false;
    }
}
