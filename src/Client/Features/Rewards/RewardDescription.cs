using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>What the reward list tells of a reward beside its picture.</summary>
/// <param name="Name">A key or a text, as is the help.</param>
/// <param name="Level">0 for none.</param>
/// <param name="Amount">None where there is nothing to count.</param>
/// <param name="Rarity">−1 for none.</param>
/// <param name="Element">−1 for none.</param>
sealed record RewardDescription(string Name, string Help, int Level = 0, long? Amount = null, int Rarity = -1, int Element = -1)
{
    public static RewardDescription Of(ResourceChange reward, Member member, RewardListData data, StatusEffectBook effects,
        IReadOnlyList<LiveEventData> liveEvents) => reward switch
        {
            ChangeObjectAdd added when added.IsCollectable() => OfCollectable(added, member),
            ChangeObjectAdd added when added.IsChest() => OfChest(added),
            ChangeObjectAdd added when added.IsFollower() =>
                new(CitadelFollowerName(added.ResourceType), CitadelDescription(added.ResourceType)),
            ChangeIntAdd add => OfAmount(add, member, data, liveEvents),
            ChangeLongAdd add => new(GetResourceName(add), GetResourceDescription(add), Amount: add.Value),
            ChangeIntSet { ResourceType: "BattlePassType" } pass =>
                new(GetResourceName(pass.Hash, pass.Value), $"[QUEST_PASS_TYPE_{pass.Value:00}_SUBTITLE_UNLOCKED]"),
            ChangeIntSet set => new(GetResourceName(set), GetResourceDescription(set), Amount: set.Value),
            ChangeBitArrayFlagAdd flag => new(GetResourceName(flag), LocalizationUtility.GetResourceDescription(flag)),
            _ when reward.GetBattleModifier() is { } modifier => OfModifier(modifier, effects),
            _ => new("", ""),
        };

    static RewardDescription OfCollectable(ChangeObjectAdd added, Member member)
    {
        added.GetCollectableVariables(out var level, out var rarity, out var element, out _);
        var owned = member.GetNumCollectablesOfType(added.Hash, out var capType);
        var cap = member.GetResourceCap(capType);
        var count = "[N_SLASH_N]".Localize(
            owned > cap ? TextUtility.ColorString("Resource_Cap", owned.Localize()) : owned.Localize(), cap.Localize());
        var room = $"[{capType.ToString().ToUpperInvariant()}_VAULT_CAPACITY]".Localize(count);
        var help = $"{TellUse(added, member)}\n\n{room}".TrimStart();
        return new(
            CollectableUtility.GetCollectableName(added), AddCapHelp(help, owned > cap, capType, member),
            level, Rarity: rarity, Element: element);
    }

    /// <summary>What it would do for the active hero. Of what is gone again there is nothing to tell.</summary>
    static string TellUse(ChangeObjectAdd added, Member member)
    {
        if (!member.TryGetCollectable(added.ResourceId, out var owned) && added.ResourceId > 0) return "";
        var level = member.GetActiveHero()?.Level ?? 1;
        return owned?.CreateLoadoutProgress(level) switch
        {
            ItemDataProgress item => TellUse(item, BetterGear.FindWorn(item, member)),
            SpellDataProgress spell => LocalizationUtility.SpellDescription(spell, member.GetActiveHeroStatsWith(spell)),
            _ => GetResourceDescription(added.Hash).Localize(),
        };
    }

    static string TellUse(ItemDataProgress item, ItemDataProgress? worn)
    {
        var stat = item.GetPrimaryDisplayableStat(worn?.ItemStats);
        string?[] lines =
        [
            stat == null ? null : "[STAT_WITH_VALUE]".Localize(stat.Value, stat.LabelCode.Localize().AfterNumber())
                + $" {stat.CompareValue}".TrimEnd(),
            LocalizationUtility.CreateLocalizedEnumeration(
                (item.Attributes ?? []).Select(attribute => GetAttributeNameValue(attribute.Key).Localize(attribute.Value.Localize()))),
            item.AbilityUnlocked ? item.GetAbilityOrFlavour() : null,
        ];
        return string.Join("\n", lines.Where(line => !string.IsNullOrEmpty(line)));
    }

    static RewardDescription OfChest(ChangeObjectAdd chest)
    {
        chest.GetChestVariables(out var tier, out _, out var level, out _);
        return new(GetResourceName(chest.Hash, tier), GetResourceDescription("CHEST"), level);
    }

