namespace Ostrevan.Client;

/// <summary>Something that the platform counts for the player.</summary>
public sealed class UserStat(string id, bool isInt)
{
    public string Id { get; } = id;
    public float Data { get; private set; }

    /// <summary>Halves go to the even number.</summary>
    public void UpdateValue(float value) => Data = isInt ? MathF.Round(value) : value;
}
