namespace Ostrevan.Client;

/// <summary>What a way into battle shows of itself. Empty texts and negative numbers are left out.</summary>
sealed record BattleOffer
{
    const string Percent = "[N_PERCENT]";

    /// <summary>A text key or a name.</summary>
    public string Title { get; init; } = "";
    public string Extra { get; init; } = "";
    public string Full { get; init; } = "";
    public float Value { get; init; } = -1;
    public float Maximum { get; init; } = -1;
    public string ProgressKey { get; init; } = "[N_SLASH_N]";
    public string Icon { get; init; } = "";
    /// <summary>In place of the one icon; none when there is no such list.</summary>
    public string[]? Icons { get; init; }
    /// <summary>How much the player has of what is spent there, and of what.</summary>
    public string Purse { get; init; } = "";
    public bool IsClosed { get; init; }
    /// <summary>Its record has to be read before everything can be shown.</summary>
    public int AdventureToLoad { get; init; } = -1;

    /// <summary>Closed until the hero reaches the level that opens it.</summary>
    public BattleOffer Locked(AccountFlag flag) => Locked(LocalizationUtility.UnlockLevel(flag));

    public BattleOffer Locked(string reason) => this with { Title = "[LOCKED]", IsClosed = true, Full = reason };

    public BattleOffer WithChapter(int number) => this with { Extra = LocalizationManager.GetText("[CHAPTER_N]", number.ToNumeral()) };
    public BattleOffer WithPercent(float value) => this with { Value = value, Maximum = 100, ProgressKey = Percent };
    /// <param name="part">The one under way, from 1.</param>
    public BattleOffer WithPart(int part, int parts) => WithParts(part, parts) with { ProgressKey = ProgressBar.PartUnderWay };
    public BattleOffer WithParts(float value, float maximum) => this with { Value = value, Maximum = maximum };

    public BattleOffer WithDone(int value, int maximum) => WithParts(value, maximum) with { ProgressKey = ProgressBar.Done };

    /// <summary>How much of an energy is spent; nothing where there is none.</summary>
    public BattleOffer WithSpent(int energy, int maximum) => maximum < 1 ? this : WithDone(maximum - energy, maximum);
}
