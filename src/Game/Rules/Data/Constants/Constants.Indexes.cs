namespace Ostrevan;

/// <summary>Numbers that stay fixed because stored accounts, data files and scripts use them.</summary>
public static partial class Constants
{
    public const int MaxChestTier = 5;
    public const int MaxChestKeyTypes = 5;
    public const int MaxSingleBattleSlots = 3;
    public const int CitadelSkillsPerGroup = 3;
    public const int BIT_COUNT = 32;

    public const int RarityIndexCommon = 0;
    public const int RarityIndexUncommon = 1;
    public const int RarityIndexRare = 2;
    public const int RarityIndexEpic = 3;
    public const int RarityIndexLegendary = 4;
    public const int RarityIndexMythic = 5;
}
