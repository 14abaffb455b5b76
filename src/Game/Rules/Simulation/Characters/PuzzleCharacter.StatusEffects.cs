namespace Ostrevan;

public partial class PuzzleCharacter
{
    /// <summary>While a hit is foreseen, effects that have no more turns than these left are gone.</summary>
    int? foreseenTurns;

    public bool IsStunned => HasStatusEffect(Constants.STUN_STATUS_ID);
    public bool CanAttack => !IsStunned;
    public bool CanBlock => !IsStunned;

    /// <summary>Then matches bring no mana.</summary>
    public bool IsSilenced => HasStatusEffect("Silence");

    public bool HasStatusEffect(string statusEffectId) =>
        CurrentStatusEffects.TryGetValue(statusEffectId, out var trackers) && trackers.Count > 0;

    public int GetStatusEffectStackCount(string statusEffectId) =>
        CurrentStatusEffects.TryGetValue(statusEffectId, out var trackers) ? trackers.GetStackCount() : 0;

    public int GetStatusEffectTurnsRemaining(string statusEffectId) =>
        CurrentStatusEffects.TryGetValue(statusEffectId, out var trackers) ? trackers.GetTurnsRemaining() : 0;

    public List<string> GetStatusEffectsList(bool debuffs, bool cleanseableOnly, bool visibleOnly)
    {
        var ids = new List<string>();
        foreach (var (effect, _, _) in ActiveStatusEffects())
        {
            if (visibleOnly && !effect.InvokeShowIconInBattle()) continue;
            if (effect.InvokeIsDebuff() != debuffs) continue;
            if (cleanseableOnly && !CurrentStatusEffects[effect.Id].CanCleanse()) continue;
            ids.Add(effect.Id);
        }
        ids.Sort(StringComparer.InvariantCulture);
        return ids;
    }

    /// <summary>Returns the stacks that the character has afterwards.</summary>
    public int AddStatusEffect(
        BattleStatusEffect statusEffect, int duration, int sourceCharacterId, int stackCount, out int appliedDuration,
        int statusEffectElement, bool canCleanse)
    {
        var id = statusEffect.Id;
        var behaviour = statusEffect.StatusStackBehaviour;
        appliedDuration = InvokeOnPreApplyStatusEffect(
            id, duration, stackCount, canCleanse, statusEffect.InvokeIsDebuff());
        if (appliedDuration == 0) return GetStatusEffectStackCount(id);

        if (!CurrentStatusEffects.TryGetValue(id, out var trackers)) CurrentStatusEffects[id] = trackers = [];
        var isNew = trackers.Count == 0
            || behaviour is not (StatusEffectBehaviourType.ResetDuration or StatusEffectBehaviourType.AddDuration
                or StatusEffectBehaviourType.Ignore or StatusEffectBehaviourType.AddStackNoDuration);
        if (isNew)
        {
            var (turns, stacks) = behaviour switch
            {
                StatusEffectBehaviourType.AddDuration => (stackCount * appliedDuration, 1),
                StatusEffectBehaviourType.ResetDuration or StatusEffectBehaviourType.Ignore => (appliedDuration, 1),
                _ => (appliedDuration, stackCount),
            };
            trackers.Add(
                new StatusEffectTracker(id, turns, sourceCharacterId, statusEffectElement, canCleanse, stacks));
        }
        else if (behaviour != StatusEffectBehaviourType.Ignore)
            Renew(trackers[0], behaviour, appliedDuration, stackCount);

        if (isNew || behaviour != StatusEffectBehaviourType.Ignore)
            statusEffect.InvokeOnApplyStatusEffect(
                CharacterId, stackCount, trackers.GetStackCount(), trackers.GetElement(), isNew);
        RecalculateStats();
        return GetStatusEffectStackCount(id);
    }

