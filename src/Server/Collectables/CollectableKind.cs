namespace Ostrevan.Server.Collectables;

/// <summary>What players collect.</summary>
/// <param name="SeenFlags">One flag for each kind of piece that the player has looked at, counted from the first id.</param>
sealed record CollectableKind(
    CollectableRequests Requests, Func<Member, long, ICollectable?> Find, Func<Member, BitArrayWrapper> SeenFlags, int FirstId)
{
    public static readonly CollectableKind[] All =
    [
        new(Ostrevan.Requests.Item, (member, id) => member.GetItem(id), member => member.UniqueSeenItemFlags, ItemData.BASE_ITEM_ID),
        new(Ostrevan.Requests.Spell, (member, id) => member.GetSpell(id), member => member.UniqueSeenSpellFlags, SpellData.BASE_SPELL_ID),
        new(Ostrevan.Requests.Minion, (member, id) => member.GetMinion(id), member =>
            member.UniqueSeenMinionFlags, MinionData.BASE_MINION_ID),
    ];

    public ICollectable FindOwned(Member member, long id) => Find(member, id) ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");
}
