namespace Ostrevan.Client;

/// <summary>What a building of the citadel tells from afar.</summary>
/// <param name="Stage">0 as long as nobody lives there; then 1 to 3, each with an outline of its own.</param>
/// <param name="IsReady">A lantern burns, and a parcel lies on the doorstep.</param>
/// <param name="IsWorking">The chimney smokes.</param>
/// <param name="CanGrow">A scaffold stands beside it, with a green flag.</param>
/// <param name="HasFollower">Who lives there is at home, and stands in front.</param>
public readonly record struct TownBuilding(
    int Stage, bool IsReady = false, bool IsWorking = false, bool CanGrow = false, bool HasFollower = true)
{
    public const int MostStages = 3;

    public bool IsLivedIn => Stage > 0;
}