    /// <param name="statusEffectInstanceId">Below 0 for all.</param>
    public int RemoveStatusEffect(
        BattleStatusEffect statusEffect, int statusEffectInstanceId,
        BattleActionRemoveStatusEffect.RemovalType removalType)
    {
        var stacksLeft = 0;
        if (CurrentStatusEffects.TryGetValue(statusEffect.Id, out var trackers))
        {
            var stacksRemoved = RemoveTracker(trackers, statusEffect.Id, statusEffectInstanceId);
            stacksLeft = FinishRemoval(statusEffect, trackers, stacksRemoved, removalType);
        }
        else
            Debug.LogError(
                $"CharacterId ({CharacterId}, CharacterData Id: {CharacterProgress!.Id} {CharacterProgress.FileBase}) "
                + $"does not have {statusEffect.Id}");
        RecalculateStats();
        return stacksLeft;
    }

    /// <param name="stacksToRemove">Below 0 for all.</param>
    public int ReduceStatusEffect(
        BattleStatusEffect statusEffect, int stacksToRemove, BattleActionRemoveStatusEffect.RemovalType removalType)
    {
        var stacksLeft = 0;
        if (CurrentStatusEffects.TryGetValue(statusEffect.Id, out var trackers))
        {
            RemoveStacks(trackers, stacksToRemove);
            stacksLeft = FinishRemoval(statusEffect, trackers, stacksToRemove, removalType);
        }
        else Debug.LogError($"CharacterId ({CharacterId}) does not have {statusEffect.Id}");
        RecalculateStats();
        return stacksLeft;
    }

    /// <summary>What runs out stays until the actions that this queues remove it.</summary>
    /// <param name="statusEffectId">Empty for all.</param>
    public void ReduceStatusEffectDuration(
        BattleInstance battleInstance, BattleGame battleGame, string statusEffectId, int tickDownAmount)
    {
        foreach (var (id, trackers) in CurrentStatusEffects)
        {
            if (!string.IsNullOrEmpty(statusEffectId) && id != statusEffectId) continue;

            // From the last to the first, so that no removal changes the place of a later one.
            for (var i = trackers.Count - 1; i >= 0; i--)
            {
                if (trackers[i].Duration <= 0) continue;
                trackers[i].Duration -= tickDownAmount;
                if (trackers[i].Duration < 1)
                    battleInstance.QueueAction(
                        new BattleActionRemoveStatusEffect(
                            CharacterId, id, i, checkDuration: true, battleGame,
                            BattleActionRemoveStatusEffect.RemovalType.Normal));
            }
        }
    }

    /// <summary>Removes effects picked at random.</summary>
    public void RemoveStatusEffects(
        BattleInstance battleInstance, BattleGame battleGame, int amountToRemove, bool debuffs,
        BattleActionRemoveStatusEffect.RemovalType removalType)
    {
        var candidates = GetStatusEffectsList(debuffs, cleanseableOnly: false, visibleOnly: false);
        for (var removed = 0; removed < amountToRemove && candidates.Count > 0;)
        {
            // Every candidate costs a draw, also one that stays.
            var id = candidates.GetRandomAndRemove(battleGame.GameRNGoddess)!;
            if (!CurrentStatusEffects[id].CanCleanse()) continue;
            battleInstance.QueueAction(
                new BattleActionRemoveStatusEffect(CharacterId, id, -1, checkDuration: false, battleGame, removalType));
            removed++;
        }
        RecalculateStats();
    }

    /// <param name="action">Takes the effect, its stacks and its element.</param>
    public void DoActionOnStatusEffects(Action<BattleStatusEffect, int, int> action)
    {
        foreach (var (effect, stackCount, element) in ActiveStatusEffects()) action(effect, stackCount, element);
    }

    public void AddToStatusEffectBuffModifier(float addValue) =>
        StatusEffectBuffModifier = Math.Max(0, StatusEffectBuffModifier + addValue);

    public void AddToStatusEffectDebuffModifier(float addValue) =>
        StatusEffectDebuffModifier = Math.Max(0, StatusEffectDebuffModifier + addValue);

