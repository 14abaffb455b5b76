namespace Reltor;

/// <summary>The platforms that the game runs on, in the order in which servers count them.</summary>
public enum PlatformType
{
    PS4 = 0,
    XboxOne = 1,
    PC = 2,
    iOS = 3,
    Android = 4,
    Switch = 5,
    PS5 = 6,
    XboxSeries = 7,
    Count = 8,
}
