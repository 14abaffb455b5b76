namespace Ostrevan.Client;

/// <summary>What a game of gems is waiting for.</summary>
public enum BaseGameState
{
    None = -1,
    InitialisingBoard = 0,
    PlayerInput = 1,
    ResolvingActions = 2,
    GameComplete = 3,
    PlayerIncapacitated = 4,
    TargetSelect = 5,
    SelectDungeonAltar = 6,
    Rest = 7,
    Count = 8,
}
