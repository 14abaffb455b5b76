namespace Ostrevan;

/// <summary>What an administrator changes about the kingdom. −1 and empty texts leave it as it is.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Social+KingdomChanges")]
public sealed class KingdomChanges
{
    /// <summary>Empties a message: the server takes blanks away, but leaves alone what comes empty.</summary>
    public const string NoMessage = " ";

    [BlobPack] public string Name = "";
    [BlobPack] public string RecruitmentMessage = "";
    [BlobPack] public string LoginMessage = "";
    [BlobPack] public Kingdom.KingdomSettingsFlag KingdomSettings = Kingdom.KingdomSettingsFlag.Invalid;
    [BlobPack] public int WeeklyCrestRequirement = -1;
    [BlobPack] public int MinimumHeroLevel = -1;
    [BlobPack] public int MinimumCitadelLevel = -1;
    [BlobPack] public int IsInviteOnly = -1;
    [BlobPack] public int PlayStyle = -1;
    [BlobPack] public int ChapterBackgroundIndex = -1;
    [BlobPack] public int DefenseEnvironmentIndex = -1;
    [BlobPack] public KingdomRankNameChange[] RankNameChanges = [];

    int[] Numbers =>
    [
        WeeklyCrestRequirement, MinimumHeroLevel, MinimumCitadelLevel, IsInviteOnly, PlayStyle, ChapterBackgroundIndex,
        DefenseEnvironmentIndex,
    ];

    /// <param name="rankType">Which form of the title: 0 or 1.</param>
    public void AddRankNameChange(int rank, int rankType, string rankName) =>
        RankNameChanges = [.. RankNameChanges, new() { Rank = rank, RankType = rankType, RankName = rankName }];

    public bool HasChanges() =>
        Name != "" || RecruitmentMessage != "" || LoginMessage != "" || KingdomSettings != Kingdom.KingdomSettingsFlag.Invalid
        || Array.Exists(Numbers, number => number >= 0) || RankNameChanges.Length > 0;
}

/// <summary>A new title for those of one rank.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Social+KingdomChanges+KingdomRankNameChanges")]
public sealed class KingdomRankNameChange
{
    [BlobPack] public int Rank;
    [BlobPack] public string RankName = "";
    /// <inheritdoc cref="KingdomMemberInfo.KingdomRankType"/>
    [BlobPack] public int RankType;
}