    static RewardDescription OfModifier(BattleData.BattleMod modifier, StatusEffectBook effects)
    {
        var id = modifier.StatusEffectBaseId ?? "";
        var effect = effects.Find(modifier.StatusEffectBaseId);
        return new(
            AdventureModifier(modifier.Target).Localize(GetStatusEffectName(id).Localize()),
            LocalizationUtility.GetStatusEffectDescription(id, -1)
                .Localize([.. effect?.InvokeGetDisplayValueForStatusEffectStacks(modifier.StackCount) ?? []]));
    }

    /// <summary>Also says how much of it the player has now.</summary>
    static RewardDescription OfAmount(
        ChangeIntAdd add, Member member, RewardListData data, IReadOnlyList<LiveEventData> liveEvents)
    {
        var name = GetResourceName(add);
        var help = GetResourceDescription(add);
        // Some amounts belong to nobody's purse.
        long? owned = member.RootResource.Definition.IntFieldAllowed(add.Hash) ? add.GetAmountOwnedFromMember(member) : null;
        switch (add)
        {
            case ChangeIntAddEnergy energy:
                (name, help, owned) = (GetEnergyName(energy.TokenType),
                    GetResourceDescription(AssetAddressConstants.EnergyFileBase(energy.TokenType)), GetEnergy(energy, member, liveEvents));
                break;
            case ChangeIntAddSeasonCurrency currency:
                var season = member.GetSeasonProgressByFileBase(currency.SeasonType ?? "");
                (name, help, owned) = (SeasonCurrencyName(currency.SeasonType ?? ""),
                    GetResourceDescription(currency), season?.SeasonCurrency);
                break;
            case { ResourceType: "Horns" }:
                owned = member.GetBattlePass(member.LastResetDate)?.Horns ?? 0;
                break;
            case { ResourceType: "VipTotalDays" }:
                owned = member.VIPDaysRemaining;
                break;
            case { ResourceType: "BankToken" }:
                owned = add.Value + add.From;
                break;
            case { } when data.LiveEventId != 0 && ResourceCache.IsLiveEventScore(add.Hash):
                owned = member.GetLiveEventProgress(data.LiveEventId)?.Score ?? 0;
                break;
            case { } when RewardUtility.GetCurrencyFileBase(add.Hash, data.ResourceCurrencyParent) is { } currency:
                (name, help) = RewardUtility.DescribeCurrency(currency);
                owned = data.ResourceCurrencyParent!.GetInt(add.Hash);
                break;
        }
        return new(name, owned is { } now ? DescribeOwned(help, now, add!.ResourceType, member) : help,
            Amount: add!.Value == 0 ? null : add.Value);
    }

    /// <summary>Every event has its own. None while there is no such event, or the player has not been there.</summary>
    static long? GetEnergy(ChangeIntAddEnergy energy, Member member, IReadOnlyList<LiveEventData> liveEvents)
    {
        var name = energy.ResourceType == "EnergyMax" ? energy.TokenType[..^"Max".Length] : energy.TokenType;
        return Enum.TryParse<LiveEventType>(name, out var type) && liveEvents.FirstOrDefault(live => live.EventType == type) is { } current
            ? member.GetLiveEventProgress(current.EventId)?.GetInt(energy.Hash) : null;
    }

    static string DescribeOwned(string help, long owned, string resourceType, Member member)
    {
        var amount = owned.Localize();
        var isFull = false;
        var hasCap = Enum.TryParse<ResourceCapType>(resourceType, out var capType) && member.GetResourceCap(capType) < int.MaxValue;
        if (hasCap)
        {
            var cap = member.GetResourceCap(capType);
            isFull = owned >= cap;
            amount = $"{(isFull ? TextUtility.ColorString("Resource_Cap", amount) : amount)}/{cap.Localize()}";
        }
        var room = isFull && capType is ResourceCapType.Coin or ResourceCapType.Food or ResourceCapType.Ore
            ? "[RESOURCE_CAPPED_DESC]".Localize(GetResourceCapped(capType).Localize()) + " " : "";
        return AddCapHelp($"{help.Localize()}\n\n{room}{"[REWARD_LIST_CURRENT:N]".Localize(amount)}", isFull, capType, member);
    }

    static string AddCapHelp(string help, bool isFull, ResourceCapType capType, Member member) =>
        isFull && member.GetResourceCapIcreaseHelp(capType) is { } advice
            ? $"{help}\n{TextUtility.ColorString("Resource_Cap", advice.Localize())}" : help;
}
