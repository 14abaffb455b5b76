/*
 * Deletes the children of the parent that match in type, member and platform, then runs the base
 * class. Finding no match is no error, so applying the change again does no harm to the other
 * records.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Removes every record of being blocked by a member on one platform.</summary>
public class ChangeObjectRemovePlatformBlockedByMember : ResourceChange
{
    [BlobPack] public long MemberId;
    [BlobPack] public int PlatformType;

    public ChangeObjectRemovePlatformBlockedByMember() { }

    public ChangeObjectRemovePlatformBlockedByMember(long memberId, int platformType) =>
        (MemberId, PlatformType) = (memberId, platformType);

    public ChangeObjectRemovePlatformBlockedByMember(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectLongWithComma(tokens), parser.ExpectInt(tokens)) { }

    public int Hash => ResourceCache.TypeHash["PlatformBlockedByMember"];

    public override void Apply(ChangeContext context)
    {
        // FindAll returns a separate list, so RemoveChild can shrink ResourceFields during the
        // loop. Looping over ResourceFields itself would throw after the first removal.
        foreach (var record in context.Parent.ResourceFields.FindAll(IsMeant))
            context.Parent.RemoveChild(record, context.Storage);
        base.Apply(context);
    }

    public override void Stringify(StringBuilder sb, bool forLogs) =>
        sb.Append(Invariant, $"{{{ChangeType},\"\", {MemberId}, {PlatformType}}}");

    bool IsMeant(WrappedResource record) =>
        record.Hash == Hash && record.GetLong("MemberId", 0) == MemberId && record.GetInt("Platform") == PlatformType;
}
