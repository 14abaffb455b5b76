/*
 * Looks up heroes, items, spells and minions by scanning their lists, and collectables and typed
 * resources through RootResource. A resource id stands for one owned thing, while an item, spell
 * or minion id can be shared by several entries, in which case the first in the list is returned.
 * The TryGet methods wrap the plain lookups and report null as false.
 */
using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

// Finds heroes and their gear, spells and minions.
public partial class Member
{
    public HeroResource? GetHero(long resourceId) => Heroes.Find(hero => hero.ResourceId == resourceId);

    public bool TryGetHero(long resourceId, [NotNullWhen(true)] out HeroResource? hero) =>
        (hero = GetHero(resourceId)) != null;

    /// <summary>
    /// Null when no hero is marked active; there is no fallback as in GetMainHero.
    /// </summary>
    public HeroResource? GetActiveHero() => Heroes.Find(hero => hero.Active);

    /// <summary>The first hero where none is the main one.</summary>
    public HeroResource? GetMainHero() => GetHero(MainHeroResourceId) ?? Heroes.FirstOrDefault();

    /// <summary>
    /// Compares the names exactly, so "Ana" and "ana" count as different.
    /// </summary>
    public bool HasHeroWithName(string name) => Heroes.Exists(hero => hero.Name == name);

    public ItemResource? GetItem(long resourceId) => Items.Find(item => item.ResourceId == resourceId);

    public bool TryGetItem(long resourceId, [NotNullWhen(true)] out ItemResource? item) =>
        (item = GetItem(resourceId)) != null;

    public ItemResource? GetItemBytItemId(int itemId) => Items.Find(item => item.ItemId == itemId);

    public bool TryGetItemByItemId(int itemId, [NotNullWhen(true)] out ItemResource? item) =>
        (item = GetItemBytItemId(itemId)) != null;

    public SpellResource? GetSpell(long resourceId) => AllSpells.Find(spell => spell.ResourceId == resourceId);

    public bool TryGetSpell(long resourceId, [NotNullWhen(true)] out SpellResource? spell) =>
        (spell = GetSpell(resourceId)) != null;

    public SpellResource? GetSpellBySpellId(int spellId) => AllSpells.Find(spell => spell.SpellId == spellId);

    public MinionResource? GetMinion(long resourceId) => Minions.Find(minion => minion.ResourceId == resourceId);

    public bool TryGetMinion(long resourceId, [NotNullWhen(true)] out MinionResource? minion) =>
        (minion = GetMinion(resourceId)) != null;

    public MinionResource? GetMinionByMinionId(int minionId) => Minions.Find(minion => minion.MinionId == minionId);

    /// <summary>
    /// The out value is 0 when there is no such minion, so callers should go by the returned bool.
    /// With several minions of this id, it is the resource id of the first.
    /// </summary>
    public bool HasMinion(int minionId, out long firstMinionResourceId)
    {
        var minion = GetMinionByMinionId(minionId);
        firstMinionResourceId = minion?.ResourceId ?? 0;
        return minion != null;
    }

    /// <summary>
    /// Asks RootResource rather than the Collectables list. A resource that exists but is not an
    /// ICollectable comes back as null.
    /// </summary>
    public ICollectable? GetCollectable(long resourceId) =>
        RootResource.GetResourceByResourceId(resourceId) as ICollectable;

    public bool TryGetCollectable(long resourceId, [NotNullWhen(true)] out ICollectable? collectable) =>
        (collectable = GetCollectable(resourceId)) != null;

    /// <summary>
    /// Gives false both when the id is unknown and when the resource is of another type than T, so
    /// the caller can't tell the two apart.
    /// </summary>
    public bool TryGetResource<T>(long resourceId, [NotNullWhen(true)] out T? resource) where T : WrappedResource =>
        (resource = RootResource.GetResourceByResourceId(resourceId) as T) != null;
}
