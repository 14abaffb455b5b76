namespace Ostrevan.Client;

/// <summary>What <c>RewardListMenu</c> is to show.</summary>
public sealed class RewardListData(IReadOnlyList<ResourceChange> rewards) : VyrnMenu.MenuData
{
    public IReadOnlyList<ResourceChange> Rewards { get; } = rewards;

    /// <summary>Why the list comes to whoever has not asked for it; empty for none.</summary>
    public string Heading { get; init; } = "";

    /// <summary>The rarity whose colour the list opens in.</summary>
    public int OpenRarityColor { get; init; }

    /// <summary>Whose score is won; Count for none.</summary>
    public PvPTourneyData.TourneyType TourneyType { get; init; } = PvPTourneyData.TourneyType.Count;

    /// <summary>0 for none.</summary>
    public long LiveEventId { get; init; }
    public string BackgroundImageAddress { get; init; } = "";

    /// <summary>In place of closing.</summary>
    public Action? OnCloseOverride { get; init; }

    /// <summary>What a beginner is taught here; Invalid lets the list choose.</summary>
    public Tutorials.StepId RunTutorial { get; init; }
    public string OnPushAudioEvent { get; init; } = "";

    /// <summary>What a new level has opened. The banner of that level tells.</summary>
    public IReadOnlyList<ResourceChange> LevelUpRewards { get; init; } = [];

    /// <summary>The owner of currencies that the account does not hold itself.</summary>
    public IResourceCurrencyParent? ResourceCurrencyParent { get; init; }
}
