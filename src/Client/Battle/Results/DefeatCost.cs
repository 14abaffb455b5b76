namespace Ostrevan.Client;

/// <summary>What a lost battle has cost besides the battle, in words.</summary>
static class DefeatCost
{
    const string Nothing = "[DEFEAT_DESC]";

    /// <summary>Whether one may try again for nothing.</summary>
    public static bool IsNothing(IPuzzleRoom<BattleInstance>? room) => TellLoss(room, trophies: null) == Nothing;

    /// <param name="trophies">The changes that a duel has brought.</param>
    public static string Tell(IPuzzleRoom<BattleInstance>? room, IReadOnlyList<ResourceChange>? trophies)
    {
        var loss = TellLoss(room, trophies);
        if (loss == Nothing && HasPaidToGetUp(room)) loss = "[DEFEAT_COST_REVIVE]";
        if (room is ClientRoom_Instance battle) loss = battle.AddRow(loss);
        return CountPoints(room) is > 0 and var points
            ? $"{loss.Localize()}\n{"[DEFEAT_POINTS]".Localize(points.Localize())}" : loss;
    }

    static bool HasPaidToGetUp(IPuzzleRoom<BattleInstance>? room) =>
        room?.GetPuzzleInstance().PuzzleGames.OfType<BattleGame>().Any(game => game.PlayerRevivesUsed > 0) == true;

    /// <summary>Those that a lost battle has brought.</summary>
    static int CountPoints(IPuzzleRoom<BattleInstance>? room) => room switch
    {
        ClientRoom_InstancePvP { ScoreRecorded: true } duel => duel.BattleScore,
        ClientRoom_InstanceLiveEvent { Gain: ChangeIntAdd { ResourceType: "Score" } score } => score.Value,
        _ => 0,
    };

    static string TellLoss(IPuzzleRoom<BattleInstance>? room, IReadOnlyList<ResourceChange>? trophies) => room switch
    {
        ClientRoom_InstancePvP { TourneyId: not 0 } => trophies?.OfType<ChangeIntRemove>().LastOrDefault() is { } lost
            ? "[DEFEAT_COST_TROPHIES]".Localize(lost.GetAmount(alwaysPositive: true).Localize()) : "[DEFEAT_COST_TOKEN]",
        ClientRoom_InstanceKingdomDefense { PlayerDamageDone: > 0 and var damage } =>
            $"{"[DEFEAT_COST_KINGDOM_FIGHT]".Localize()}\n{"[DEFEAT_COST_KINGDOM_DEFENSE]".Localize(damage.Localize())}",
        ClientRoom_InstanceKingdomDefense => "[DEFEAT_COST_KINGDOM_FIGHT]",
        ClientRoom_InstanceRuleSetAdventureEvent { IsEventOver: true } or ClientRoom_InstanceLiveEvent { IsEventOver: true } =>
            "[DEFEAT_COST_EVENT_OVER]",
        ClientRoom_InstanceLiveEvent => "[DEFEAT_COST_LIVEEVENT]",
        ClientRoom_InstanceRuleSetAdventureEvent adventure =>
            adventure.HasAnotherMorning ? "[DEFEAT_COST_ADVENTURE]" : "[DEFEAT_COST_ADVENTURE_LAST_DAY]",
        IInstanceRoomSeason { CostsEnergy: true } => "[DEFEAT_COST_SEASON]",
        _ => Nothing,
    };
}
