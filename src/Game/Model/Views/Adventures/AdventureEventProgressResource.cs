namespace Ostrevan;

/// <summary>A run through an adventure that is part of a timed event.</summary>
public class AdventureEventProgressResource : AdventureProgressResource
{
    public AdventureEventProgressResource() => CollectedGems.SetParent(this);

    public int EventId => GetInt(NameHash.EventId, AdventureId);
    public long ActiveHeroId => GetLong(NameHash.ActiveHeroId);
    public override int Energy => GetInt(NameHash.Energy);
    public override int EnergyMax => GetInt(NameHash.EnergyMax);
    public override bool UnlimitedEnergy => GetInt(NameHash.UnlimitedEnergy) == 1;
    public override long EndDate => GetLong(NameHash.EndDate);
    public override bool RewardCollected => GetInt(NameHash.RewardCollected) == 1;

    /// <summary>Whether this is the hero who has set out.</summary>
    public bool IsOf(HeroResource? hero) => ActiveHeroId == 0 || ActiveHeroId == hero?.ResourceId;

    /// <summary>Another hero than the one who has set out is unhurt.</summary>
    public bool IsHurt(HeroResource? hero) => RemainingLife >= 0 && IsOf(hero);

    /// <summary>Whoever has set out lies on the road, which is lost without them.</summary>
    public bool IsHeroDown => RemainingLife == 0 && !Completed;

    /// <summary>It brings new energy and heals everybody. After the last day there is none.</summary>
    public long? FindNextMorning() =>
        GameVariables.GetNextDailyReset(Member!.LastResetDate) is var morning && morning < EndDate ? morning : null;

    /// <summary>By difficulty.</summary>
    public BitArrayWrapper CollectedGems { get; } = new("CollectedFlags", 1);

    /// <summary>Gems are won once at each difficulty, for they buy the energy to go again.</summary>
    /// <param name="rewards">Of the difficulty.</param>
    public ResourceChange[] LeaveOutCollectedGems(ResourceChange[] rewards, int difficulty) =>
        CollectedGems.IsSet(difficulty)
            ? Array.FindAll(rewards, reward => reward.GetResourceHash() != Constants.Resources.GemHash) : rewards;

    public override void OnAdd(WrappedResource? parentResource)
    {
        Member!.AdventureEvents.Add(this);
        base.OnAdd(parentResource);
    }

    public override void OnRemove(WrappedResource? parentResource)
    {
        Member!.AdventureEvents.Remove(this);
        base.OnRemove(parentResource);
    }

    // Recipes that create, copy and reset a run.

    public static ChangeObjectAdd Create(
        AdventureData adventure, int eventId, long activeHeroId, int difficulty, int startEnergy, int maxEnergy,
        long endDate, bool active, bool rewardCollected, bool unlimitedEnergy, string[]? permanentModifiers)
    {
        var run = CreateWithType(adventure, difficulty, active, "AdventureEventProgress", permanentModifiers);
        run.Then =
        [
            .. run.Then!,
            .. EventFields(eventId, activeHeroId, startEnergy, maxEnergy, unlimitedEnergy, endDate, rewardCollected),
        ];
        return run;
    }

    /// <inheritdoc cref="AdventureProgressResource.CreateFrom"/>
    public static ChangeObjectAdd CreateFrom(AdventureEventProgressResource progress, int difficulty) => new(
        "AdventureEventProgress",
        [
            .. progress.CopyPosition(difficulty),
            new ChangeIntSet("Completed", progress.Completed.AsInt()),
            new ChangeIntSet("RemainingLife", progress.RemainingLife),
            .. progress.CopyEvent(),
            .. progress.CopyCompletedNodes(),
            .. progress.CreateModifiers(),
            .. progress.CloneSteps(),
        ]);

    public override ChangeNavigate CopyTo(AdventureProgressResource other, int difficulty)
    {
        if (other is not AdventureEventProgressResource)
            throw new ArgumentException("An event's run can only be copied to another one.", nameof(other));
        return With(base.CopyTo(other, difficulty), CopyEvent());
    }

    public override ChangeNavigate ResetProgress(AdventureData adventureData, int startingNode, bool retainEnergy)
    {
        var reset = base.ResetProgress(adventureData, startingNode, retainEnergy);
        return retainEnergy ? reset : With(reset, new ChangeIntSet("Energy", Math.Max(0, EnergyMax)));
    }

    /// <summary>Also opens the persistent shop anew. Bought boosters stay bought; energy stays as it is.</summary>
    public ChangeNavigate ResetProgress(
        AdventureEventData eventData, AdventureData adventureData, int startingNode, bool retainEnergy)
    {
        var reset = base.ResetProgress(adventureData, startingNode, retainEnergy: false);
        if (PersistentShopProgress is not { PurchaseCount: { Length: > 0 } purchases } shop) return reset;

        var boosters = Enumerable.Range(0, purchases.Length).Where(i =>
            purchases[i] >= 1
            && eventData.AvailableProducts?.ElementAtOrDefault(i)?.ShopCategory == AdventureShopCategory.Booster);
        return With(reset, shop.ResetProgress([.. boosters]));
    }

    ResourceChange[] CopyEvent() => EventFields(
        EventId == -1 ? AdventureId : EventId, ActiveHeroId, Energy, EnergyMax, UnlimitedEnergy, EndDate,
        RewardCollected);

    static ResourceChange[] EventFields(
        int eventId, long activeHeroId, int energy, int energyMax, bool unlimitedEnergy, long endDate,
        bool rewardCollected) =>
    [
        new ChangeIntSet("EventId", eventId),
        new ChangeLongSet("ActiveHeroId", activeHeroId),
        new ChangeIntSet("Energy", energy),
        new ChangeIntSet("EnergyMax", energyMax),
        new ChangeIntSet("UnlimitedEnergy", unlimitedEnergy.AsInt()),
        new ChangeLongSet("EndDate", endDate),
        new ChangeIntSet("RewardCollected", rewardCollected.AsInt()),
    ];

    static ChangeNavigate With(ChangeNavigate navigation, params ResourceChange[] more)
    {
        navigation.Then = [.. navigation.Then!, .. more];
        return navigation;
    }
}
