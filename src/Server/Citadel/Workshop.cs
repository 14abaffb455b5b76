using static Ostrevan.Constants.Followers;
using static Ostrevan.GameVariables.CrafterRecipeNames;

namespace Ostrevan.Server.Citadel;

/// <summary>Has followers make something.</summary>
sealed class Workshop(Session session)
{
    readonly Member member = session.Member!;

    /// <summary>What takes its time, and is collected later.</summary>
    public IEnumerable<ResourceChange> Begin(int follower)
    {
        var crafter = member.FindFollower(follower, Mage, Locksmith, Stablemaster, Runesmith);
        crafter.RequireIdle();
        CountCraft();
        return member.Follow(crafter.GetCraftingCostRecipe());
    }

    /// <summary>What is given at once.</summary>
    public IEnumerable<ResourceChange> Make((int Follower, int Recipe, PackedChoice Choice) wanted)
    {
        var crafter = member.FindFollower(wanted.Follower, Armorer, Artisan, Weaponsmith, Hunter);
        crafter.RequireIdle();
        var recipe = crafter.GetCraftRecipeLevelsAndNames().ElementAtOrDefault(wanted.Recipe)?.RecipeName;
        if (recipe == null || IsReforge(recipe)) throw new RefusedException("[ERROR]");
        CountCraft();
        return
        [
            .. member.Follow(GameVariables.GetFollowerCraftingCostRecipe(recipe, crafter.Type, crafter.Level)),
            .. new Products(crafter, session.Server.Recipes, session.Server.Random).Make(recipe, wanted.Choice.Choice),
        ];
    }

    /// <summary>Room for more in the vaults, in packs. Each makes the next one of its kind dearer.</summary>
    public IEnumerable<ResourceChange> ExtendVaults((int Follower, int Gear, int Spells, int Minions, ShownPrice Price) packs)
    {
        var guard = member.FindFollower(packs.Follower, Guard);
        if (!GameVariables.CanBuildShelves(guard)) throw new RefusedException("[ERROR]");
        (int Count, ResourceCapType Vault, string Times, int Made)[] wanted =
        [
            (packs.Gear, ResourceCapType.GearType, "TimesCraftedGearSlots", guard.TimesCraftedGearSlots),
            (packs.Spells, ResourceCapType.Spell, "TimesCraftedSpellSlots", guard.TimesCraftedSpellSlots),
            (packs.Minions, ResourceCapType.Minion, "TimesCraftedMinionSlots", guard.TimesCraftedMinionSlots),
        ];
        if (Array.Exists(wanted, pack => pack.Count < 0
            || pack.Count > 0 && !GameVariables.HasRoomForShelves(member.GetResourceCap(pack.Vault), pack.Count)))
            throw new RefusedException("[ERROR]");
        wanted = Array.FindAll(wanted, pack => pack.Count > 0);
        if (wanted.Length == 0) throw new RefusedException("[ERROR]");
        ResourceChange[] price =
        [
            new ChangeIntRemove("Ore", -wanted.Sum(pack => GameVariables.GetGuardCraftingOreCost(pack.Made, pack.Count))),
            new ChangeIntRemove("Crystal_Guard", -wanted.Sum(pack => GameVariables.GetGuardCraftingCrystalCost(pack.Made, pack.Count))),
        ];
        Till.RequireShown(packs.Price, price);
        CountCraft(wanted.Sum(pack => pack.Count));
        return
        [
            .. price,
            .. wanted.Select(pack => new ChangeIntAdd($"VaultCapacity{pack.Vault}", pack.Count * GameVariables.GuardCraftingIncrementSize)),
            guard.With([.. wanted.Select(pack => new ChangeIntAdd(pack.Times, pack.Count))]),
        ];
    }

    void CountCraft(int things = 1) => session.Count(tasks => tasks.Add(Counted.Craft, things));
}