    public void AddToStatusEffectModifier(string statusEffectId, float addValue) =>
        StatusEffectModifiers[statusEffectId] =
            Math.Max(0, StatusEffectModifiers.GetValueOrDefault(statusEffectId, 1) + addValue);

    /// <summary>The effects on the character in the order of the map, which client and server share.</summary>
    IEnumerable<(BattleStatusEffect Effect, int StackCount, int Element)> ActiveStatusEffects() =>
        BattleGame == null || CurrentStatusEffects.Count == 0 ? [] : VisitStatusEffects(BattleGame);

    IEnumerable<(BattleStatusEffect Effect, int StackCount, int Element)> VisitStatusEffects(BattleGame battleGame)
    {
        foreach (var (id, all) in CurrentStatusEffects)
        {
            var trackers = foreseenTurns is { } turns ? all.FindAll(tracker => tracker.Duration < 0 || tracker.Duration > turns) : all;
            if (trackers.Count == 0) continue;
            if (battleGame.LoadedStatusEffectLuaObjects.TryGetValue(id, out var effect))
                yield return (effect, trackers.GetStackCount(), trackers.GetElement());
            else
                Debug.LogError(
                    $"{id} is not loaded in BattleInstance.LoadedStatusEffectLuaObjects dictionary!");
        }
    }

    static void Renew(StatusEffectTracker tracker, StatusEffectBehaviourType behaviour, int duration, int stackCount)
    {
        switch (behaviour)
        {
            case StatusEffectBehaviourType.ResetDuration:
                // What has no end stays without one.
                tracker.Duration = duration == -1 || tracker.Duration == -1 ? -1 : Math.Max(duration, tracker.Duration);
                break;
            case StatusEffectBehaviourType.AddDuration when duration == -1:
                tracker.Duration = -1;
                break;
            case StatusEffectBehaviourType.AddDuration when tracker.Duration != -1:
                tracker.Duration += stackCount * duration;
                break;
            case StatusEffectBehaviourType.AddStackNoDuration:
                tracker.StackValue += stackCount;
                break;
        }
    }

    static int RemoveTracker(List<StatusEffectTracker> trackers, string id, int instanceId)
    {
        if (instanceId >= trackers.Count)
        {
            Debug.LogError(
                $"Instance Id ({instanceId}) of status effect {id} is larger than the stack count of this status "
                + $"effect ({trackers.Count})");
            return 0;
        }
        var stacks = instanceId < 0 ? trackers.GetStackCount() : trackers[instanceId].StackValue;
        if (instanceId < 0) trackers.Clear();
        else trackers.RemoveAt(instanceId);
        return stacks;
    }

    static void RemoveStacks(List<StatusEffectTracker> trackers, int stacksToRemove)
    {
        if (stacksToRemove < 0) trackers.Clear();
        while (stacksToRemove > 0)
        {
            if (trackers.Count == 0)
            {
                Debug.LogWarning(
                    "Trying to remove more status effect stacks than we currently have: "
                    + $"{stacksToRemove} stacks remaining");
                return;
            }
            var stacks = Math.Min(trackers[0].StackValue, stacksToRemove);
            trackers[0].StackValue -= stacks;
            if (trackers[0].StackValue <= 0) trackers.RemoveAt(0);
            stacksToRemove -= stacks;
        }
    }

    int FinishRemoval(
        BattleStatusEffect statusEffect, List<StatusEffectTracker> trackers, int stacksRemoved,
        BattleActionRemoveStatusEffect.RemovalType removalType)
    {
        statusEffect.InvokeOnRemoveStatusEffect(
            CharacterId, stacksRemoved, trackers.GetStackCount(), trackers.GetElement(), removalType);
        var stacksLeft = trackers.GetStackCount();
        if (stacksLeft < 1) CurrentStatusEffects.Remove(statusEffect.Id);
        return stacksLeft;
    }
}
