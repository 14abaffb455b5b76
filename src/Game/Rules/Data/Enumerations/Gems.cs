namespace Ostrevan;

public enum GemColor
{
    None = -1,
    Blue = 0,
    Green = 1,
    Red = 2,
    Yellow = 3,
    Purple = 4,
    Power = 5,
    ManaGemTypeCount = 5,
    BaseGemTypeCount = 6,
    Count = 6,
}

public enum ManaSourceType
{
    None = -1,
    Blue = 0,
    Green = 1,
    Red = 2,
    Yellow = 3,
    Purple = 4,
    Power = 5,
    Combo = 6,
    Count = 7,
}

[Flags]
public enum TargetGemType
{
    None = 0,
    BlueGems = 1,
    GreenGems = 2,
    RedGems = 4,
    YellowGems = 8,
    PurpleGems = 16,
    PowerGems = 32,
    LockedGems = 64,
    OnlyBigGems = 128,
    OnlySmallGems = 256,
    OnlyUnlockedGems = 512,
    UltimateGems = 1024,
    GemRow = 2048,
    GemColumn = 4096,
    GemBlock = 8192,
    GemCross = 16384,
    GemSurrounding = 32768,
    NoColorGems = 65536,
    GemRowColumn = 6144,
    AnyGem = 1087,
    AnyGemExcludingUltimate = 63,
    AnyGemIncludingUncolored = 66623,
    AllBigGems = 191,
    AllSmallGems = 319,
    AllUnlockedGems = 1599,
    NotBlue = -2,
    NotGreen = -3,
    NotRed = -5,
    NotYellow = -9,
    NotPurple = -17,
    NotPower = -33,
    NotUltimate = -1025,
    AllButBlue = 1086,
    AllButGreen = 1085,
    AllButRed = 1083,
    AllButYellow = 1079,
    AllButPurple = 1071,
    AllButPower = 1055,
}
