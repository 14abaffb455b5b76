using static Ostrevan.Utility.CollectableUtility;

namespace Ostrevan.Server.Collectables;

/// <summary>Takes collectables apart for what is in them.</summary>
sealed class Salvage(Session session)
{
    readonly GameServer server = session.Server;
    readonly Member member = session.Member!;

    /// <summary>One by one, what is locked stays.</summary>
    public ResourceChange[] TakeOne(ICollectable collectable) =>
        collectable.IsLocked() ? throw new RefusedException(CONSUME_ERROR_USER_LOCKED) : TakeAll([collectable]);

    /// <summary>All or nothing. Whoever chose something locked among many was asked about it.</summary>
    public ResourceChange[] TakeAll(ICollectable[] collectables)
    {
        if (collectables.Distinct().Count() < collectables.Length) throw new RefusedException("[ERROR]");
        foreach (var collectable in collectables) Check(collectable);
        if (collectables.Any(IsWeapon) && !member.Items.Exists(item => IsWeapon(item) && !collectables.Contains(item)))
            throw new RefusedException("[ERROR_NO_WEAPON_EQUIPPED]");
        foreach (var rarity in collectables.Where(collectable => !collectable.IsAsBrought()).Select(collectable => collectable.RarityIndex))
            session.Count(tasks => tasks.Add(Counted.Salvage, 1, wanted => wanted.Int <= rarity));
        var changes = new List<ResourceChange>();
        foreach (var collectable in collectables) collectable.RemoveCollectableFromActiveLoadouts(member, changes);
        return [.. changes, .. collectables.Select(collectable => new ChangeObjectRemove(collectable.ResourceId)),
            .. collectables.SelectMany(FindRewards)];
    }

    void Check(ICollectable collectable)
    {
        if (collectable.IsMinion() && member.IsMinionOnMission(collectable.ResourceId))
            throw new RefusedException("[CONSUME_ERROR_MINION_BUSY]");
        // A hero without one cannot be shown.
        if (collectable.GetBaseData<SpellData>() is { IsUltimateSpell: true } && collectable.IsEquippedInAnyLoadout(member, out _))
            throw new RefusedException("[CONSUME_ERROR_EQUIPPED]");
    }

    static bool IsWeapon(ICollectable collectable) => collectable.GetBaseData<ItemData>() is { Type: GearType.Weapon };

    IEnumerable<ResourceChange> FindRewards(ICollectable collectable) =>
    [
        .. GameVariables.Inst.GetSalvageGuaranteedRewards(collectable),
        .. GameVariables.Inst.GetSalvagePossibleRewards(collectable).Where(possible => server.Random.Range(0f, 100f) < possible.Chance)
            .Select(possible => possible.Reward),
    ];
}
