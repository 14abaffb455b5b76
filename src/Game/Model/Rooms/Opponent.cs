namespace Ostrevan;

/// <summary>Another player, with the hero who is to be fought.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_PvP+Opponent")]
public sealed class Opponent : IMemberInfo
{
    [BlobPack] public int GearScore;
    [BlobPack] public CharacterDataProgress? HeroDataProgress;
    [BlobPack] public int HeroPowerLevel;
    [BlobPack] public long HeroResourceId;
    [BlobPack] public long MemberId;
    [BlobPack] public string MemberName = "";
    [BlobPack] public OpponentMinionData?[] Minions = [null, null];
    [BlobPack] public PlatformType PlatformType;
    [BlobPack] public string PlatformUserId = "";
    [BlobPack] public string PlatformUsername = "";

    /// <summary>What a victory was worth when the opponent was found.</summary>
    [BlobPack] public int PointValue;
    [BlobPack] public int PortraitFrameIndex;

    /// <summary>-1 for none.</summary>
    [BlobPack] public long TourneyLeaderboardEntryId = -1;
    [BlobPack] public int TrophyCount;

    long IMemberInfo.MemberId => MemberId;
    string IMemberInfo.Name => MemberName;
    int IMemberInfo.PortraitFrameIndex => PortraitFrameIndex;
    string IMemberInfo.PlatformUsername => PlatformUsername;
    string IMemberInfo.PlatformUserId => PlatformUserId;
    PlatformType IMemberInfo.PlatformType => PlatformType;
    long IMemberInfo.KingdomId => 0;
    string IMemberInfo.KingdomName => "";
    long IMemberInfo.KingdomNameAuthorMemberId => 0;

    /// <summary>What a victory is worth to a player who is dressed as now.</summary>
    public int GetPointValue(Member player) => GameVariables.Inst.PvP.GetPointValue(
        BattleGameUtility.CalculatePowerLevelForVersus(player.GetActiveHero()!.GetCharacterDataProgress(
            player, isPvP: true, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: true), calculateStats: false),
        HeroPowerLevel);

    public static Opponent BlobPackCreate(int typeHash) => new();
}
